using Trelvane;
using Trelvane.States;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The state between two rounds. It shows the map, and on it what the last round left.</summary>
public sealed class MenuState : State
{
    private static TopHud? TopBar => Core.UI.GetWindow<TopHud>();

    protected override void BecameActive(IState? previousState)
    {
        Core.UI.PredefinedWindows.LoadingWindow?.Hide();
        if (previousState is ActivitySubstate) return;
        var map = SagaWindow.Current;
        map.Cover();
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
            if (openReward is null && reportScore is null) map.StartRoutine(new Homecoming(map, isInitial).Run());
        });
        GameVariables.isInitialMenu = false;
    }

    // A game on a desktop is rarely paused, so this is where progress becomes safe.
    protected override void OnEnter(IState? previousState) => Core.Data.SaveAll();

    protected override void OnExit(IState? nextState) => TopBar?.Hide();
}
