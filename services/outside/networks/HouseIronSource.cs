/*
 * Answers the SDK's calls from the interstitial, video and banner slots of the base class, and
 * pays no heed to placements. Initialize ties the slots' events to the listener and then starts
 * the first video load. From there videos keep themselves loaded, so no method here asks for one,
 * while interstitials and banners load only on request.
 */
namespace Wordtug.Services.Outside;

/// <summary>Our own network as an <see cref="IIronSourceSdk"/>. It caps no placement.</summary>
internal sealed class HouseIronSource : HouseNetwork, IIronSourceSdk
{
    private const float RetrySeconds = 10;

    public bool IsInterstitialReady => Interstitial.IsReady;

    public bool IsVideoAvailable => Video.IsReady;

    public void SetSegment(IReadOnlyList<KeyValuePair<string, string>> properties, Action<string> received) =>
        Later.NextFrame(() => received(string.Join(", ", properties.Select(one => $"{one.Key}={one.Value}"))));

    public void SetClientSideCallbacks(bool areOn) { }

    public void SetConsent(bool hasConsent) { }

    public void SetMetaData(string key, string value) { }

    public void Initialize(string appKey, IIronSourceListener listener)
    {
        // Added before Connect adds OnVideoClosed, so that the listener hears that a video ended
        // before it hears that it closed.
        Video.Closed += listener.OnVideoEnded;
        Connect(listener);
        Interstitial.LoadFailed += listener.OnInterstitialLoadFailed;
        Interstitial.Opened += listener.OnInterstitialShowSucceeded;
        Interstitial.ShowFailed += listener.OnInterstitialShowFailed;
        Video.Opened += listener.OnVideoStarted;
        Video.Opened += () => listener.OnVideoAvailabilityChanged(false);
        Video.Loaded += () => listener.OnVideoAvailabilityChanged(true);
        Video.LoadFailed += () => listener.OnVideoAvailabilityChanged(false);

        // A failed load is tried again after 10 seconds. Should another load be running by then,
        // Load returns at once, so the two do not pile up.
        Video.LoadFailed += () => Later.After(RetrySeconds, Video.Load);
        Video.Opened += Video.Load;
        Video.ShowFailed += Video.Load;
        Video.Load();
    }

    public void SetPaused(bool isPaused) { }

    public void LoadInterstitial() => Interstitial.Load();

    public bool IsInterstitialCapped(string placement) => false;

    public void ShowInterstitial(string placement) => Interstitial.Show();

    public bool IsVideoCapped(string placement) => false;

    public void ShowVideo(string placement) => Video.Show();

    public void LoadBanner() => Banner.Load();

    public void ShowBanner(bool isVisible) => SetBannerShown(isVisible);

    public void DestroyBanner() => Banner.Destroy();
}
