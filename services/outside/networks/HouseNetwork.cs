/*
 * Holds one slot for each kind of advert and turns the slots' events into calls of a listener. A
 * derived class calls Connect from its own Initialize, and then adds the events that its listener
 * names differently, such as a failed interstitial load.
 */
using Wordtug.Services.Adverts;

namespace Wordtug.Services.Outside;

/// <summary>The advert network of a desktop, which has only our own adverts. Each SDK is a face of it.</summary>
internal abstract class HouseNetwork
{
    protected FullScreenSlot Interstitial { get; } = new(AdvertKind.Interstitial);

    protected FullScreenSlot Video { get; } = new(AdvertKind.Video);

    protected BannerSlot Banner { get; } = new();

    /// <summary>Tells a listener what both mediation SDKs report alike.</summary>
    protected void Connect(IMediationListener listener)
    {
        Interstitial.Loaded += listener.OnInterstitialLoaded;
        Interstitial.Opened += listener.OnInterstitialOpened;
        Interstitial.Clicked += listener.OnInterstitialClicked;
        Interstitial.Closed += listener.OnInterstitialClosed;
        Video.Opened += listener.OnVideoOpened;
        // The slot gives no reward name, so each watched video is reported with the same one.
        Video.Watched += () => listener.OnVideoRewarded("gift");
        Video.Closed += listener.OnVideoClosed;
        Video.ShowFailed += listener.OnVideoShowFailed;
        Banner.Loaded += listener.OnBannerLoaded;
        Banner.LoadFailed += listener.OnBannerLoadFailed;
        Banner.Clicked += listener.OnBannerClicked;

        // These come after the handlers above, so that the listener hears of an opening before its
        // impression. An opened banner is reported by its impression alone.
        Interstitial.Opened += () => listener.OnImpression(Impression.OfHouse("interstitial"));
        Video.Opened += () => listener.OnImpression(Impression.OfHouse("rewarded"));
        Banner.Opened += () => listener.OnImpression(Impression.OfHouse("banner"));
    }

    protected void SetBannerShown(bool isShown)
    {
        if (isShown) Banner.Show();
        else Banner.Hide();
    }
}
