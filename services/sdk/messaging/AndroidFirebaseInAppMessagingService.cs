/*
 * Starts the platform's in-app messages and keeps the data of the last one. Initialize attaches a
 * receiving component and gives its method to the platform as the callback; a message then comes
 * back through the component to Take, which stores the data and raises the event. On a device with
 * HMS only, messages stays null: the start still succeeds, and the calls meant for the platform do
 * nothing.
 */
using Pellucor.Quickvale;
using Trelvane;
using Trelvane.Native;
using Wordtug.Services.Outside;

namespace PLSDK.FirebaseInAppMessaging.Android;

/// <summary>Takes the messages that a server shows inside the game.</summary>
[RequiredServices]
public sealed class AndroidFirebaseInAppMessagingService : AsyncCoreService, IFirebaseInAppMessagingService
{
    /// <summary>
    /// Replaced as a whole by each message and kept after Deinitialize.
    /// </summary>
    private Dictionary<string, string> customData = [];
    private IInAppMessages? messages;

    public event Action? MessageReceived;
    public event Action? MessageReceivedAfterClicked;

    public bool HasData => customData.Count > 0;

    public IReadOnlyDictionary<string, string> GetData()
    {
        SdkLog.Step(this);
        return customData;
    }

    public void TriggerEvent(string eventName) => messages?.TriggerEvent(eventName);

    public void SetMessagesSuppressed(bool areSuppressed) => messages?.SetMessagesSuppressed(areSuppressed);

    public void SetAutomaticDataCollectionEnabled(bool isEnabled) =>
        messages?.SetAutomaticDataCollectionEnabled(isEnabled);

    public void OnMessageReceived(string json) => Take(json, MessageReceived);

    public void OnMessageReceivedAfterClicked(string json) => Take(json, MessageReceivedAfterClicked);

    protected override void Initialize(Action<bool> finished)
    {
        SdkLog.Step(this);
        messages = AndroidUtils.IsHmsOnly ? null : OutsideWorld.Current.InAppMessages;
        if (messages is not null)
        {
            var proxy =
                NativeProxyUtility.GetOrAddNativeProxy<AndroidFirebaseInAppMessagingComponent>(messages.ReceiverName);
            // Set before messages.Initialize, so that a message reported during that call already
            // finds the service.
            proxy.Service = this;
            messages.Initialize(proxy.OnMessageReceived);
        }
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        SdkLog.Step(this);
        if (messages is not null)
            NativeProxyUtility.RemoveNativeProxy<AndroidFirebaseInAppMessagingComponent>(messages.ReceiverName);
        // Cleared only now, because removing the proxy needs its ReceiverName.
        messages = null;
        finished();
    }

    private void Take(string json, Action? received)
    {
        // Stored before the event, so a handler that calls GetData gets this message. Unreadable
        // text leaves the data empty, and the event is raised all the same.
        customData = MessageData.Read(json, "Custom data");
        received?.Invoke();
    }
}
