using Trelvane.States;
using Trelvane.UI;

namespace Trelvane.Advertisements;

/// <summary>Shows the banner of the first entry that fits the active state and the window in front.</summary>
public sealed class Banners : IBanners
{
    private readonly Endings untilStopped = new();

    // Windows are followed only between two switches of state.
    private readonly Endings stateEvents = new(), windowEvents = new();
    private BannersConfig bannersConfig = new();
    private BannerConfig? currentConfig;
    private bool isInitialized;

    public Semaphore DisplayRestrictions { get; } = new();

    private static IWindow? FocusedWindow => Core.UI?.GetCurrentFocusedWindow();

    public void Initialize(BannersConfig config)
    {
        if (isInitialized) return;
        (bannersConfig, isInitialized) = (config, true);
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

    public void Deinitialize()
    {
        untilStopped.EndAll();
        isInitialized = false;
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
        Note("State will change '{0}' >>> '{1}'", NameOf(previous), NameOf(next));
        Hide();
    }

    private void EnterState(IState? previous, IState? current)
    {
        FollowWindows();
        Note("State changed '{0}' >>> '{1}'", NameOf(previous), NameOf(current));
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

    private void TryShow(IState? state, IWindow? window)
    {
        Note("Try showing banner. State = {0}, Window = {1}", NameOf(state), NameOf(window));
        if (DisplayRestrictions.IsLocked || Core.Adverts.DisplayRestrictions.IsLocked)
            Note("Won't show banner as it's blocked from outside");
        else if (FindValid(state, window) is not { } valid) Note("Try showing banner, but no valid banner found.");
        else if (valid == currentConfig) Note("Banners {0} already being shown", valid.key);
        else Show(valid);
    }

    private void Show(BannerConfig entry)
    {
        Note("Try showing banner {0}", entry.key);
        currentConfig = entry;
        AdvertsService.Plugin.Banner.Show(entry.pmVariant, entry.bannerPlacement);
    }

    private void TryHide(IWindow? window)
    {
        var state = Core.States?.Active;
        Note("Try hiding banner. State = {0}, Window = {1}", NameOf(state), NameOf(window));
        if (FindValid(state, window) is null) Hide();
    }

    private void Hide()
    {
        if (currentConfig is null) return;
        Note("Hiding banner.");
        AdvertsService.Plugin.Banner.Hide();
        currentConfig = null;
    }

    private BannerConfig? FindValid(IState? state, IWindow? window)
    {
        Note("TryGetValidBanner state = {0}, window = {1}", NameOf(state), NameOf(window));
        if (state is null) return null;
        return bannersConfig.configs.Find(
            entry => entry.contexts.Exists(one => one.Matches(state.Identifier, window?.Key)));
    }

    // Without entries there is nothing to explain, and these lines would fill the log at every change of window.
    private void Note(string format, params ReadOnlySpan<object?> parameters)
    {
        if (bannersConfig.configs is not []) Log.InfoFormat(format, parameters);
    }

    private static string NameOf(IState? state) => state?.Identifier ?? "null";

    private static string NameOf(IWindow? window) => window?.Key ?? "null";
}
