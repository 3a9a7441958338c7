namespace Pellucor.Quickvale;

// The banner is loaded when it is first wanted, and again after a growing wait while that fails.
public abstract partial class MediationProvider
{
    /// <summary>Each failure in a row makes the wait for the next load this much longer.</summary>
    protected const float RetryStepSeconds = 2;

    /// <summary>The banner is wanted, whether it can be shown yet or not.</summary>
    protected bool bannerShowed;

    private BannerPhase bannerPhase;
    private int bannerFailCount;

    private enum BannerPhase { None, Loading, WaitingToRetry, Loaded }

    protected abstract string NetworkName { get; }

    public void ShowBanner()
    {
        bannerShowed = true;
        if (!IsNetworkReady) return;
        if (bannerPhase == BannerPhase.None) LoadBanner();
        else if (bannerPhase == BannerPhase.Loaded) PresentBanner();
    }

    public void HideBanner()
    {
        bannerShowed = false;
        if (bannerPhase != BannerPhase.Loaded) return;
        SetBannerVisible(false);
        AtEndOfFrame(OnBannerHidden);
    }

    public void OnBannerLoaded()
    {
        (bannerPhase, bannerFailCount) = (BannerPhase.Loaded, 0);
        BannerShowEvent?.Invoke();
        if (bannerShowed) PresentBanner();
        else HideBanner();
    }

    public void OnBannerLoadFailed()
    {
        DestroyBanner();
        bannerPhase = BannerPhase.WaitingToRetry;
        BannerIsNotShownEvent?.Invoke();
        After(++bannerFailCount * RetryStepSeconds, () =>
        {
            bannerPhase = BannerPhase.None;
            if (bannerShowed) LoadBanner();
        });
    }

    public void OnBannerClicked() => ClickOnBannerEvent?.Invoke(NetworkName);

    protected abstract void RequestBanner();

    protected abstract void SetBannerVisible(bool isVisible);

    protected abstract void DestroyBanner();

    protected virtual void OnBannerHidden() => BannerHideEvent?.Invoke();

    private void LoadBanner()
    {
        bannerPhase = BannerPhase.Loading;
        RequestBanner();
    }

    private void PresentBanner()
    {
        SetBannerVisible(true);
        BannerShowEvent?.Invoke();
    }
}
