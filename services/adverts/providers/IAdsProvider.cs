namespace Pellucor.Quickvale;

/// <summary>
/// One advert network as the SDK sees it. In the video events a text is the placement, and the truth value is false
/// for an interstitial that is shown in place of the video.
/// </summary>
public interface IAdsProvider
{
    /// <summary>Ends the placement of an interstitial that stands in for a video.</summary>
    const string FallbackSuffix = "_interstitial";

    /// <summary>An interstitial failed while it was shown.</summary>
    event Action? AdFailEvent;

    /// <summary>An interstitial was closed.</summary>
    event Action? EndOfAdEvent;

    event Action? InterstitialCachedSuccessfulEvent;
    event Action? InterstitialCachedFailEvent;
    event Action<string>? InterstitialDisplayEvent;
    event Action? InterstitialClickedEvent;

    /// <summary>An interstitial begins to load.</summary>
    event Action? GetInterstitialRequestEvent;

    event Action? VideoCachedSuccessfulEvent;
    event Action? VideoCachedFailEvent;
    event Action<string, bool>? VideoDisplayEvent;

    /// <summary>A video has earned its reward, but may still be open. The success follows when it is not.</summary>
    event Action? VideoWatchedEvent;

    /// <summary>The reward is due.</summary>
    event Action<bool>? VideoSuccessEvent;

    event Action<string, bool>? VideoFailEvent;
    event Action<bool>? VideoCaneceledEvent;
    event Action<bool>? VideoClickEvent;

    /// <summary>A video is about to be shown.</summary>
    event Action? GetVideoRequestEvent;

    /// <summary>A banner is shown, or has loaded.</summary>
    event Action? BannerShowEvent;

    event Action? BannerHideEvent;

    /// <summary>A banner failed to load.</summary>
    event Action? BannerIsNotShownEvent;

    /// <summary>With the name of the network.</summary>
    event Action<string>? ClickOnBannerEvent;

    void Initialize(string[] adUnitIds, bool autoInterstitialCaching);

    /// <summary>Comes before the start, and holds for the whole run.</summary>
    void SetConsent(bool hasConsent);

    void StartCachingInterstitial();

    /// <summary>May begin to load one when it answers false.</summary>
    bool IsInterstitialReady(string placement);

    /// <summary>Shows the interstitial when one is ready, and is silent otherwise.</summary>
    void ShowAdWithLocation(string locationName);

    /// <summary>May begin to load one when it answers false.</summary>
    bool IsVideoAvailable(string placement);

    bool IsVideoShowed();

    /// <summary>Ends in success, failure or cancel.</summary>
    void ShowVideo(string placement);

    void ShowBanner();

    void HideBanner();
}
