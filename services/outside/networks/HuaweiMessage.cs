/*
 * Names the outcomes that IHuaweiAds passes to the one receiver given to its Initialize.
 * Interstitials and banners share the same six outcomes, and videos add finished, cancelled and
 * rewarded ones.
 */
namespace Wordtug.Services.Outside;

/// <summary>What an <see cref="IHuaweiAds"/> reports, by the plug-in's own names.</summary>
public enum HuaweiMessage
{
    OnInterstitialLoadSucceeded,
    OnInterstitialLoadFailed,
    OnInterstitialOpened,
    OnInterstitialClicked,
    OnInterstitialClosed,
    OnInterstitialFailed,
    OnVideoLoadSucceeded,
    OnVideoLoadFailed,
    OnVideoOpened,
    OnVideoClicked,
    OnVideoClosed,
    OnVideoFinished,
    OnVideoCancelled,
    OnVideoRewarded,
    OnVideoFailed,
    OnBannerLoadSucceeded,
    OnBannerLoadFailed,
    OnBannerOpened,
    OnBannerClicked,
    OnBannerClosed,
    OnBannerFailed,
}
