namespace Wordtug.Services.Outside;

/// <summary>The mediation SDK that loads videos by itself, and may cap how often a placement shows adverts.</summary>
public interface IIronSourceSdk
{
    bool IsInterstitialReady { get; }
    bool IsVideoAvailable { get; }

    /// <summary>Says what kind of player this is; the SDK reports the segment that it made of it.</summary>
    void SetSegment(IReadOnlyList<KeyValuePair<string, string>> properties, Action<string> received);

    void SetClientSideCallbacks(bool areOn);
    void SetConsent(bool hasConsent);
    void SetMetaData(string key, string value);
    void Initialize(string appKey, IIronSourceListener listener);
    void SetPaused(bool isPaused);

    void LoadInterstitial();
    bool IsInterstitialCapped(string placement);
    void ShowInterstitial(string placement);

    bool IsVideoCapped(string placement);
    void ShowVideo(string placement);

    /// <summary>For the bottom, in the size that suits the screen.</summary>
    void LoadBanner();

    void ShowBanner(bool isVisible);
    void DestroyBanner();
}

/// <summary>What that SDK reports.</summary>
public interface IIronSourceListener : IMediationListener
{
    void OnInterstitialLoadFailed();
    void OnInterstitialShowSucceeded();
    void OnInterstitialShowFailed();
    void OnVideoAvailabilityChanged(bool isAvailable);
    void OnVideoStarted();
    void OnVideoEnded();

    // What follows a click on the banner is of no interest to the game.
    void OnBannerScreenPresented() { }
    void OnBannerScreenDismissed() { }
    void OnBannerLeftApplication() { }
}
