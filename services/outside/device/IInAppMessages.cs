namespace Wordtug.Services.Outside;

/// <summary>Messages that a server shows inside the game.</summary>
public interface IInAppMessages
{
    string ReceiverName { get; }

    /// <param name="received">Gets each message as JSON text.</param>
    void Initialize(Action<string> received);

    void TriggerEvent(string name);
    void SetMessagesSuppressed(bool areSuppressed);
    void SetAutomaticDataCollectionEnabled(bool isEnabled);
}
