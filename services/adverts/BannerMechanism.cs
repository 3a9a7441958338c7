using System.Globalization;
using Trelvane;
using Trelvane.CrossPromo;

namespace Pellucor.Quickvale;

/// <summary>
/// Decides what fills the banner's slot: the network's banner or, every so many turns, a cross-promotion. The slot is
/// empty while an advert fills the screen.
/// </summary>
public sealed class BannerMechanism : FrameBehaviour
{
    private const double UsualRefreshSeconds = 20;

    private Slot slot;
    private bool bannerShouldBeShowed, interstitialOnScreen;

    // Banners so far; every so many of them is a cross-promotion.
    private int count, interval;
    private double refreshTimer = UsualRefreshSeconds;

    // When the refresh period began; none while it does not run.
    private double? timer;

    // It is kept between its turns until it has been seen for a whole period.
    private IAd? currentlyDisplayedCrossPromoBanner;
    private double tumqBannerTime;

    /// <summary>A cross-promotion is on the screen.</summary>
    public event Action? BannerShown;

    /// <summary>Another name of <see cref="BannerShown"/>.</summary>
    public event Action? BannerShowedEvent { add => BannerShown += value; remove => BannerShown -= value; }

    private enum Slot { Empty, Network, Promotion }

    /// <summary>None before the SDK has started.</summary>
    public static BannerMechanism? Instance => Seat<BannerMechanism>.Taken;

    public IAdsProvider? AdsProvider
    {
        get;
        set
        {
            field?.BannerShowEvent -= CatchBanner;
            field = value;
            field?.BannerShowEvent += CatchBanner;
            FillSlot();
        }
    }

    private double FilledSeconds => GameTime.UnhurriedNow - timer ?? 0;

    /// <summary>The game wants a banner; it may have to wait for a provider, or for an advert to end.</summary>
    public void ShowBanner()
    {
        bannerShouldBeShowed = true;
        FillSlot();
    }

    /// <param name="isUserAction">The game no longer wants a banner; otherwise it comes back.</param>
    public void HideBanner(bool isUserAction)
    {
        HidePromotion();
        if (isUserAction) bannerShouldBeShowed = false;
        (slot, timer) = (Slot.Empty, null);
        AdsProvider?.HideBanner();
    }

    public void FullscreenAdShowed()
    {
        interstitialOnScreen = true;
        if (slot != Slot.Empty) HideBanner(isUserAction: false);
    }

    public void AfterFullscreenAd()
    {
        interstitialOnScreen = false;
        FillSlot();
    }

    public void ReloadBanners()
    {
        HideBanner(isUserAction: false);
        FillSlot();
    }

    /// <summary>A network's banner that has loaded late must not cover the cross-promotion.</summary>
    public void CatchBanner()
    {
        if (slot == Slot.Promotion) AdsProvider?.HideBanner();
    }

    protected override void OnCreated()
    {
        Seat<BannerMechanism>.Taken = this;
        ISignal<Action>[] ends =
        [
            QVSDK.InterstitialCloseEvent, QVSDK.InterstitialFailEvent,
            QVSDK.VideoCancelEvent, QVSDK.VideoFailEvent, QVSDK.VideoSuccessEvent,
        ];
        foreach (var end in ends)
            UntilDestroyed.Add(end.Listen(AfterFullscreenAd));
        // After a fetch that succeeds the game asks anew by itself.
        UntilDestroyed.Add(FirebaseRemoteConfig.FirebaseRemoteConfigFetchedFailEvent.Listen(FillSlot));
    }

    protected override void OnFrame()
    {
        if (interval != 0 && FilledSeconds > refreshTimer) ReloadBanners();
    }

    private void FillSlot()
    {
        if (!bannerShouldBeShowed || interstitialOnScreen || slot != Slot.Empty) return;
        // Nobody knows yet whether banners are on, nor how they take turns.
        if (FirebaseRemoteConfig.IsAwaited) return;
        ReadParameters();
        timer = GameTime.UnhurriedNow;
        if (interval >= 1 && count % interval == 0) ShowPromotion();
        else if (AdsProvider is { } provider) ShowNetworkBanner(provider);
    }

    private void ReadParameters()
    {
        var period = FirebaseRemoteConfig.GetValueForKey("BannerRefreshTime");
        if (period.Length == 0) refreshTimer = UsualRefreshSeconds;
        else if (Decimals.Read(period) is { } seconds) refreshTimer = seconds > 0 ? seconds : UsualRefreshSeconds;
        else EngineLog.Warning($"tumq banner time refresh parse error: '{period}' is no number of seconds.");

        var turns = FirebaseRemoteConfig.GetValueForKey("TumqBannerInterval");
        if (!int.TryParse(turns, CultureInfo.InvariantCulture, out interval) && turns.Length > 0)
            EngineLog.Warning($"tumq banner interval parse error: '{turns}' is no whole number.");
    }

    // The turn counts even when there is nothing to promote; the slot then stays blank for a period.
    private void ShowPromotion()
    {
        slot = Slot.Promotion;
        count++;
        if (currentlyDisplayedCrossPromoBanner is null)
        {
            Note("ShowBanner :: Get Next Tumq Ad");
            currentlyDisplayedCrossPromoBanner = Core.GetService<CrossPromoService>()?.GetAd(AdUnit.Banner);
        }
        if (currentlyDisplayedCrossPromoBanner is not null) Note("ShowBanner :: Show Tumq");
        currentlyDisplayedCrossPromoBanner?.Shown += ReportShown;
        currentlyDisplayedCrossPromoBanner?.Show();
        AdsProvider?.HideBanner();
    }

    private void ShowNetworkBanner(IAdsProvider provider)
    {
        slot = Slot.Network;
        count++;
        provider.ShowBanner();
    }

    private void HidePromotion()
    {
        if (currentlyDisplayedCrossPromoBanner is null) return;
        currentlyDisplayedCrossPromoBanner.Shown -= ReportShown;
        if (slot == Slot.Promotion) tumqBannerTime += FilledSeconds;
        if (tumqBannerTime > refreshTimer)
        {
            Note("HideBanner :: Destroy Tumq");
            currentlyDisplayedCrossPromoBanner.Destroy();
            (currentlyDisplayedCrossPromoBanner, tumqBannerTime) = (null, 0);
        }
        else
        {
            Note("HideBanner :: Hide Tumq");
            currentlyDisplayedCrossPromoBanner.Hide();
        }
    }

    private void ReportShown() => BannerShown?.Invoke();

    private static void Note(string line) => EngineLog.Info($"BannerMechanism :: {line}");
}
