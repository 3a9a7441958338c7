using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using static Wordtug.Screens.MainHud;
using static Wordtug.Screens.UIManager;

namespace Wordtug.Screens;

/// <summary>Leads to the window of each tab, and keeps the menu bar in step with the window in front.</summary>
public static class MenuTabs
{
    /// <summary>The tab on which the menu begins: that of the last round, unless that was only a trial.</summary>
    public static ActiveTab AfterRound => GameManager.Instance switch
    {
        { currentMode: null } => ActiveTab.Saga,
        { mainMode: MainMode.Preview } => ActiveTab.Cards,
        { mainMode: MainMode.Endless } when Modes.IsOpen(MainMode.Endless) => ActiveTab.Endless,
        { mainMode: MainMode.Multiplayer } when Modes.IsOpen(MainMode.Multiplayer) => ActiveTab.Multiplayer,
        _ => ActiveTab.Saga,
    };

    /// <summary>Shows the window of <see cref="AfterRound"/> at once, in place of the round's.</summary>
    public static void Cover()
    {
        if (AfterRound == ActiveTab.Saga)
        {
            if (Core.UI.GetWindow<SagaWindow>() is not { } map) return;
            map.Cover();
            if (GameManager.Instance is { currentMode: not null, mainMode: MainMode.Multiplayer })
                map.lastDuel.ShowForAWhile(Matchmaker.Instance.Outcome);   // the duel's own tab is locked
        }
        else if (WindowOf(AfterRound) is { IsVisible: false } window)
        {
            Core.UI.GetWindow<GameWindow>()?.HideWithoutTransition();
            window.ShowWithoutTransition();
        }
    }

    /// <summary>Shows the window of a tab, locked or not.</summary>
    public static void Open(ActiveTab tab)
    {
        if (tab == ActiveTab.Shop) OpenShop();
        else if (WindowOf(tab) is { } window)
        {
            if (!window.IsVisible) window.Show();
            MakeWay();
        }
    }

    /// <param name="segment">None for the shop's top, where the free chest is.</param>
    public static void OpenShop(string? segment = null)
    {
        ShopWindow.Open(segment);
        MakeWay();
        SettingsHud.HideCovers();
    }

    /// <summary>
    /// Hides a level's intro, which would keep the focus from any other window of the menu. Windows take turns: ask for
    /// the other one first, or the map flashes up between the two.
    /// </summary>
    public static void HideIntro()
    {
        if (Core.UI.GetWindow<LevelInfoWindow>() is not { IsHidden: false, IsHiding: false } intro) return;
        intro.EnableInput(false);   // no level may begin while it waits for its turn
        intro.Hide(cancelled: () => intro.EnableInput(true));
    }

    /// <summary>Shows the menu bar until the returned ending.</summary>
    public static IDisposable ShowBar()
    {
        var (windows, bar) = (Core.UI, MainHud.Current);
        windows.WindowFocused += Follow;
        windows.WindowWillHide += TakeOverFromShop;
        Follow(windows.GetCurrentFocusedWindow() as IFocusable);
        return new Ending(() =>
        {
            windows.WindowFocused -= Follow;
            windows.WindowWillHide -= TakeOverFromShop;
            if (bar.IsDestroyed) return;
            SettingsHud.Follow(null);
            bar.HideContextHuds();
            bar.Hide();
        });
    }

    // The bar is still within reach while the offer of a locked mode fades in.
    private static void MakeWay()
    {
        HideIntro();
        Core.UI.GetWindow<UnlockModeWindow>()?.HideIfThere();
    }

    // None for a tab that has no screen of its own.
    private static StandardWindow? WindowOf(ActiveTab tab) => tab switch
    {
        ActiveTab.Cards => Core.UI.GetOrLoadWindow<WildCardChooseBoard>(),
        ActiveTab.Saga => SagaWindow.Current,
        ActiveTab.Endless => Core.UI.GetOrLoadWindow<EndlessWindow>(),
        ActiveTab.Multiplayer => Core.UI.GetOrLoadWindow<DuelWindow>(),
        _ => null,
    };

    // The bar stays within reach over an intro and under a question; any other modal window would lie beneath it.
    private static void Follow(IFocusable? focused)
    {
        var bar = MainHud.Current;
        switch (focused)
        {
            case WildCardChooseBoard: Mark(ActiveTab.Cards, ActiveButton.Inventory); break;
            case SagaWindow: Mark(ActiveTab.Saga, ActiveButton.PlaySaga); break;
            case EndlessWindow: Mark(ActiveTab.Endless, ActiveButton.Endless); break;
            case DuelWindow: Mark(ActiveTab.Multiplayer, ActiveButton.Multiplayer); break;
            case LevelInfoWindow: bar.FollowIntro(); break;
            case ShopWindow: bar.Follow(ActiveButton.Shop); break;
            case SettingsWindow or AvatarsWindow: bar.HideContextHuds(); break;
            case Window question when question.RenderLayer > bar.RenderLayer: return;
        }
        SettingsHud.Follow(focused);
        if (focused is (StandardWindow and not SettingsWindow) or LevelInfoWindow) bar.Show();
        else bar.Hide();
    }

    // The focus comes back only when the shop is gone, and till then there would be no bar at all. A window that has
    // come over the shop has the focus, and its own bar, already.
    private static void TakeOverFromShop(IWindow leaving)
    {
        if (leaving is not ShopWindow { IsFocused: true }) return;
        if (Core.UI.GetWindow<SettingsWindow>() is { IsVisible: true } settings) SettingsHud.Follow(settings);
        else MainHud.Current.Show();
    }

    private static void Mark(ActiveTab tab, ActiveButton button)
    {
        SetLastActiveTab(tab);
        MainHud.Current.Follow(button);
        if (tab == ActiveTab.Cards) CheckIfInventoryTutorialFinished();
        else if (tab == ActiveTab.Multiplayer) CheckIfMultiplayerTutorialFinished();
    }
}
