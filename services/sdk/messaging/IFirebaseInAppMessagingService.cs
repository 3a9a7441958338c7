namespace Trelvane.Native;

/// <summary>Messages shown inside the game, and the data of the last one.</summary>
[ServiceIdentifyingType]
public interface IFirebaseInAppMessagingService : IAsyncCoreService
{
    event Action? MessageReceived;
    event Action? MessageReceivedAfterClicked;

    bool HasData { get; }

    IReadOnlyDictionary<string, string> GetData();

    void TriggerEvent(string eventName);
    void SetMessagesSuppressed(bool areSuppressed);
    void SetAutomaticDataCollectionEnabled(bool isEnabled);
}
