using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>
/// What the providers of both mediation SDKs do alike: keep an interstitial loaded, show it in place of a missing video
/// when a remote switch says so, and tell the end of a video.
/// </summary>
public abstract partial class MediationProvider : AdsProvider, IMediationListener
{
    // A network may report the reward after the close.
    private const float VideoEndSeconds = 1;

    private bool whileCachingInterstitial, isVideoShowed, wasRewarded;
    private string lastInterstitialPlacement = "", lastRewardedPlacement = "";

    protected AdImpressionTracker ImpressionTracker { get; } = new();

    /// <summary>An interstitial is being shown.</summary>
    protected bool IsAdShow { get; private set; }

    protected static bool ShowsInterstitialOnVideoFail =>
        FirebaseRemoteConfig.GetValueForKey("QVSDK_SHOW_INTERSTITIAL_WHEN_VIDEO_FAIL") == "TRUE";

    /// <summary>Until then requests are ignored, and a video fails.</summary>
    protected virtual bool IsNetworkReady => true;

    protected abstract bool HasInterstitial { get; }

    public override void StartCachingInterstitial()
    {
        if (IsNetworkReady && !HasInterstitial) LoadInterstitial();
    }

    public override bool IsInterstitialReady(string placement)
    {
        StartCachingInterstitial();
        return IsNetworkReady && HasInterstitial && !IsInterstitialCapped(placement);
    }

    public override void ShowAdWithLocation(string locationName)
    {
        if (IsAdShow || !IsInterstitialReady(locationName))
        {
            UseInterstitialAsVideo = false;
            return;
        }
        lastInterstitialPlacement = locationName;
        IsAdShow = true;
        PresentInterstitial(locationName);
    }

    public override bool IsVideoShowed() => isVideoShowed;

    public override void ShowVideo(string placement) => TryShowVideo(placement);

    public abstract void OnImpression(Impression impression);

    public virtual void OnInterstitialLoaded() => EndInterstitialLoad(succeeded: true);

    public void OnInterstitialOpened() => ReportInterstitialOpened(lastInterstitialPlacement, lastRewardedPlacement);

    public virtual void OnInterstitialClicked() => ReportInterstitialClicked();

    public virtual void OnInterstitialClosed() => EndInterstitial(ReportInterstitialClosed);

    public void OnInterstitialShowFailed() => EndInterstitial(() => ReportInterstitialFailed(lastRewardedPlacement));

    public virtual void OnVideoOpened() => OnVideoDisplayEvent(lastRewardedPlacement, realVideo: true);

    public virtual void OnVideoRewarded(string rewardName) => wasRewarded = true;

    public virtual void OnVideoClosed()
    {
        isVideoShowed = false;
        Later.After(VideoEndSeconds, () =>
        {
            if (!wasRewarded) VideoCounts.CountCancelled();
            ReportVideoEnded(wasRewarded);
        });
    }

    public virtual void OnVideoShowFailed()
    {
        isVideoShowed = false;
        Later.NextFrame(FallBackOrFail);
        VideoCounts.CountFailed();
    }

    protected static void LogImpression(string platform, Impression impression) =>
        FirebaseBinding.LogEvent("ad_impression", new Dictionary<string, object?>
        {
            ["ad_platform"] = platform,
            ["ad_source"] = impression.Network,
            ["ad_format"] = impression.Format,
            ["ad_unit_name"] = impression.UnitName,
            ["currency"] = impression.Currency,
            ["value"] = impression.Revenue ?? 0,
        });

    protected abstract void RequestInterstitial();

    protected virtual bool IsInterstitialCapped(string placement) => false;

    protected abstract void PresentInterstitial(string placement);

    protected abstract void PresentVideo(string placement);

    protected void AllowSocialAdvertsWithConsent()
    {
        if (HasConsent) OutsideWorld.Current.Social.SetAdvertDataProcessingOptions([], country: 0, state: 0);
    }

    protected void LoadInterstitial()
    {
        if (whileCachingInterstitial) return;
        whileCachingInterstitial = true;
        ReportInterstitialRequest();
        RequestInterstitial();
    }

    protected void EndInterstitialLoad(bool succeeded)
    {
        whileCachingInterstitial = false;
        ReportInterstitialCached(succeeded);
    }

    /// <summary>Answers whether the network was asked to show one.</summary>
    protected bool TryShowVideo(string placement)
    {
        lastRewardedPlacement = placement;
        if (!IsVideoAvailable(placement))
        {
            Later.NextFrame(FallBackOrFail);
            return false;
        }
        (isVideoShowed, wasRewarded) = (true, false);
        OnGetVideoRequestEvent();
        VideoCounts.CountShown();
        PresentVideo(placement);
        return true;
    }

    private void EndInterstitial(Action report)
    {
        if (!IsAdShow) return;
        IsAdShow = false;
        report();
        LoadInterstitial();
    }

    private void FallBackOrFail()
    {
        var placement = lastRewardedPlacement + FallbackSuffix;
        if (IsAdShow || !ShowsInterstitialOnVideoFail || !IsInterstitialReady(placement))
        {
            ReportVideoFailed(lastRewardedPlacement);
            return;
        }
        UseInterstitialAsVideo = true;
        ShowAdWithLocation(placement);
    }
}
