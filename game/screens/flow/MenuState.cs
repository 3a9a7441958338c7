using ExponeaEvents;
using Trelvane;
using Trelvane.States;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The state between two rounds. It shows the tab of the last round, and what that round left.</summary>
public sealed class MenuState : State
{
    private readonly Endings untilExit = new();

    private static TopHud? TopBar => Core.UI.GetWindow<TopHud>();

    protected override void BecameActive(IState? previousState)
    {
        Core.UI.PredefinedWindows.LoadingWindow?.Hide();
        if (previousState is ActivitySubstate) return;
        if (GameVariables.isInitialMenu) WordsDatabaseParser.RefreshLocaleLanguage();
        // Before the map shows, which an earlier save with all its levels won must find free.
        if (GameVariables.isInitialMenu) Tutorial.StartTutorial();
        MenuTabs.Cover();
        ShowBars();
        OwedRewards.PayAll();
        // Each is gone before it runs, for it may lead back here; and the first may leave the second.
        var openReward = GameSave.rewardsContainerToOpenAction;
        GameSave.rewardsContainerToOpenAction = null;
        openReward?.Invoke();
        var reportScore = GameSave.reportScoreAction;
        GameSave.reportScoreAction = null;
        reportScore?.Invoke();
        var isInitial = GameVariables.isInitialMenu;
        OpenChestWindow.ShowOwed(() =>
        {
            if (openReward is null && reportScore is null && SagaWindow.Current is { IsVisible: true } map)
                map.ComeHome(isInitial);
        });
        if (isInitial) ExponeaWrapper.UpdateCommonAtributtes();
        GameVariables.isInitialMenu = false;
    }

    // A game on a desktop is rarely paused, so this is where progress becomes safe.
    protected override void OnEnter(IState? previousState) => Core.Data.SaveAll();

    protected override void OnExit(IState? nextState)
    {
        untilExit.EndAll();
        TopBar?.Hide();
        // They can lie unseen behind the window that leads to a round, and would cover that round.
        Core.UI.GetWindow<ShopWindow>()?.HideIfThere();
        SettingsHud.HideCovers();
    }

    private void ShowBars()
    {
        untilExit.EndAll();   // the state can become active again without having been left
        untilExit.Add(MenuTabs.ShowBar());
        if (TopBar is not { } top) return;
        top.SetMenu(GameVariables.isInitialMenu);
        untilExit.Add(top.ShowMenuButtons());
        top.Show();
    }
}
