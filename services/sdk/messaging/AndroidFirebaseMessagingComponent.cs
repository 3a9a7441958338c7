/*
 * Hands push callbacks to the service that has set Service. From creation to destruction it also
 * follows the application's pauses, because a return to the game may bring a new intent whose
 * extras the service has to look at.
 */
using Pellucor.Quickvale;
using Wordtug.Services.Outside;

namespace PLSDK.FirebaseMessaging.Android;

/// <summary>Receives what push messaging reports, and hands it to the service.</summary>
public sealed class AndroidFirebaseMessagingComponent : FrameBehaviour, IPushListener
{
    internal AndroidFirebaseMessagingService? Service { get; set; }

    public void OnMessageReceived(string json)
    {
        SdkLog.Step(this);
        EngineLog.Info($"Message JSON:\n{json}");
        Service?.OnMessageReceived(json);
    }

    public void OnTokenFetchSucceeded(string token)
    {
        SdkLog.Step(this);
        Service?.OnTokenFetchSucceeded(token);
    }

    public void OnTokenFetchFailed(string message)
    {
        SdkLog.Step(this);
        // The failure text ends here; the service learns only that the fetch failed.
        Service?.OnTokenFetchFailed();
    }

    protected override void OnCreated()
    {
        SdkLog.Step(this);
        AppEvents.Paused += OnApplicationPause;
    }

    protected override void OnDestroyed()
    {
        SdkLog.Step(this);
        // AppEvents outlives this component, and would go on calling it after its destruction if
        // the handler stayed.
        AppEvents.Paused -= OnApplicationPause;
        Service = null;
    }

    private void OnApplicationPause(bool isPaused)
    {
        SdkLog.Step(this);
        // False means that the game has come back to the foreground.
        if (!isPaused) Service?.ProcessIntentExtras();
    }
}
