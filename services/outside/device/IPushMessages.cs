namespace Wordtug.Services.Outside;

/// <summary>Messages that a server sends to the device.</summary>
public interface IPushMessages
{
    string ReceiverName { get; }

    /// <summary>What came with the request that opened the game; none when nothing did.</summary>
    IReadOnlyDictionary<string, object?>? IntentExtras { get; }

    /// <summary>The listener hears the answer, and all messages from now on.</summary>
    void FetchToken(IPushListener listener);

    void ClearNotifications();
}

/// <summary>What push messaging reports.</summary>
public interface IPushListener
{
    void OnTokenFetchSucceeded(string token);
    void OnTokenFetchFailed(string message);
    void OnMessageReceived(string json);
}
