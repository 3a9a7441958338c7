/*
 * Answers the SDK's calls from the slots of the base class, whatever unit id is given. Unlike
 * HouseIronSource it starts no load by itself, so each video has to be requested. Initialize must
 * run first, for it ties the slots' events to the listener.
 */
namespace Wordtug.Services.Outside;

/// <summary>Our own network as an <see cref="IMoPubSdk"/>. Its adverts never expire, and it needs no ids.</summary>
internal sealed class HouseMoPub : HouseNetwork, IMoPubSdk
{
    public bool IsInitialized { get; private set; }

    public void LoadPlugins(string unitId) { }

    public void Initialize(MoPubConfiguration configuration, IMoPubListener listener)
    {
        Connect(listener);
        // Failed loads and failed shows of an interstitial share one report; for videos only the
        // loads are tied here, since Connect has already tied OnVideoShowFailed.
        Interstitial.LoadFailed += listener.OnInterstitialFailed;
        Interstitial.ShowFailed += listener.OnInterstitialFailed;
        Video.Loaded += listener.OnVideoLoaded;
        Video.LoadFailed += listener.OnVideoLoadFailed;
        // The flag is set before the report, so a listener that reads IsInitialized inside
        // OnSdkInitialized finds it true.
        Later.NextFrame(() =>
        {
            IsInitialized = true;
            listener.OnSdkInitialized();
        });
    }

    public void SetPartnerConsent(bool isGranted) { }

    public void RequestInterstitial(string unitId) => Interstitial.Load();

    public bool IsInterstitialReady(string unitId) => Interstitial.IsReady;

    public void ShowInterstitial(string unitId) => Interstitial.Show();

    public void RequestVideo(string unitId) => Video.Load();

    public bool HasVideo(string unitId) => Video.IsReady;

    public void ShowVideo(string unitId) => Video.Show();

    public void RequestBanner(string unitId) => Banner.Load();

    public void ShowBanner(string unitId, bool isVisible) => SetBannerShown(isVisible);

    public void DestroyBanner(string unitId) => Banner.Destroy();
}
