using Trelvane;
using Trelvane.States;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The state between two rounds. It shows what the last round left to be shown, then the next level.</summary>
public sealed class MenuState : State
{
    private static TopHud? TopBar => Core.UI.GetWindow<TopHud>();

    protected override void BecameActive(IState? previousState)
    {
        Core.UI.PredefinedWindows.LoadingWindow?.Hide();
        if (previousState is ActivitySubstate) return;
        Core.UI.GetWindow<HomeWindow>()?.Show();
        TopBar?.RefreshProfileInfo();
        TopBar?.Show();
        OwedRewards.PayAll();
        var (openReward, reportScore) = (GameSave.rewardsContainerToOpenAction, GameSave.reportScoreAction);
        // Gone before they run, for they may lead back here.
        GameSave.rewardsContainerToOpenAction = GameSave.reportScoreAction = null;
        openReward?.Invoke();
        reportScore?.Invoke();
        var isInitial = GameVariables.isInitialMenu;
        OpenChestWindow.ShowOwed(() =>
        {
            if (openReward is null && reportScore is null) UIManager.SetActiveTab(UIManager.ActiveTab.Saga, isInitial);
        });
        GameVariables.isInitialMenu = false;
    }

    // A game on a desktop is rarely paused, so this is where progress becomes safe.
    protected override void OnEnter(IState? previousState) => Core.Data.SaveAll();

    protected override void OnExit(IState? nextState) => TopBar?.Hide();
}
