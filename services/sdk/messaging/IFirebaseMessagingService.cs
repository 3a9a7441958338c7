namespace Trelvane.Native;

/// <summary>Push messages: the device's token, and the data of the last message.</summary>
[ServiceIdentifyingType]
public interface IFirebaseMessagingService : IAsyncCoreService
{
    event Action? MessageReceived;
    event Action<string>? TokenReceived;

    bool HasData { get; }

    /// <summary>None until one was received.</summary>
    string? PushToken { get; }

    IReadOnlyDictionary<string, string> GetData();

    void ClearNotifications();
}
