using Trelvane;
using Trelvane.Native;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>Asks where the install came from and tells analytics. Adverts wait for that, ten seconds at most.</summary>
public sealed class AppsFlyerProvider : FrameBehaviour, IAppsFlyerListener
{
    /// <summary>The preference that keeps where the install came from.</summary>
    public const string AdSourceKey = "QVSDK_ad_source";

    private const string NetworkProperty = "ad_network";
    private const float PatienceSeconds = 10;

    private readonly IAppsFlyerSdk sdk = OutsideWorld.Current.AppsFlyer;

    /// <summary>Also for a failure, and again for every later answer.</summary>
    public event Action? ReceivedConversionData;

    public bool HasConversionData { get; private set; }

    public bool hasGdprConsent { get; private set; }

    public void SetConsent(bool hasConsent) => hasGdprConsent = hasConsent;

    public void ChangeConsent(bool hasConsent) => SetConsent(hasConsent);

    public void Initialize(string appId, string developerKey)
    {
        EngineLog.Info("START APPS FLYER INITIALIZE ");
        sdk.Initialize(developerKey, appId, this);
        if (FirebaseBinding.GetAppInstanceId() is { Length: > 0 } id) sdk.SetCustomerUserId(id);
        sdk.Start();
        sdk.StartAdRevenue(["MoPub"]);
        Later.After(this, Wait.RealSeconds(PatienceSeconds), () =>
        {
            if (!HasConversionData) onConversionDataFail("time-out");
        });
        var messaging = Core.GetService<IFirebaseMessagingService>();
        if (messaging?.PushToken is { } token) sdk.UpdateUninstallToken(token);
        else messaging?.TokenReceived += sdk.UpdateUninstallToken;
        EngineLog.Info("END APPS FLYER INITIALIZE ");
    }

    public void onConversionDataSuccess(string json)
    {
        var data = (JsonMembers.Read(json, "The conversion data") ?? []).ToTable();
        if (data.TryGetValue("af_status", out var status))
        {
            var source = status == "Non-organic" ? data.GetValueOrDefault("media_source", "organic") : "organic";
            FirebaseBinding.SetProperty(NetworkProperty, source);
            Preferences.Set(AdSourceKey, source);
        }
        if (data.TryGetValue("campaign", out var campaign)) FirebaseBinding.SetProperty("campaign", campaign);
        Conclude();
    }

    public void onConversionDataFail(string error)
    {
        FirebaseBinding.SetProperty(NetworkProperty, "unknown");
        Conclude();
    }

    public void onAppOpenAttribution(string data) => EngineLog.Info($"onAppOpenAttribution: {data}");

    public void onAppOpenAttributionFailure(string error) => EngineLog.Info($"onAppOpenAttributionFailure: {error}");

    public void onInviteLinkGenerated(string link) => EngineLog.Info($"onInviteLinkGenerated: {link}");

    public void onInviteLinkGeneratedFailure(string error) => EngineLog.Info($"onInviteLinkGeneratedFailure: {error}");

    public void onOpenStoreLinkGenerated(string link) => EngineLog.Info($"onOpenStoreLinkGenerated: {link}");

    private void Conclude()
    {
        HasConversionData = true;
        ReceivedConversionData?.Invoke();
    }
}
