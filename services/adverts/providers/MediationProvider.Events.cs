namespace Pellucor.Quickvale;

// An interstitial that stands in for a video raises the video's events.
public abstract partial class MediationProvider
{
    public event Action? AdFailEvent, EndOfAdEvent, InterstitialCachedSuccessfulEvent, InterstitialCachedFailEvent,
        InterstitialClickedEvent, GetInterstitialRequestEvent, VideoCachedSuccessfulEvent, VideoCachedFailEvent,
        GetVideoRequestEvent, VideoWatchedEvent, BannerShowEvent, BannerHideEvent, BannerIsNotShownEvent;

    public event Action<string>? InterstitialDisplayEvent, ClickOnBannerEvent;
    public event Action<string, bool>? VideoDisplayEvent, VideoFailEvent;
    public event Action<bool>? VideoSuccessEvent, VideoCaneceledEvent, VideoClickEvent;

    protected virtual void OnGetVideoRequestEvent() => GetVideoRequestEvent?.Invoke();

    protected virtual void OnVideoCachedSuccessfulEvent() => VideoCachedSuccessfulEvent?.Invoke();

    protected virtual void OnVideoCachedFailEvent() => VideoCachedFailEvent?.Invoke();

    protected virtual void OnVideoClickEvent(bool realVideo) => VideoClickEvent?.Invoke(realVideo);

    protected virtual void OnVideoDisplayEvent(bool realVideo) =>
        VideoDisplayEvent?.Invoke(lastRewardedPlacement, realVideo);
}
