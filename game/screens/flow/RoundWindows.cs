using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>
/// Picks the window for the beginning and the end of every kind of round, while the game state lasts.
/// </summary>
internal sealed class RoundWindows : IDisposable
{
    // The last word is enjoyed first.
    private const float ResultDelay = 1.5f;

    // The closing tune of an endless round sets in when its result stands.
    private const float GameOverDelay = 2;

    private readonly Endings listening = new();

    // Not the round's own steps, which have ended when it is won.
    private RoutineGroup afterRound = new();
    private IDisposable? duelColors;

    public RoundWindows()
    {
        listening.Add(GameManager.RoundBegan.Listen(Begin));
        listening.Add(GameManager.RoundWon.Listen(ShowWin));
        listening.Add(GameManager.RoundLost.Listen(ShowLoss));
    }

    private static LevelInfoWindow? LevelWindow => Core.UI.GetWindow<LevelInfoWindow>();

    private static ResultWindow? Results => Core.UI.GetWindow<ResultWindow>();

    public void Dispose()
    {
        listening.EndAll();
        duelColors?.Dispose();
        afterRound.Dispose();
    }

    private void Begin(IScenario round)
    {
        afterRound.Dispose();
        afterRound = new RoutineGroup();
        duelColors?.Dispose();
        duelColors = round is BettingEndless or CardEffectPreviewEndless ? ColorsManager.UseDuelColors() : null;
        GameWindow.Current.SetMode(round is Endless ? GameWindow.GameType.Endless : GameWindow.GameType.Classic);
        if (round is BossFightEndless fight)
            fight.BribeOffered += () => Core.UI.GetWindow<BribeChestWindow>()
                ?.Show(fight.DialogPressCallback,
                    AtlassedResourcesManager.Current.GetItemSprite(fight.Level.ItemReward));
        if (round is TwoClocksEndless) UIManager.CheckIfEndlessTutorialFinished();
        if (round is CardEffectPreviewEndless preview) PreviewRounds.Frame(preview);
        Core.UI.PredefinedWindows.LoadingWindow?.Hide();
    }

    private void ShowWin(IScenario round)
    {
        if (round is BettingEndless) EndDuel();
        else if (round is Endless { currentLevel: { } level }) Results?.SetFinishedLevel(level.levelId);   // it waited
        else if (round.StarLevel is { Level.levelId: var levelID })
            afterRound.After(Wait.RealSeconds(ResultDelay), () => Results?.SetFinishedLevel(levelID));
    }

    private void ShowLoss(IScenario round)
    {
        if (round.StarLevel is not null) LevelWindow?.ShowFail();
        else if (round is TwoClocksEndless) EndEndless();
        else if (round is BossFightEndless { Level.levelId: var bossID }) ShowLostFight(bossID);
        else if (round is BettingEndless) EndDuel();
    }

    // The game window shows the last shove and the winner meanwhile.
    private void EndDuel()
    {
        const float ShownSeconds = 4.5f;
        Core.UI.PredefinedWindows.MessageDialog?.Hide();
        afterRound.After(Wait.RealSeconds(ShownSeconds), () =>
        {
            GameSave.reportScoreAction = () => { };   // in place of the next level's intro
            Core.States.SwitchState<MenuState>();
        });
    }

    private void EndEndless()
    {
        afterRound.After(Wait.RealSeconds(ResultDelay), () =>
            Results?.SetEndlessBettingResult(null, GameVariables.CurrentScore, bonus: 0));
        afterRound.After(Wait.RealSeconds(GameOverDelay), () => Core.Audio.Play("gameover"));
    }

    private static void ShowLostFight(string levelID)
    {
        LevelWindow?.SetLevelInfo(levelID, LevelInfoWindow.State.Intro);
        LevelWindow?.Show();
        Results?.SetGameOverResult();
    }
}
