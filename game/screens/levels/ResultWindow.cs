using System.Collections;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The window with the result of a round.</summary>
public sealed class ResultWindow : ModalWindow, IBackRequestHandler, IUnfolding, ISampled
{
    private const float GameOverSeconds = 2, CountDelay = 1, CountSeconds = 1;

    public EndlessResult endlessResult = null!;

    /// <summary>Says that the boss has won.</summary>
    public ResultIndicator gameOver = null!;

    public Button tryAgainButton = null!;

    /// <summary>The sky and the sea of a round that brought nothing.</summary>
    public List<SceneItem> evening = null!;

    private Level? currentLevel;
    private int finalPoints;
    private Routine? counting;

    public bool IsUnfolding => gameOver.Item.IsActive || counting is { IsDone: false };

    public override int RenderLayer => 6;

    private static LevelInfoWindow? LevelWindow => Core.UI.GetWindow<LevelInfoWindow>();

    /// <summary>Hands a won level, whose stars are saved already, to the level's own window.</summary>
    public void SetFinishedLevel(string levelID)
    {
        Core.Audio.Play("winSaga");
        currentLevel = StoryPathConfig.Instance.GetLevel(levelID);
        if (LevelWindow is not { } window) return;
        window.SetLevelInfo(levelID, LevelInfoWindow.State.Win);
        window.Show();
    }

    /// <summary>Shows that the boss has won, then hides the window to uncover the fight's intro.</summary>
    public void SetGameOverResult()
    {
        endlessResult.Item.IsActive = false;
        Show(withAlpha: false);   // first, for the sign cannot move in a hidden window
        gameOver.ShowResultFrame(Winner.Opponent);
        Core.FrameBehaviourHost.InvokeAfterRealtime(() =>
        {
            if (!IsDestroyed && gameOver.Item.IsActive) Hide();
        }, GameOverSeconds);
    }

    /// <summary>Shows the result of an endless round whose clocks have run out.</summary>
    public void SetEndlessBettingResult(PlayerStatus? status, int points, int bonus)
    {
        finalPoints = points;
        gameOver.HideResultFrame();
        endlessResult.Item.IsActive = true;
        tryAgainButton.Item.IsActive = UnlockModeModule.Instance.IsEndlessUnlocked
            && GameManager.Instance.currentArgs is EndlessArgs { scheme.ID: var schemeID }
            && WSResourcesManager.endlessConfig.IsOpen(schemeID);
        SetColors(win: points > 0);
        endlessResult.Prepare(points, GameSave.Highscore, bonus);
        Show(withAlpha: true);
    }

    /// <summary>Day for a win, evening for a loss.</summary>
    public void SetColors(bool win) => evening.ForEach(part => part.IsActive = !win);

    public void Show(bool withAlpha)
    {
        OnBoardEffectsManager.EnableEffect(false);
        if (withAlpha) Show();
        else ShowWithoutTransition();
    }

    /// <summary>Counts the points of an endless round up, and celebrates a record. No balance changes.</summary>
    public IEnumerator AddCurrency(int points, bool highscore)
    {
        Core.Audio.Play("ScoreCounter");
        yield return Motion.Number(0, points, CountSeconds, endlessResult.Sail).Ease(Easing.Linear).OwnedBy(this);
        endlessResult.Finish(points, highscore);
    }

    /// <summary>Shows twice the coins for each star of the level that was won last. No balance changes.</summary>
    public void DoubleRewards()
    {
        if (currentLevel is null || LevelWindow is not { intro.prizes: var rewardAmounts }) return;
        for (var star = 0; star < rewardAmounts.Count; star++)
            rewardAmounts[star].SetNumber(2 * currentLevel.GetCurrencyForLevel(star));
    }

    public void TryAgainButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
        GameManager.Instance.RestartEndlessGame();
    }

    public void BackButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
        GoToMap();
    }

    public void GoToMap()
    {
        if (Core.States.CurrentState is MenuState) Core.UI.GetWindow<MainHud>()?.Show();
        else Core.States.SwitchState<MenuState>();
    }

    public void ProcessBackRequest()
    {
        if (endlessResult.Item.IsActive) BackButton();
    }

    void ISampled.ShowSample()
    {
        endlessResult.Prepare(1710, 1860, 0);
        endlessResult.Finish(1710, isRecord: false);
    }

    protected override void OnShown()
    {
        base.OnShown();
        if (endlessResult.Item.IsActive && finalPoints > 0) counting = StartRoutine(CountLater());
    }

    private IEnumerator CountLater()
    {
        yield return Wait.RealSeconds(CountDelay);
        yield return AddCurrency(finalPoints, finalPoints >= GameSave.Highscore);
    }
}
