using System.Threading.Tasks;
using Trelvane.Privacy;

namespace Pellucor.Quickvale;

/// <summary>
/// The publisher's SDK: one lasting component that starts attribution, analytics, remote parameters and one advert
/// provider. The game uses its static members.
/// </summary>
public sealed partial class QVSDK : FrameBehaviour
{
    private const string NoAdsKey = "QVSDK_NO_ADS";

    private bool noAds;

    /// <summary>Starts the SDK when it has not been started; none once it was destroyed.</summary>
    public static QVSDK? Instance
    {
        get
        {
            StartQVSDK();
            return Running;
        }
    }

    /// <summary>The wait before adverts is over.</summary>
    public static bool InitializationComplete => Running?.initializationComplete ?? false;

    public static bool IsRewardedShowed => Running?.adsProvider?.IsVideoShowed() ?? false;

    private static QVSDK? Running => Own.Instance is { IsDestroyed: false } sdk ? sdk : null;

    public static void StartQVSDK()
    {
        if (Own.Instance is not null) return;
        var item = new SceneItem(nameof(QVSDK));
        item.SurviveSceneChanges();
        Own.Instance = item.Add<QVSDK>();
        Own.Instance.Start();
    }

    /// <summary>Reads the property list anew. The first look-up does so by itself, even before the start.</summary>
    public static PublisherConfiguration LoadConfiguration() => Own.Configuration = new PublisherConfiguration();

    /// <summary>The remote value, or the packaged one where that is empty.</summary>
    public static string GetParameter(string key) =>
        GetRemoteParameter(key) is { Length: > 0 } remote ? remote : GetLocalParameter(key);

    public static string GetLocalParameter(string key) =>
        Own.Instance is { IsDestroyed: true } ? "" : (Own.Configuration ?? LoadConfiguration())[key];

    public static string GetRemoteParameter(string key) => FirebaseRemoteConfig.GetValueForKey(key);

    public static string GetAppId() => GetLocalParameter("appId");

    public static string? GetDeviceRegion() => Instance?.deviceRegionMechanism?.GetDeviceLocalization();

    /// <param name="placement">Where in the game it would be shown.</param>
    public static bool IsInterstitialReady(string placement) =>
        Running?.adsProvider?.IsInterstitialReady(placement) ?? false;

    /// <param name="placement">Where in the game it would be shown.</param>
    public static bool IsRewardedReady(string placement) => Running?.adsProvider?.IsVideoAvailable(placement) ?? false;

    /// <summary>Ask first whether one is ready: a provider that has none stays silent.</summary>
    public static void ShowInterstitial(string placement)
    {
        if (Running is { noAds: true }) RaiseNextFrame(Own.InterstitialFail);
        if (Running is not { noAds: false, adsProvider: { } provider }) return;
        if (provider.IsInterstitialReady(placement)) BannerMechanism.Instance?.FullscreenAdShowed();
        provider.ShowAdWithLocation(placement);
    }

    /// <summary>Ends in success, cancel or failure. A player without adverts may still choose a video.</summary>
    public static void ShowRewarded(string placement)
    {
        if (Running is not { } sdk) return;
        if (sdk.adsProvider is not { } provider)
        {
            RaiseNextFrame(Own.VideoFail);
            return;
        }
        if (provider.IsVideoAvailable(placement)) BannerMechanism.Instance?.FullscreenAdShowed();
        provider.ShowVideo(placement);
    }

    public static void ShowBanner()
    {
        if (Running is { noAds: false }) BannerMechanism.Instance?.ShowBanner();
    }

    public static void HideBanner()
    {
        if (Running is { noAds: false }) BannerMechanism.Instance?.HideBanner(isUserAction: true);
    }

    public static void StartCachingInterstitial()
    {
        if (Running is { noAds: false } sdk) sdk.adsProvider?.StartCachingInterstitial();
    }

    /// <summary>Switches interstitials and banners off, for this run or for good.</summary>
    public static void DisableAds(bool permanent)
    {
        if (Running is not { } sdk) return;
        HideBanner();   // afterwards nothing could take it away
        sdk.noAds = true;
        if (permanent) Preferences.Set(NoAdsKey, 1);
    }

    public static void TrackNoRewardedVideo(string placement) =>
        Running?.analyticsTracker.TrackAdFail(AdType.rewarded, placement);

    public static void SendEvent(string name) => FirebaseBinding.LogEvent(name);

    public static void SendEvent(string name, IReadOnlyDictionary<string, object?> parameters) =>
        FirebaseBinding.LogEvent(name, parameters);

    public static void SetProperty(string name, string value) => FirebaseBinding.SetProperty(name, value);

    public static void RegisterNotification() => FirebaseBinding.ManualRegisterNotification();

    public static void CrashlyticsSetCustomKey(string key, string value) => Crashes?.SetCustomKey(key, value);

    public static void CrashlyticsSetCustomKey(string key, int value) => Crashes?.SetCustomKey(key, value);

    public static void CrashlyticsSetCustomKey(string key, float value) => Crashes?.SetCustomKey(key, value);

    public static void CrashlyticsSetCustomKey(string key, bool value) => Crashes?.SetCustomKey(key, value);

    public static void CrashlyticsLogMessage(string message) => Crashes?.LogMessage(message);

    public static void CrashlyticsSetUserId(string identifier) => Crashes?.SetUserId(identifier);

    public static void CrashlyticsLogException(Exception exception) => Crashes?.LogException(exception);

    public static void SetCrashlyticsCollectionEnabled(bool enabled) =>
        Crashes?.SetCrashlyticsCollectionEnabled(enabled);

    /// <summary>Asks the player about the privacy policy and analytics, through the consent service.</summary>
    public static Task ShowConsent() =>
        Consents.Service?.AskForConsentAsync(ConsentType.PrivacyPolicy | ConsentType.Analytics) ?? Task.CompletedTask;
}
