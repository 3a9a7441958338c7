using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>The usual provider. Its SDK loads videos by itself, and interstitials on request.</summary>
public sealed class IronSourceProvider : MediationProvider, IIronSourceListener
{
    private readonly IIronSourceSdk sdk = OutsideWorld.Current.IronSource;

    protected override string NetworkName => "IronSource";

    protected override bool HasInterstitial => sdk.IsInterstitialReady;

    /// <param name="adUnitIds">The one key of the application.</param>
    public override void Initialize(string[] adUnitIds, bool autoInterstitialCaching)
    {
        EngineLog.Info("START Init IronSource");
        StartImpressionTracker();
        sdk.SetSegment(IronSourceSegment.Build(), segment => Note($"onSegmentReceivedEvent :: {segment}"));
        sdk.SetClientSideCallbacks(true);
        AllowSocialAdvertsWithConsent();
        sdk.SetConsent(consent);
        sdk.SetMetaData("do_not_sell", consent ? "false" : "true");
        sdk.Initialize(adUnitIds[0], this);
        AppEvents.Paused += sdk.SetPaused;
        UntilDestroyed.Add(() => AppEvents.Paused -= sdk.SetPaused);
        if (autoInterstitialCaching) AtEndOfFrame(LoadInterstitial);
        EngineLog.Info("END Init IronSource");
    }

    // Where only the interstitial is there, the SDK fails to show a video, and that leads to the interstitial.
    public override bool IsVideoAvailable(string placement) =>
        (ShowsInterstitialOnVideoFail && IsInterstitialReady(placement + IAdsProvider.FallbackSuffix))
        || (sdk.IsVideoAvailable && !sdk.IsVideoCapped(placement));

    public override void ShowVideo(string placement)
    {
        Note($"ShowVideoForCoin :: {placement}");
        Note(TryShowVideo(placement) ? "showRewardedVideo OK" : "showRewardedVideo FAIL");
    }

    public override void OnImpression(Impression impression)
    {
        if (QVSDK.GetParameter("QVSDK_DISABLE_SENDING_IMPRESSION_DATA_IS") != "TRUE")
            impressionTracker?.TrackImpression(impression.ToData(), NetworkName, impression.Revenue);
        LogImpression("ironSource", impression with { Currency = "USD" });
    }

    public void OnInterstitialLoadFailed() => EndInterstitialLoad(succeeded: false);

    public void OnInterstitialShowSucceeded() => Note("OnInterstitialAdShowSucceeded");

    public override void OnInterstitialClicked()
    {
        Note("OnInterstitialAdClicked");
        base.OnInterstitialClicked();
    }

    public override void OnInterstitialClosed()
    {
        Note("OnInterstitialAdClosed");
        base.OnInterstitialClosed();
    }

    public void OnVideoAvailabilityChanged(bool isAvailable)
    {
        Note($"VideoAvailabilityChangedEvent :: {isAvailable}");
        if (isAvailable) OnVideoCachedSuccessfulEvent();
        else OnVideoCachedFailEvent();
    }

    public override void OnVideoOpened()
    {
        Note("RewardedVideoAdOpenedEvent");
        base.OnVideoOpened();
    }

    public void OnVideoStarted() => Note("VideoStartEvent");

    public void OnVideoEnded() => Note("VideoEndEvent");

    public override void OnVideoRewarded(string rewardName)
    {
        Note($"RewardedVideoAdRewardedEvent :: {rewardName}");
        base.OnVideoRewarded(rewardName);
    }

    public override void OnVideoClosed()
    {
        Note("RewardedVideoAdClosedEvent");
        base.OnVideoClosed();
    }

    public override void OnVideoShowFailed()
    {
        Note("VideoFailEvent");
        base.OnVideoShowFailed();
    }

    protected override void RequestInterstitial()
    {
        Note("LoadInterstitial");
        sdk.LoadInterstitial();
    }

    protected override bool IsInterstitialCapped(string placement) => sdk.IsInterstitialCapped(placement);

    protected override void PresentInterstitial(string placement) => sdk.ShowInterstitial(placement);

    protected override void PresentVideo(string placement) => sdk.ShowVideo(placement);

    protected override void RequestBanner() => sdk.LoadBanner();

    protected override void SetBannerVisible(bool isVisible) => sdk.ShowBanner(isVisible);

    protected override void DestroyBanner() => sdk.DestroyBanner();

    protected override void OnBannerHidden()
    {
        EngineLog.Info("IronSourceProvider OnBannerHide");
        base.OnBannerHidden();
    }

    private static void Note(string line) => EngineLog.Info($"IronSourceProvider :: {line}");
}
