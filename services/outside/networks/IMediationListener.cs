/*
 * Gathers the reports that HouseNetwork.Connect can tie without knowing the SDK.
 * IIronSourceListener and IMoPubListener extend it with those that differ, such as failed
 * interstitials.
 */
namespace Wordtug.Services.Outside;

/// <summary>What both mediation SDKs report.</summary>
public interface IMediationListener
{
    void OnImpression(Impression impression);

    void OnInterstitialLoaded();
    void OnInterstitialOpened();
    void OnInterstitialClicked();
    void OnInterstitialClosed();

    void OnVideoOpened();
    void OnVideoRewarded(string rewardName);
    void OnVideoClosed();
    void OnVideoShowFailed();

    void OnBannerLoaded();
    void OnBannerLoadFailed();
    void OnBannerClicked();
}
