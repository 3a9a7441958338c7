/*
 * Holds adverts back until the awaited remote parameters, deep link and conversion data have had
 * their chance, then sets up a single provider. WaitBeforeInitAdsProvider runs as a routine and
 * ends in InitAds, either directly or through the AppsFlyer event. InitAds chooses the provider,
 * passes it the consent, hooks its events and only then initialises it. From there the provider's
 * events become the SDK's static signals, and some are also counted by analyticsTracker. Until
 * then adsProvider is null, so the static advert calls find no provider.
 */
using System.Collections;
using Trelvane.Privacy;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

// The wait before adverts start, and the choice of their provider.
public sealed partial class QVSDK
{
    private const float UsualDeepLinkSeconds = 6;

    private IAdsProvider? adsProvider;
    private bool initializationComplete;

    private bool ShouldWaitBeforeIS => isFirstSession && IsSwitchedOn("wait_for_deeplink");

    /// <summary>
    /// A text of "2.5" gives 2.5 seconds; a missing or unreadable one makes Decimals.Read return
    /// null, which leaves 6.
    /// </summary>
    private static float DeepLinkSeconds =>
        (float?)Decimals.Read(GetLocalParameter("deepling_wait_time")) ?? UsualDeepLinkSeconds;

    /// <summary>
    /// The match is exact: "true", "1" and a missing key all count as off.
    /// </summary>
    private static bool IsSwitchedOn(string key) => GetLocalParameter(key) == "TRUE";

    private IEnumerator WaitBeforeInitAdsProvider()
    {
        if (IsSwitchedOn("initialize_after_remote_config"))
            while (!FirebaseRemoteConfig.FirebaseConfigFetched) yield return null;
        yield return Wait.EndOfFrame;
        if (ShouldWaitBeforeIS)
            yield return Wait.RealSeconds(DeepLinkSeconds);
        // appsFlyer is null when analytics was denied from the start; there is then no conversion
        // data to await.
        if (appsFlyer is { HasConversionData: false }) appsFlyer.ReceivedConversionData += InitAds;
        else InitAds();
    }

    private void InitAds()
    {
        // Unhooked first, so that conversion data arriving again cannot set up a second provider.
        appsFlyer?.ReceivedConversionData -= InitAds;
        if (IsDestroyed) return;
        // Set before the signal, so that its listeners already read InitializationComplete as
        // true.
        initializationComplete = true;
        Raise(Own.InitializationStart);
        var (provider, idKeys) = ChooseProvider();
        adsProvider = provider;
        provider.SetConsent(Consents.AreGranted(ConsentType.AdvertisingIdentifier, ConsentType.PrivacyPolicy));
        SetAdEvents(provider);
        provider.Initialize(Array.ConvertAll(idKeys, GetLocalParameter), !IsSwitchedOn("manual_interstitial_caching"));
        BannerMechanism.Instance?.AdsProvider = provider;
    }

    private (IAdsProvider Provider, string[] IdKeys) ChooseProvider()
    {
        if (AndroidUtils.GetCurrentStorefront() == AndroidUtils.Storefront.HuaweiAppGallery)
            return (new HuaweiAdsService(OutsideWorld.Current.HuaweiAds), []);
        // The remote value wins only if it has been fetched by now. Anything but "MP", even an
        // empty text, selects IronSource. The ids reach Initialize in the order of these keys.
        return GetParameter("ads_mediation") == "MP"
            ? (Item.AddChild<MoPubProvider>(), ["MoPub_rewarded", "MoPub_interstitial", "MoPub_banner"])
            : (Item.AddChild<IronSourceProvider>(), ["IronSource_id"]);
    }

    private void SetAdEvents(IAdsProvider provider)
    {
        provider.EndOfAdEvent += () => Raise(Own.InterstitialClose);
        provider.InterstitialDisplayEvent += placement =>
        {
            analyticsTracker.TrackDisplay(AdType.interstitial, placement);
            Raise(Own.InterstitialDisplay);
        };
        provider.InterstitialClickedEvent += () => Raise(Own.InterstitialClick);
        provider.AdFailEvent += () => Raise(Own.InterstitialFail);
        provider.VideoCachedSuccessfulEvent += () => analyticsTracker.TrackFill(AdType.rewarded);
        provider.VideoCaneceledEvent += _ =>
        {
            Raise(Own.VideoCancel);
            analyticsTracker.TrackFill(AdType.rewarded);
        };
        provider.VideoClickEvent += _ => Raise(Own.VideoClick);
        provider.VideoWatchedEvent += () => Raise(Own.VideoWatched);
        provider.VideoSuccessEvent += _ => Raise(Own.VideoSuccess);
        provider.VideoFailEvent += (placement, realVideo) =>
        {
            analyticsTracker.TrackAdFail(TypeOf(realVideo), placement);
            Raise(Own.VideoFail);
        };
        provider.VideoDisplayEvent += (placement, realVideo) =>
        {
            analyticsTracker.TrackDisplay(TypeOf(realVideo), placement);
            Raise(Own.VideoDisplay);
        };
        provider.BannerShowEvent += () => Raise(Own.BannerDisplay);

        // A video that is not a real one is counted as an interstitial, though the video signals
        // are raised for it.
        static AdType TypeOf(bool realVideo) => realVideo ? AdType.rewarded : AdType.interstitial;
    }
}
