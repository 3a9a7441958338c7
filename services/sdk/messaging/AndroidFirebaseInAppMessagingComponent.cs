/*
 * Links the platform's in-app messages to the service, which sets Service when it starts; each
 * JSON text is logged and passed on.
 */
using Pellucor.Quickvale;

namespace PLSDK.FirebaseInAppMessaging.Android;

/// <summary>Receives in-app messages, and hands them to the service.</summary>
public sealed class AndroidFirebaseInAppMessagingComponent : FrameBehaviour
{
    internal AndroidFirebaseInAppMessagingService? Service { get; set; }

    public void OnMessageReceived(string json)
    {
        SdkLog.Step(this);
        EngineLog.Info($"Message JSON:\n{json}");
        Service?.OnMessageReceived(json);
    }

    protected override void OnCreated() => SdkLog.Step(this);

    protected override void OnDestroyed()
    {
        SdkLog.Step(this);
        // A message that comes after this is still logged but reaches no service.
        Service = null;
    }
}
