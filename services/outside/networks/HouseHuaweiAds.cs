/*
 * Translates between the Huawei interface and the network's three slots for interstitial, video
 * and banner. Calls and state queries go straight to a slot, and each slot event returns as one
 * HuaweiMessage through the receiver given to Initialize. Call Initialize before loading or
 * showing, or the slots' answers reach nobody.
 */
using static Wordtug.Services.Outside.HuaweiMessage;

namespace Wordtug.Services.Outside;

/// <summary>Our own network as an <see cref="IHuaweiAds"/>.</summary>
internal sealed class HouseHuaweiAds : HouseNetwork, IHuaweiAds
{
    public string ReceiverName => "HuaweiAds";

    public bool IsInterstitialLoaded => Interstitial.IsReady;

    public bool IsInterstitialLoading => Interstitial.IsLoading;

    /// <summary>
    /// Turns false as soon as a show begins, because showing uses the video up.
    /// </summary>
    public bool IsRewardedVideoLoaded => Video.IsReady;

    public bool IsRewardedVideoShown => Video.IsShowing;

    public bool IsBannerLoaded => Banner.IsReady;

    /// <summary>
    /// The ids are not used. Call it once: each further call adds a second set of handlers, and
    /// every message would then arrive twice.
    /// </summary>
    public void Initialize(string interstitialId, string videoId, string bannerId, Action<HuaweiMessage> receiver)
    {
        Interstitial.Loaded += Send(OnInterstitialLoadSucceeded);
        Interstitial.LoadFailed += Send(OnInterstitialLoadFailed);
        Interstitial.Opened += Send(OnInterstitialOpened);
        Interstitial.Clicked += Send(OnInterstitialClicked);
        Interstitial.Closed += Send(OnInterstitialClosed);
        Interstitial.ShowFailed += Send(OnInterstitialFailed);
        Video.Loaded += Send(OnVideoLoadSucceeded);
        Video.LoadFailed += Send(OnVideoLoadFailed);
        Video.Opened += Send(OnVideoOpened);
        Video.Clicked += Send(OnVideoClicked);
        Video.Watched += Send(OnVideoFinished);
        // A video watched to its end sends OnVideoFinished while still on screen, then
        // OnVideoRewarded, then OnVideoClosed. One that ends as failed sends OnVideoFailed and no
        // OnVideoClosed.
        Video.Rewarded += Send(OnVideoRewarded);
        Video.Cancelled += Send(OnVideoCancelled);
        Video.Closed += Send(OnVideoClosed);
        Video.ShowFailed += Send(OnVideoFailed);
        Banner.Loaded += Send(OnBannerLoadSucceeded);
        Banner.LoadFailed += Send(OnBannerLoadFailed);
        Banner.Opened += Send(OnBannerOpened);
        Banner.Clicked += Send(OnBannerClicked);
        Banner.Closed += Send(OnBannerClosed);
        Banner.ShowFailed += Send(OnBannerFailed);

        Action Send(HuaweiMessage message) => () => receiver(message);
    }

    public void SetTestMode(bool isOn) { }

    public void SetConsent(bool hasConsent) { }

    public void LoadInterstitial() => Interstitial.Load();

    public void ShowInterstitial() => Interstitial.Show();

    public void LoadRewardedVideo() => Video.Load();

    public void ShowRewardedVideo() => Video.Show();

    public void LoadBanner() => Banner.Load();

    /// <summary>
    /// Sends nothing if the banner is already visible.
    /// </summary>
    public void ShowBanner() => Banner.Show();

    public void HideBanner() => Banner.Hide();
}
