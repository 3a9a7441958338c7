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
    private int turn, promotionInterval;
    private double refreshSeconds = UsualRefreshSeconds;

    // When the refresh period began; none while it does not run.
    private double? filledAt;

    // It is kept between its turns until it has been seen for a whole period.
    private IAd? promotion;
    private double promotionSeconds;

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
        }
    }

    private double FilledSeconds => GameTime.RealNow - filledAt ?? 0;

    public void ShowBanner()
    {
        bannerShouldBeShowed = true;
        if (slot != Slot.Empty || interstitialOnScreen) return;
        ReadParameters();
        filledAt = GameTime.RealNow;
        if (promotionInterval >= 1 && turn % promotionInterval == 0) ShowPromotion();
        else if (AdsProvider is { } provider) ShowNetworkBanner(provider);
    }

    /// <param name="isUserAction">The game no longer wants a banner; otherwise it comes back.</param>
    public void HideBanner(bool isUserAction)
    {
        if (slot == Slot.Promotion) HidePromotion();
        if (isUserAction) bannerShouldBeShowed = false;
        (slot, filledAt) = (Slot.Empty, null);
        AdsProvider?.HideBanner();
    }

    public void FullscreenAdShowed()
    {
        interstitialOnScreen = true;
        if (slot != Slot.Empty) HideBanner(isUserAction: false);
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
    }

    protected override void OnFrame()
    {
        if (promotionInterval != 0 && FilledSeconds > refreshSeconds) ReloadBanners();
    }

    private void ReadParameters()
    {
        var period = FirebaseRemoteConfig.GetValueForKey("BannerRefreshTime");
        if (period.Length == 0) refreshSeconds = UsualRefreshSeconds;
        else if (Decimals.Read(period) is { } seconds and >= 0)
            refreshSeconds = seconds == 0 ? UsualRefreshSeconds : seconds;
        else EngineLog.Warning($"tumq banner time refresh parse error: '{period}' is no number of seconds.");

        var interval = FirebaseRemoteConfig.GetValueForKey("TumqBannerInterval");
        if (!int.TryParse(interval, CultureInfo.InvariantCulture, out promotionInterval) && interval.Length > 0)
            EngineLog.Warning($"tumq banner interval parse error: '{interval}' is no whole number.");
    }

    // The turn counts even when there is nothing to promote; the slot then stays blank for a period.
    private void ShowPromotion()
    {
        slot = Slot.Promotion;
        turn++;
        if (promotion is null)
        {
            Note("ShowBanner :: Get Next Tumq Ad");
            promotion = Core.GetService<CrossPromoService>()?.GetAd(AdUnit.Banner);
            promotion?.Shown += () => BannerShown?.Invoke();
        }
        if (promotion is not null) Note("ShowBanner :: Show Tumq");
        promotion?.Show();
        AdsProvider?.HideBanner();
    }

    private void ShowNetworkBanner(IAdsProvider provider)
    {
        slot = Slot.Network;
        turn++;
        provider.ShowBanner();
    }

    private void HidePromotion()
    {
        if (promotion is null) return;
        promotionSeconds += FilledSeconds;
        if (promotionSeconds > refreshSeconds)
        {
            Note("HideBanner :: Destroy Tumq");
            promotion.Destroy();
            (promotion, promotionSeconds) = (null, 0);
        }
        else
        {
            Note("HideBanner :: Hide Tumq");
            promotion.Hide();
        }
    }

    private void AfterFullscreenAd()
    {
        interstitialOnScreen = false;
        if (bannerShouldBeShowed) ShowBanner();
    }

    private void ReloadBanners()
    {
        HideBanner(isUserAction: false);
        ShowBanner();
    }

    // A network's banner that has loaded late must not cover the cross-promotion.
    private void CatchBanner()
    {
        if (slot == Slot.Promotion) AdsProvider?.HideBanner();
    }

    private static void Note(string line) => EngineLog.Info($"BannerMechanism :: {line}");
}
