using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>
/// What the providers of both mediation SDKs do alike: keep an interstitial loaded, show it in place of a missing video
/// when a remote switch says so, and tell the end of a video.
/// </summary>
public abstract partial class MediationProvider : FrameBehaviour, IAdsProvider, IMediationListener
{
    // A network may report the reward after the close.
    private const float VideoEndSeconds = 1;

    protected AdImpressionTracker? impressionTracker;
    protected bool consent;
    private bool whileCachingInterstitial, useInterstitialAsVideo, isVideoShowed, wasRewarded;
    private string lastInterstitialPlacement = "", lastRewardedPlacement = "";

    /// <summary>An interstitial is being shown.</summary>
    protected bool IsAdShow { get; private set; }

    protected static bool ShowsInterstitialOnVideoFail =>
        FirebaseRemoteConfig.GetValueForKey("QVSDK_SHOW_INTERSTITIAL_WHEN_VIDEO_FAIL") == "TRUE";

    /// <summary>Until then requests are ignored, and a video fails.</summary>
    protected virtual bool IsNetworkReady => true;

    protected abstract bool HasInterstitial { get; }

    public abstract void Initialize(string[] adUnitIds, bool autoInterstitialCaching);

    public void SetConsent(bool hasConsent) => consent = hasConsent;

    public void StartCachingInterstitial()
    {
        if (IsNetworkReady && !HasInterstitial) LoadInterstitial();
    }

    public bool IsInterstitialReady(string placement)
    {
        StartCachingInterstitial();
        return IsNetworkReady && HasInterstitial && !IsInterstitialCapped(placement);
    }

    public void ShowAdWithLocation(string locationName)
    {
        if (IsAdShow || !IsInterstitialReady(locationName))
        {
            useInterstitialAsVideo = false;
            return;
        }
        lastInterstitialPlacement = locationName;
        IsAdShow = true;
        PresentInterstitial(locationName);
    }

    public abstract bool IsVideoAvailable(string placement);

    public bool IsVideoShowed() => isVideoShowed;

    public virtual void ShowVideo(string placement) => TryShowVideo(placement);

    public abstract void OnImpression(Impression impression);

    public virtual void OnInterstitialLoaded() => EndInterstitialLoad(succeeded: true);

    public void OnInterstitialOpened()
    {
        if (useInterstitialAsVideo) OnVideoDisplayEvent(realVideo: false);
        else InterstitialDisplayEvent?.Invoke(lastInterstitialPlacement);
    }

    public virtual void OnInterstitialClicked()
    {
        if (useInterstitialAsVideo) OnVideoClickEvent(realVideo: false);
        else InterstitialClickedEvent?.Invoke();
    }

    public virtual void OnInterstitialClosed() => EndInterstitial(EndOfAdEvent, () => VideoSuccessEvent?.Invoke(false));

    public void OnInterstitialShowFailed() => EndInterstitial(
        AdFailEvent, () => VideoFailEvent?.Invoke(lastRewardedPlacement + IAdsProvider.FallbackSuffix, false));

    public virtual void OnVideoOpened() => OnVideoDisplayEvent(realVideo: true);

    public virtual void OnVideoRewarded(string rewardName)
    {
        wasRewarded = true;
        VideoWatchedEvent?.Invoke();
    }

    public virtual void OnVideoClosed()
    {
        isVideoShowed = false;
        After(VideoEndSeconds, () =>
        {
            if (!wasRewarded) VideoCounts.CountCancelled();
            (wasRewarded ? VideoSuccessEvent : VideoCaneceledEvent)?.Invoke(true);
        });
    }

    public virtual void OnVideoShowFailed()
    {
        isVideoShowed = false;
        AtEndOfFrame(FallBackOrFail);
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

    /// <summary>Runs a step later, unless the provider is destroyed before.</summary>
    protected void After(float realSeconds, Action step) => Later.After(this, Wait.RealSeconds(realSeconds), step);

    /// <inheritdoc cref="After"/>
    protected void AtEndOfFrame(Action step) => Later.After(this, Wait.EndOfFrame, step);

    protected void StartImpressionTracker()
    {
        impressionTracker = Item.AddChild<AdImpressionTracker>();
        impressionTracker.Initialize();
    }

    protected void AllowSocialAdvertsWithConsent()
    {
        if (consent) OutsideWorld.Current.Social.SetAdvertDataProcessingOptions([], country: 0, state: 0);
    }

    protected void LoadInterstitial()
    {
        if (whileCachingInterstitial) return;
        whileCachingInterstitial = true;
        GetInterstitialRequestEvent?.Invoke();
        RequestInterstitial();
    }

    protected void EndInterstitialLoad(bool succeeded)
    {
        whileCachingInterstitial = false;
        (succeeded ? InterstitialCachedSuccessfulEvent : InterstitialCachedFailEvent)?.Invoke();
    }

    /// <summary>Answers whether the network was asked to show one.</summary>
    protected bool TryShowVideo(string placement)
    {
        lastRewardedPlacement = placement;
        if (!IsVideoAvailable(placement))
        {
            AtEndOfFrame(FallBackOrFail);
            return false;
        }
        (isVideoShowed, wasRewarded) = (true, false);
        OnGetVideoRequestEvent();
        VideoCounts.CountShown();
        PresentVideo(placement);
        return true;
    }

    private void EndInterstitial(Action? report, Action reportAsVideo)
    {
        if (!IsAdShow) return;
        var due = useInterstitialAsVideo ? reportAsVideo : report;
        (IsAdShow, useInterstitialAsVideo) = (false, false);
        due?.Invoke();
        LoadInterstitial();
    }

    private void FallBackOrFail()
    {
        var placement = lastRewardedPlacement + IAdsProvider.FallbackSuffix;
        if (IsAdShow || !ShowsInterstitialOnVideoFail || !IsInterstitialReady(placement))
        {
            VideoFailEvent?.Invoke(lastRewardedPlacement, true);
            return;
        }
        useInterstitialAsVideo = true;
        ShowAdWithLocation(placement);
    }
}
