using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

// What the plug-in's messages mean. An interstitial that stands in for a video raises the video's events.
public sealed partial class HuaweiAdsService
{
    public event Action? AdFailEvent, EndOfAdEvent, InterstitialClickedEvent;
    public event Action? InterstitialCachedSuccessfulEvent, InterstitialCachedFailEvent;
    public event Action? VideoCachedSuccessfulEvent, VideoCachedFailEvent, VideoWatchedEvent;
    public event Action? BannerShowEvent, BannerHideEvent, BannerIsNotShownEvent;
    public event Action<string>? InterstitialDisplayEvent, ClickOnBannerEvent;
    public event Action<string, bool>? VideoDisplayEvent, VideoFailEvent;
    public event Action<bool>? VideoSuccessEvent, VideoCaneceledEvent, VideoClickEvent;

    // This provider announces no request.
    public event Action? GetInterstitialRequestEvent { add { } remove { } }
    public event Action? GetVideoRequestEvent { add { } remove { } }

    /// <summary>None for a message that changes nothing.</summary>
    internal Action? HandlerOf(HuaweiMessage message) => message switch
    {
        HuaweiMessage.OnInterstitialLoadSucceeded => OnInterstitialLoadSucceeded,
        HuaweiMessage.OnInterstitialLoadFailed => OnInterstitialLoadFailed,
        HuaweiMessage.OnInterstitialOpened => OnInterstitialOpened,
        HuaweiMessage.OnInterstitialClicked => OnInterstitialClicked,
        HuaweiMessage.OnInterstitialClosed => OnInterstitialClosed,
        HuaweiMessage.OnInterstitialFailed => OnInterstitialFailed,
        HuaweiMessage.OnVideoLoadSucceeded => OnVideoLoadSucceeded,
        HuaweiMessage.OnVideoLoadFailed => OnVideoLoadFailed,
        HuaweiMessage.OnVideoOpened => () => VideoDisplayEvent?.Invoke(videoId, true),
        HuaweiMessage.OnVideoClicked => () => VideoClickEvent?.Invoke(true),
        HuaweiMessage.OnVideoFinished => VideoWatchedEvent,
        HuaweiMessage.OnVideoRewarded => () => VideoSuccessEvent?.Invoke(true),
        HuaweiMessage.OnVideoCancelled => () => VideoCaneceledEvent?.Invoke(true),
        HuaweiMessage.OnVideoClosed => StartLoadingNextVideo,
        HuaweiMessage.OnVideoFailed => OnVideoFailed,
        HuaweiMessage.OnBannerLoadSucceeded when isBannerWanted => ShowBanner,
        HuaweiMessage.OnBannerOpened => BannerShowEvent,
        HuaweiMessage.OnBannerClicked => () => ClickOnBannerEvent?.Invoke(bannerId),
        HuaweiMessage.OnBannerClosed => BannerHideEvent,
        HuaweiMessage.OnBannerFailed => BannerIsNotShownEvent,
        _ => null,
    };

    private void OnInterstitialLoadSucceeded()
    {
        InterstitialCachedSuccessfulEvent?.Invoke();
        interstitialLoadDelay = STARTING_INTERSTITIAL_LOAD_DELAY;
    }

    private void OnInterstitialLoadFailed()
    {
        InterstitialCachedFailEvent?.Invoke();
        interstitialLoadDelay *= 2;
        StartLoadingNextInterstitial();
    }

    private void OnInterstitialOpened()
    {
        if (fallingBackVideoToInterstitial) VideoDisplayEvent?.Invoke(videoId, false);
        else InterstitialDisplayEvent?.Invoke(interstitialId);
    }

    private void OnInterstitialClicked()
    {
        if (fallingBackVideoToInterstitial) VideoClickEvent?.Invoke(false);
        else InterstitialClickedEvent?.Invoke();
    }

    private void OnInterstitialClosed()
    {
        if (EndFallback()) VideoSuccessEvent?.Invoke(false);
        else EndOfAdEvent?.Invoke();
        StartLoadingNextInterstitial();
    }

    private void OnInterstitialFailed()
    {
        if (EndFallback()) VideoFailEvent?.Invoke(videoId + IAdsProvider.FallbackSuffix, false);
        else AdFailEvent?.Invoke();
    }

    private void OnVideoLoadSucceeded()
    {
        VideoCachedSuccessfulEvent?.Invoke();
        videoLoadDelay = STARTING_VIDEO_LOAD_DELAY;
    }

    private void OnVideoLoadFailed()
    {
        VideoCachedFailEvent?.Invoke();
        videoLoadDelay *= 2;
        StartLoadingNextVideo();
    }

    private void OnVideoFailed()
    {
        fallingBackVideoToInterstitial = shouldFallbackVideoToInterstitial && plugin.IsInterstitialLoaded;
        if (fallingBackVideoToInterstitial) plugin.ShowInterstitial();
        else VideoFailEvent?.Invoke(videoId, true);
    }

    private bool EndFallback()
    {
        var wasFallback = fallingBackVideoToInterstitial;
        fallingBackVideoToInterstitial = false;
        return wasFallback;
    }
}
