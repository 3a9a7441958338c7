using Trelvane;
using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>
/// The provider for a game from that store. Its events name ad units in place of placements, a reward is due as soon
/// as the plug-in grants it, and each failed load doubles the wait for the next.
/// </summary>
public sealed partial class HuaweiAdsService(IHuaweiAds plugin) : IAdsProvider
{
    private const float STARTING_INTERSTITIAL_LOAD_DELAY = 0.5f, STARTING_VIDEO_LOAD_DELAY = 0.5f;

    private string interstitialId = "", videoId = "", bannerId = "";
    private float interstitialLoadDelay = STARTING_INTERSTITIAL_LOAD_DELAY, videoLoadDelay = STARTING_VIDEO_LOAD_DELAY;
    private HuaweiAdsComponent? receiver;
    private bool hasConsent, shouldAutoloadInterstitials, fallingBackVideoToInterstitial, isBannerWanted;

    /// <summary>Shows an interstitial in place of a video that fails. The SDK leaves this off.</summary>
    public bool shouldFallbackVideoToInterstitial { get; init; }

    /// <param name="adUnitIds">Ignored: the ids come from the property list.</param>
    public void Initialize(string[] adUnitIds, bool autoInterstitialCaching)
    {
        SdkLog.Step(this);
        shouldAutoloadInterstitials = autoInterstitialCaching;
        receiver = NativeProxyUtility.GetOrAddNativeProxy<HuaweiAdsComponent>(plugin.ReceiverName);
        receiver.Service = this;
        (interstitialId, videoId, bannerId) = (Setting("INTERSTITIAL_ID"), Setting("VIDEO_ID"), Setting("BANNER_ID"));
        plugin.Initialize(interstitialId, videoId, bannerId, receiver.Receive);
        plugin.SetTestMode(Setting("TEST_MODE").Equals("true", StringComparison.OrdinalIgnoreCase));
        plugin.SetConsent(hasConsent);
        StartLoadingNextInterstitial();
        StartLoadingNextVideo();

        static string Setting(string name) => QVSDK.GetLocalParameter($"HUAWEI_ADS_{name}");
    }

    public void SetConsent(bool hasConsent)
    {
        SdkLog.Step(this);
        this.hasConsent = hasConsent;
    }

    public void StartCachingInterstitial()
    {
        SdkLog.Step(this);
        plugin.LoadInterstitial();
    }

    public bool IsInterstitialReady(string placement)
    {
        SdkLog.Step(this);
        return plugin.IsInterstitialLoaded;
    }

    public void ShowAdWithLocation(string locationName)
    {
        SdkLog.Step(this);
        if (plugin.IsInterstitialLoaded)
        {
            plugin.ShowInterstitial();
            return;
        }
        if (!plugin.IsInterstitialLoading) plugin.LoadInterstitial();
        fallingBackVideoToInterstitial = false;
    }

    public bool IsVideoAvailable(string placement)
    {
        SdkLog.Step(this);
        return plugin.IsRewardedVideoLoaded;
    }

    public bool IsVideoShowed()
    {
        SdkLog.Step(this);
        return plugin.IsRewardedVideoShown;
    }

    public void ShowVideo(string placement)
    {
        SdkLog.Step(this);
        if (plugin.IsRewardedVideoLoaded) plugin.ShowRewardedVideo();
        else OnVideoFailed();
    }

    public void ShowBanner()
    {
        SdkLog.Step(this);
        isBannerWanted = true;
        if (plugin.IsBannerLoaded) plugin.ShowBanner();
        else plugin.LoadBanner();
    }

    public void HideBanner()
    {
        SdkLog.Step(this);
        isBannerWanted = false;
        plugin.HideBanner();
    }

    private void StartLoadingNextInterstitial()
    {
        if (!shouldAutoloadInterstitials) return;
        SdkLog.Step(this);
        if (!IsInterstitialReady(interstitialId)) receiver?.After(interstitialLoadDelay, StartCachingInterstitial);
    }

    private void StartLoadingNextVideo()
    {
        SdkLog.Step(this);
        if (!IsVideoAvailable(videoId)) receiver?.After(videoLoadDelay, LoadVideo);
    }

    private void LoadVideo()
    {
        SdkLog.Step(this);
        plugin.LoadRewardedVideo();
    }
}
