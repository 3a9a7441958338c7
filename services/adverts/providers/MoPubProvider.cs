using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

/// <summary>The provider for "ads_mediation" "MP". It loads every advert itself, and retries failures.</summary>
public sealed class MoPubProvider : MediationProvider, IMoPubListener
{
    private readonly IMoPubSdk sdk = OutsideWorld.Current.MoPub;
    private string rewardedId = "", interstitialId = "", bannerId = "";
    private bool autoInterstitialCaching, whileVideoCaching;
    private int videoFailCount, interstitialFailCoint;

    protected override string NetworkName => "MoPub";

    protected override bool IsNetworkReady => sdk.IsInitialized;

    protected override bool HasInterstitial => sdk.IsInterstitialReady(interstitialId);

    /// <param name="adUnitIds">For videos, interstitials and the banner.</param>
    public override void Initialize(string[] adUnitIds, bool autoInterstitialCaching)
    {
        EngineLog.Info("START Init MoPub");
        StartImpressionTracker();
        (rewardedId, interstitialId, bannerId) = (adUnitIds[0], adUnitIds[1], adUnitIds[2]);
        this.autoInterstitialCaching = autoInterstitialCaching;
        AllowSocialAdvertsWithConsent();
        Array.ForEach([bannerId, interstitialId, rewardedId], sdk.LoadPlugins);
        sdk.Initialize(MoPubConfigurator.GetConfiguration(rewardedId), this);
        EngineLog.Info("END Init MoPub");
    }

    public override bool IsVideoAvailable(string placement)
    {
        if (!IsNetworkReady) return false;
        if (sdk.HasVideo(rewardedId)) return true;
        LoadVideo();
        return false;
    }

    public void OnSdkInitialized()
    {
        EngineLog.Info($"MoPubProvider :: OnSdkInitializedEvent :: {consent}");
        sdk.SetPartnerConsent(consent);
        if (autoInterstitialCaching) AtEndOfFrame(LoadInterstitial);
        LoadVideo();
        if (bannerShowed) ShowBanner();
    }

    public override void OnImpression(Impression impression)
    {
        impressionTracker?.TrackImpression(impression.ToData(), NetworkName, impression.Revenue);
        LogImpression(NetworkName, impression);
    }

    public override void OnInterstitialLoaded()
    {
        interstitialFailCoint = 0;
        base.OnInterstitialLoaded();
    }

    public override void OnInterstitialClosed()
    {
        if (IsAdShow) base.OnInterstitialClosed();
        else EndInterstitialLoad(succeeded: false);
    }

    public void OnInterstitialFailed()
    {
        if (IsAdShow)
        {
            OnInterstitialShowFailed();
            return;
        }
        EndInterstitialLoad(succeeded: false);
        After(interstitialFailCoint * RetryStepSeconds, () =>
        {
            interstitialFailCoint++;
            LoadInterstitial();
        });
    }

    public void OnInterstitialExpired() => LoadInterstitial();

    public void OnVideoLoaded()
    {
        (whileVideoCaching, videoFailCount) = (false, 0);
        OnVideoCachedSuccessfulEvent();
    }

    public void OnVideoLoadFailed()
    {
        whileVideoCaching = false;
        OnVideoCachedFailEvent();
        After(videoFailCount * RetryStepSeconds, () =>
        {
            videoFailCount++;
            LoadVideo();
        });
    }

    public void OnVideoExpired() => LoadVideo();

    public override void OnVideoClosed()
    {
        base.OnVideoClosed();
        AtEndOfFrame(LoadVideo);
    }

    protected override void RequestInterstitial() => sdk.RequestInterstitial(interstitialId);

    protected override void PresentInterstitial(string placement) => sdk.ShowInterstitial(interstitialId);

    protected override void PresentVideo(string placement) => sdk.ShowVideo(rewardedId);

    protected override void RequestBanner() => sdk.RequestBanner(bannerId);

    protected override void SetBannerVisible(bool isVisible) => sdk.ShowBanner(bannerId, isVisible);

    protected override void DestroyBanner() => sdk.DestroyBanner(bannerId);

    private void LoadVideo()
    {
        if (whileVideoCaching) return;
        whileVideoCaching = true;
        sdk.RequestVideo(rewardedId);
    }
}
