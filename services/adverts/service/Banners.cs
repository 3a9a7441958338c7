using Trelvane.States;
using Trelvane.UI;

namespace Trelvane.Advertisements;

/// <summary>Shows the banner of the first entry that fits the active state and the window in front.</summary>
internal sealed class Banners : IBanners
{
    // Windows are followed only between two switches of state.
    private readonly Endings stateEvents = new(), windowEvents = new();
    private BannersConfig bannersConfig = new();
    private BannerConfig? currentConfig;

    public Semaphore DisplayRestrictions { get; } = new();

    private static IWindow? FocusedWindow => Core.UI?.GetCurrentFocusedWindow();

    public void Initialize(BannersConfig config, Endings untilStopped)
    {
        bannersConfig = config;
        var serviceLock = Core.Adverts.DisplayRestrictions;
        serviceLock.Locked += Withdraw;
        serviceLock.Unlocked += FollowStates;
        DisplayRestrictions.Locked += HideForFocused;
        DisplayRestrictions.Unlocked += ShowForFocused;
        untilStopped.Add(() =>
        {
            serviceLock.Locked -= Withdraw;
            serviceLock.Unlocked -= FollowStates;
            DisplayRestrictions.Locked -= HideForFocused;
            DisplayRestrictions.Unlocked -= ShowForFocused;
            stateEvents.EndAll();
        });
        if (serviceLock.IsUnlocked) FollowStates();
        else Log.Info("Displaying ads is disabled. Banners won't be shown");
    }

    private void Withdraw()
    {
        stateEvents.EndAll();
        AdvertsService.Plugin.Banner.Hide();
    }

    private void FollowStates()
    {
        if (Core.States is not { } states) return;
        states.ActiveStateWillChange += LeaveState;
        states.ActiveStateChanged += EnterState;
        stateEvents.Add(() =>
        {
            states.ActiveStateWillChange -= LeaveState;
            states.ActiveStateChanged -= EnterState;
            windowEvents.EndAll();
        });
    }

    private void LeaveState(IState? previous, IState? next)
    {
        windowEvents.EndAll();
        Log.InfoFormat("State will change '{0}' >>> '{1}'", previous?.Identifier ?? "null", next?.Identifier ?? "null");
        Hide();
    }

    private void EnterState(IState? previous, IState? current)
    {
        FollowWindows();
        Log.InfoFormat("State changed '{0}' >>> '{1}'", previous?.Identifier ?? "null", current?.Identifier ?? "null");
        TryShow(current, FocusedWindow);
    }

    private void FollowWindows()
    {
        windowEvents.EndAll();
        if (Core.UI is not { } ui) return;
        ui.WindowWillShow += HideBefore;
        ui.WindowShown += ShowWith;
        ui.WindowHidden += ShowAfter;
        windowEvents.Add(() =>
        {
            ui.WindowWillShow -= HideBefore;
            ui.WindowShown -= ShowWith;
            ui.WindowHidden -= ShowAfter;
        });
    }

    private void HideBefore(IWindow window)
    {
        if (window is IFocusable) TryHide(window);
    }

    private void ShowWith(IWindow window)
    {
        if (window is IFocusable) TryShow(Core.States?.Active, window);
    }

    private void ShowAfter(IWindow window)
    {
        if (window is IFocusable) ShowForFocused();
    }

    private void ShowForFocused() => TryShow(Core.States?.Active, FocusedWindow);

    private void HideForFocused() => TryHide(FocusedWindow);

    // This runs at every change of window, so only a banner that really comes or goes is logged.
    private void TryShow(IState? state, IWindow? window)
    {
        if (DisplayRestrictions.IsLocked || Core.Adverts.DisplayRestrictions.IsLocked) return;
        if (FindValid(state, window) is not { } valid || valid == currentConfig) return;
        Log.InfoFormat("Try showing banner {0}", valid.key);
        currentConfig = valid;
        AdvertsService.Plugin.Banner.Show(valid.pmVariant, valid.bannerPlacement);
    }

    private void TryHide(IWindow? window)
    {
        if (FindValid(Core.States?.Active, window) is null) Hide();
    }

    private void Hide()
    {
        if (currentConfig is null) return;
        Log.Info("Hiding banner.");
        AdvertsService.Plugin.Banner.Hide();
        currentConfig = null;
    }

    private BannerConfig? FindValid(IState? state, IWindow? window) => state is null
        ? null
        : bannersConfig.configs.Find(entry => entry.contexts.Exists(one => one.Matches(state.Identifier, window?.Key)));
}
