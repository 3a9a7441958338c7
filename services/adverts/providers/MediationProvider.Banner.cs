using Wordtug.Services.Outside;

namespace Pellucor.Quickvale;

// The banner is loaded when it is first wanted, and again after a growing wait while that fails.
public abstract partial class MediationProvider
{
    /// <summary>Each failure in a row makes the wait for the next load this much longer.</summary>
    protected const float RetryStepSeconds = 2;

    private BannerPhase bannerPhase;
    private bool isBannerWanted;
    private int bannerFailCount;

    private enum BannerPhase { None, Loading, WaitingToRetry, Loaded }

    protected abstract string NetworkName { get; }

    public override void ShowBanner()
    {
        if (!IsNetworkReady) return;
        isBannerWanted = true;
        if (bannerPhase == BannerPhase.None) LoadBanner();
        else if (bannerPhase == BannerPhase.Loaded) PresentBanner();
    }

    public override void HideBanner()
    {
        isBannerWanted = false;
        if (bannerPhase != BannerPhase.Loaded) return;
        SetBannerVisible(false);
        Later.NextFrame(OnBannerHidden);
    }

    public void OnBannerLoaded()
    {
        (bannerPhase, bannerFailCount) = (BannerPhase.Loaded, 0);
        ReportBannerShown();
        if (isBannerWanted) PresentBanner();
        else HideBanner();
    }

    public void OnBannerLoadFailed()
    {
        DestroyBanner();
        bannerPhase = BannerPhase.WaitingToRetry;
        ReportBannerFailed();
        Later.After(++bannerFailCount * RetryStepSeconds, () =>
        {
            bannerPhase = BannerPhase.None;
            if (isBannerWanted) LoadBanner();
        });
    }

    public void OnBannerClicked() => ReportBannerClicked(NetworkName);

    protected abstract void RequestBanner();

    protected abstract void SetBannerVisible(bool isVisible);

    protected abstract void DestroyBanner();

    protected virtual void OnBannerHidden() => ReportBannerHidden();

    private void LoadBanner()
    {
        bannerPhase = BannerPhase.Loading;
        RequestBanner();
    }

    private void PresentBanner()
    {
        SetBannerVisible(true);
        ReportBannerShown();
    }
}
