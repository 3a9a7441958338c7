namespace Wordtug.Services.Outside;

/// <summary>The mediation SDK that loads only when it is asked to, each advert by its unit's id.</summary>
public interface IMoPubSdk
{
    bool IsInitialized { get; }

    void LoadPlugins(string unitId);
    void Initialize(MoPubConfiguration configuration, IMoPubListener listener);
    void SetPartnerConsent(bool isGranted);

    void RequestInterstitial(string unitId);
    bool IsInterstitialReady(string unitId);
    void ShowInterstitial(string unitId);

    void RequestVideo(string unitId);
    bool HasVideo(string unitId);
    void ShowVideo(string unitId);

    /// <summary>For the bottom centre, 320 by 50 at most.</summary>
    void RequestBanner(string unitId);

    void ShowBanner(string unitId, bool isVisible);
    void DestroyBanner(string unitId);
}

/// <summary>What that SDK reports.</summary>
public interface IMoPubListener : IMediationListener
{
    void OnSdkInitialized();

    /// <summary>In loading or in showing; the SDK does not say which.</summary>
    void OnInterstitialFailed();

    void OnInterstitialExpired();
    void OnVideoLoaded();
    void OnVideoLoadFailed();
    void OnVideoExpired();
}
