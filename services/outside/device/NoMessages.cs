/*
 * Fills both messaging roles with empty methods, except that a token request is answered with a
 * failure.
 */
namespace Wordtug.Services.Outside;

/// <summary>Messaging on a desktop: there is no token, and no message ever comes.</summary>
internal sealed class NoMessages : IPushMessages, IInAppMessages
{
    /// <summary>
    /// Implemented explicitly because both interfaces declare ReceiverName with different values;
    /// it is reachable only through the interface.
    /// </summary>
    string IPushMessages.ReceiverName => "FirebaseMessaging";

    string IInAppMessages.ReceiverName => "FirebaseInAppMessaging";

    public IReadOnlyDictionary<string, object?>? IntentExtras => null;

    /// <summary>
    /// The failure comes a frame later, so the caller finishes its own step first.
    /// </summary>
    public void FetchToken(IPushListener listener) =>
        Later.NextFrame(() => listener.OnTokenFetchFailed("A desktop has no push messages."));

    public void ClearNotifications() { }

    public void Initialize(Action<string> received) { }

    public void TriggerEvent(string name) { }

    public void SetMessagesSuppressed(bool areSuppressed) { }

    public void SetAutomaticDataCollectionEnabled(bool isEnabled) { }
}
