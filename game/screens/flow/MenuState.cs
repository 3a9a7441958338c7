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
        // Before the map shows, which an earlier save with all its levels won must find free.
        if (GameVariables.isInitialMenu) Tutorial.StartTutorial();
        MenuTabs.Cover();
        ShowBars();
        OwedRewards.PayAll();
        var (openReward, reportScore) = (GameSave.rewardsContainerToOpenAction, GameSave.reportScoreAction);
        // Gone before they run, for they may lead back here.
        GameSave.rewardsContainerToOpenAction = GameSave.reportScoreAction = null;
        openReward?.Invoke();
        reportScore?.Invoke();
        var isInitial = GameVariables.isInitialMenu;
        OpenChestWindow.ShowOwed(() =>
        {
            if (openReward is null && reportScore is null && SagaWindow.Current is { IsVisible: true } map)
                map.StartRoutine(new Homecoming(map, isInitial).Run());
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
    }

    private void ShowBars()
    {
        untilExit.EndAll();   // the state can become active again without having been left
        untilExit.Add(MenuTabs.ShowBar());
        if (TopBar is not { } top) return;
        untilExit.Add(top.SetMenu());
        top.Show();
    }
}
