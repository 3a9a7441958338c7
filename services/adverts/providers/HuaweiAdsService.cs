using Trelvane;
using Wordtug.Services.Outside;
using static Wordtug.Services.Outside.HuaweiMessage;

namespace Pellucor.Quickvale;

/// <summary>
/// The provider for a game from that store. Its events name ad units in place of placements, a reward is due as soon
/// as the plug-in grants it, and each failed load doubles the wait for the next.
/// </summary>
public sealed class HuaweiAdsService(IHuaweiAds plugin) : AdsProvider
{
    private const float STARTING_INTERSTITIAL_LOAD_DELAY = 0.5f, STARTING_VIDEO_LOAD_DELAY = 0.5f;

    private string interstitialId = "", videoId = "", bannerId = "";
    private float interstitialLoadDelay = STARTING_INTERSTITIAL_LOAD_DELAY, videoLoadDelay = STARTING_VIDEO_LOAD_DELAY;
    private HuaweiAdsComponent? receiver;
    private bool shouldAutoloadInterstitials, isBannerWanted;

    /// <summary>Shows an interstitial in place of a video that fails. The SDK leaves this off.</summary>
    public bool ShouldFallbackVideoToInterstitial { get; init; }

    /// <param name="adUnitIds">Ignored: the ids come from the property list.</param>
    public override void Initialize(string[] adUnitIds, bool autoInterstitialCaching)
    {
        SdkLog.Step(this);
        shouldAutoloadInterstitials = autoInterstitialCaching;
        receiver = NativeProxyUtility.GetOrAddNativeProxy<HuaweiAdsComponent>(plugin.ReceiverName);
        receiver.Service = this;
        (interstitialId, videoId, bannerId) = (Setting("INTERSTITIAL_ID"), Setting("VIDEO_ID"), Setting("BANNER_ID"));
        plugin.Initialize(interstitialId, videoId, bannerId, receiver.Receive);
        plugin.SetTestMode(Setting("TEST_MODE").Equals("true", StringComparison.OrdinalIgnoreCase));
        plugin.SetConsent(HasConsent);
        StartLoadingNextInterstitial();
        StartLoadingNextVideo();

        static string Setting(string name) => QVSDK.GetLocalParameter($"HUAWEI_ADS_{name}");
    }

    public override void SetConsent(bool hasConsent)
    {
        SdkLog.Step(this);
        base.SetConsent(hasConsent);
    }

    public override void StartCachingInterstitial()
    {
        SdkLog.Step(this);
        plugin.LoadInterstitial();
    }

    public override bool IsInterstitialReady(string placement)
    {
        SdkLog.Step(this);
        return plugin.IsInterstitialLoaded;
    }

    public override void ShowAdWithLocation(string locationName)
    {
        SdkLog.Step(this);
        if (plugin.IsInterstitialLoaded)
        {
            plugin.ShowInterstitial();
            return;
        }
        if (!plugin.IsInterstitialLoading) plugin.LoadInterstitial();
        UseInterstitialAsVideo = false;
    }

    public override bool IsVideoAvailable(string placement)
    {
        SdkLog.Step(this);
        return plugin.IsRewardedVideoLoaded;
    }

    public override bool IsVideoShowed()
    {
        SdkLog.Step(this);
        return plugin.IsRewardedVideoShown;
    }

    public override void ShowVideo(string placement)
    {
        SdkLog.Step(this);
        if (plugin.IsRewardedVideoLoaded) plugin.ShowRewardedVideo();
        else FallBackOrFail();
    }

    public override void ShowBanner()
    {
        SdkLog.Step(this);
        isBannerWanted = true;
        if (plugin.IsBannerLoaded) plugin.ShowBanner();
        else plugin.LoadBanner();
    }

    public override void HideBanner()
    {
        SdkLog.Step(this);
        isBannerWanted = false;
        plugin.HideBanner();
    }

    /// <summary>None for a message that changes nothing.</summary>
    internal Action? HandlerOf(HuaweiMessage message) => message switch
    {
        OnInterstitialLoadSucceeded => () => EndInterstitialLoad(succeeded: true),
        OnInterstitialLoadFailed => () => EndInterstitialLoad(succeeded: false),
        OnInterstitialOpened => () => ReportInterstitialOpened(interstitialId, videoId),
        OnInterstitialClicked => ReportInterstitialClicked,
        OnInterstitialClosed => EndInterstitial,
        OnInterstitialFailed => () => ReportInterstitialFailed(videoId),
        OnVideoLoadSucceeded => () => EndVideoLoad(succeeded: true),
        OnVideoLoadFailed => () => EndVideoLoad(succeeded: false),
        OnVideoOpened => () => OnVideoDisplayEvent(videoId, realVideo: true),
        OnVideoClicked => () => OnVideoClickEvent(realVideo: true),
        OnVideoRewarded => () => ReportVideoEnded(wasRewarded: true),
        OnVideoCancelled => () => ReportVideoEnded(wasRewarded: false),
        OnVideoClosed => StartLoadingNextVideo,
        OnVideoFailed => FallBackOrFail,
        OnBannerLoadSucceeded when isBannerWanted => ShowBanner,
        OnBannerOpened => ReportBannerShown,
        OnBannerClicked => () => ReportBannerClicked(bannerId),
        OnBannerClosed => ReportBannerHidden,
        OnBannerFailed => ReportBannerFailed,
        _ => null,
    };

    private void StartLoadingNextInterstitial()
    {
        if (!shouldAutoloadInterstitials) return;
        SdkLog.Step(this);
        if (!plugin.IsInterstitialLoaded) receiver?.After(interstitialLoadDelay, StartCachingInterstitial);
    }

    private void EndInterstitialLoad(bool succeeded)
    {
        ReportInterstitialCached(succeeded);
        interstitialLoadDelay = succeeded ? STARTING_INTERSTITIAL_LOAD_DELAY : interstitialLoadDelay * 2;
        if (!succeeded) StartLoadingNextInterstitial();
    }

    private void EndInterstitial()
    {
        ReportInterstitialClosed();
        StartLoadingNextInterstitial();
    }

    private void StartLoadingNextVideo()
    {
        SdkLog.Step(this);
        if (!plugin.IsRewardedVideoLoaded) receiver?.After(videoLoadDelay, LoadVideo);
    }

    private void LoadVideo()
    {
        SdkLog.Step(this);
        plugin.LoadRewardedVideo();
    }

    private void EndVideoLoad(bool succeeded)
    {
        ReportVideoCached(succeeded);
        videoLoadDelay = succeeded ? STARTING_VIDEO_LOAD_DELAY : videoLoadDelay * 2;
        if (!succeeded) StartLoadingNextVideo();
    }

    private void FallBackOrFail()
    {
        UseInterstitialAsVideo = ShouldFallbackVideoToInterstitial && plugin.IsInterstitialLoaded;
        if (UseInterstitialAsVideo) plugin.ShowInterstitial();
        else ReportVideoFailed(videoId);
    }
}
