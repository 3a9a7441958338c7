/*
 * Takes push messages by two ways: the component passes on those that arrive during the run, and
 * ProcessIntentExtras finds the one in the intent that opened the game. Both store the data before
 * they raise MessageReceived, so handlers can call GetData. Initialize attaches the component,
 * asks for the token and ends the start without waiting for it. With HMS only there is no push
 * object, and the start succeeds without messages.
 */
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Native;
using Wordtug.Services.Outside;

namespace PLSDK.FirebaseMessaging.Android;

/// <summary>Takes push messages that arrive while the game runs, and the one that opened it.</summary>
[RequiredServices]
public sealed class AndroidFirebaseMessagingService : AsyncCoreService, IFirebaseMessagingService
{
    private const string INTENT_EXTRAS_MESSAGE_ID = "google.message_id", OwnKeyPrefix = "pellucor.";

    /// <summary>
    /// Ids of intent messages already announced. They live as long as this object, also across
    /// Deinitialize, but are not saved.
    /// </summary>
    private readonly HashSet<string> processedNotifications = [];
    private Dictionary<string, string> notificationData = [];
    private IPushMessages? push;
    /// <summary>
    /// The callback of a start that has not ended yet; null at other times.
    /// </summary>
    private Action<bool>? starting;

    public event Action? MessageReceived;
    public event Action<string>? TokenReceived;

    public bool HasData => notificationData.Count > 0;

    public string? PushToken { get; private set; }

    public IReadOnlyDictionary<string, string> GetData()
    {
        SdkLog.Step(this);
        return notificationData;
    }

    public void ClearNotifications()
    {
        SdkLog.Step(this);
        push?.ClearNotifications();
    }

    internal void OnTokenFetchSucceeded(string token)
    {
        EndStart(succeeded: true);
        PushToken = token;
        TokenReceived?.Invoke(token);
    }

    /// <summary>
    /// Matters only when the fetch fails before Initialize ends the start itself: the start is then
    /// reported as failed. A later failure changes nothing.
    /// </summary>
    internal void OnTokenFetchFailed() => EndStart(succeeded: false);

    internal void OnMessageReceived(string json)
    {
        // The "data" member is read as a JSON object of its own. If it is missing, the data
        // becomes empty and the event is still raised.
        var data = JsonMembers.Read(json, "A push message")?.ToTable().GetValueOrDefault("data");
        notificationData = MessageData.Read(data ?? "{}", "Notification data");
        MessageReceived?.Invoke();
    }

    // The request that opened the game stays the same at every return to it, so its message is told once.
    internal void ProcessIntentExtras()
    {
        SdkLog.Step(this);
        var extras = push?.IntentExtras?.ToDictionary(extra => extra.Key, extra => extra.Value?.ToString() ?? "");
        if (extras is null)
        {
            EngineLog.Info("Intent extras null");
            return;
        }
        EngineLog.Info($"Intent extras size: {extras.Count}");
        foreach (var (key, value) in extras)
            EngineLog.Info($"Intent extras {key} = {value}");
        if (!extras.TryGetValue(INTENT_EXTRAS_MESSAGE_ID, out var messageId)) return;

        EngineLog.Info("Intent extras contain message, storing data");
        // Keys keep their prefix: of "pellucor.level" and "google.message_id" only the first
        // stays, under its full name.
        notificationData = extras.Where(one => one.Key.StartsWith(OwnKeyPrefix, StringComparison.Ordinal)).ToTable();
        // Add returns false for a known id, which holds back the event but not the data stored
        // above.
        if (!processedNotifications.Add(messageId)) return;
        EngineLog.Info("Intent extras contain new message, sending event");
        MessageReceived?.Invoke();
    }

    protected override void Initialize(Action<bool> finished)
    {
        SdkLog.Step(this);
        starting = finished;
        push = AndroidUtils.IsHmsOnly ? null : OutsideWorld.Current.Push;
        if (push is not null)
        {
            var proxy = NativeProxyUtility.GetOrAddNativeProxy<AndroidFirebaseMessagingComponent>(push.ReceiverName);
            // Must precede FetchToken, whose answer would otherwise find no service if it came at
            // once.
            proxy.Service = this;
            push.FetchToken(proxy);
        }
        // Has no effect if the token fetch has already answered, as starting is then null.
        EndStart(succeeded: true);
        // Comes after the start has ended, so handlers added in the finished callback hear of the
        // message that opened the game.
        if (push is not null) ProcessIntentExtras();
    }

    protected override void Deinitialize(Action finished)
    {
        SdkLog.Step(this);
        if (push is not null)
            NativeProxyUtility.RemoveNativeProxy<AndroidFirebaseMessagingComponent>(push.ReceiverName);
        push = null;
        finished();
    }

    private void EndStart(bool succeeded)
    {
        var finished = starting;
        // Cleared before the call, so each start gets one answer even if the callback leads back
        // here.
        starting = null;
        finished?.Invoke(succeeded);
    }
}
