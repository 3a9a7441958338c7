namespace Wordtug.Services.Outside;

/// <summary>The advert plug-in of that store. It answers with named messages to one receiver.</summary>
public interface IHuaweiAds
{
    string ReceiverName { get; }
    bool IsInterstitialLoaded { get; }
    bool IsInterstitialLoading { get; }
    bool IsRewardedVideoLoaded { get; }
    bool IsRewardedVideoShown { get; }
    bool IsBannerLoaded { get; }

    void Initialize(string interstitialId, string videoId, string bannerId, Action<HuaweiMessage> receiver);
    void SetTestMode(bool isOn);
    void SetConsent(bool hasConsent);
    void LoadInterstitial();
    void ShowInterstitial();
    void LoadRewardedVideo();
    void ShowRewardedVideo();
    void LoadBanner();
    void ShowBanner();
    void HideBanner();
}
