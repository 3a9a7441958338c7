namespace Pellucor.Quickvale;

/// <summary>The events of every provider. An interstitial that stands in for a video raises the video's.</summary>
public abstract class AdsProvider : IAdsProvider
{
    /// <summary>Ends the placement of an interstitial that stands in for a video.</summary>
    protected const string FallbackSuffix = "_interstitial";

    public event Action? AdFailEvent, EndOfAdEvent, InterstitialCachedSuccessfulEvent, InterstitialCachedFailEvent,
        InterstitialClickedEvent, GetInterstitialRequestEvent, VideoCachedSuccessfulEvent, VideoCachedFailEvent,
        GetVideoRequestEvent, BannerShowEvent, BannerHideEvent, BannerIsNotShownEvent;

    public event Action<string>? InterstitialDisplayEvent, ClickOnBannerEvent;
    public event Action<string, bool>? VideoDisplayEvent, VideoFailEvent;
    public event Action<bool>? VideoSuccessEvent, VideoCaneceledEvent, VideoClickEvent;

    protected bool HasConsent { get; private set; }

    /// <summary>The interstitial that is shown stands in for a video; its end clears this.</summary>
    protected bool UseInterstitialAsVideo { get; set; }

    public virtual void SetConsent(bool hasConsent) => HasConsent = hasConsent;

    public abstract void Initialize(string[] adUnitIds, bool autoInterstitialCaching);

    public abstract void StartCachingInterstitial();

    public abstract bool IsInterstitialReady(string placement);

    public abstract void ShowAdWithLocation(string locationName);

    public abstract bool IsVideoAvailable(string placement);

    public abstract bool IsVideoShowed();

    public abstract void ShowVideo(string placement);

    public abstract void ShowBanner();

    public abstract void HideBanner();

    protected void ReportInterstitialRequest() => GetInterstitialRequestEvent?.Invoke();

    protected void ReportInterstitialCached(bool succeeded) =>
        (succeeded ? InterstitialCachedSuccessfulEvent : InterstitialCachedFailEvent)?.Invoke();

    protected void ReportInterstitialOpened(string placement, string videoPlacement)
    {
        if (UseInterstitialAsVideo) OnVideoDisplayEvent(videoPlacement, realVideo: false);
        else InterstitialDisplayEvent?.Invoke(placement);
    }

    protected void ReportInterstitialClicked()
    {
        if (UseInterstitialAsVideo) OnVideoClickEvent(realVideo: false);
        else InterstitialClickedEvent?.Invoke();
    }

    protected void ReportInterstitialClosed()
    {
        if (EndFallback()) VideoSuccessEvent?.Invoke(false);
        else EndOfAdEvent?.Invoke();
    }

    protected void ReportInterstitialFailed(string videoPlacement)
    {
        if (EndFallback()) VideoFailEvent?.Invoke(videoPlacement + FallbackSuffix, false);
        else AdFailEvent?.Invoke();
    }

    protected void ReportVideoCached(bool succeeded)
    {
        if (succeeded) OnVideoCachedSuccessfulEvent();
        else OnVideoCachedFailEvent();
    }

    protected void ReportVideoEnded(bool wasRewarded) =>
        (wasRewarded ? VideoSuccessEvent : VideoCaneceledEvent)?.Invoke(true);

    protected void ReportVideoFailed(string placement) => VideoFailEvent?.Invoke(placement, true);

    protected void ReportBannerShown() => BannerShowEvent?.Invoke();

    protected void ReportBannerHidden() => BannerHideEvent?.Invoke();

    protected void ReportBannerFailed() => BannerIsNotShownEvent?.Invoke();

    protected void ReportBannerClicked(string network) => ClickOnBannerEvent?.Invoke(network);

    protected virtual void OnGetVideoRequestEvent() => GetVideoRequestEvent?.Invoke();

    protected virtual void OnVideoCachedSuccessfulEvent() => VideoCachedSuccessfulEvent?.Invoke();

    protected virtual void OnVideoCachedFailEvent() => VideoCachedFailEvent?.Invoke();

    protected virtual void OnVideoClickEvent(bool realVideo) => VideoClickEvent?.Invoke(realVideo);

    protected virtual void OnVideoDisplayEvent(string placement, bool realVideo) =>
        VideoDisplayEvent?.Invoke(placement, realVideo);

    private bool EndFallback()
    {
        var wasFallback = UseInterstitialAsVideo;
        UseInterstitialAsVideo = false;
        return wasFallback;
    }
}
