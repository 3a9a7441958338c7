using System.Globalization;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Services;

namespace Wordtug.Play;

/// <summary>
/// A level in which every word knocks a barrel away from a boss, and every word whose time runs out brings one back. It
/// cannot be lost; whoever is stuck may bribe the boss with a video.
/// </summary>
public class BossFightEndless : Endless
{
    public const int PlayOnButton = 0, BribeButton = 1;

    private const string VideoPlacement = "bribe", UsualLapsesToBribe = "5";

    // Whoever declines is asked again sooner than the first time.
    private const int LapsesAfterDeclining = 2;

    private readonly LevelAttempt? attempt;
    private readonly int lapsesToBribe;
    private int lapsedWords;
    private bool isWordMissed, isWinSaved;

    public BossFightEndless(Level level)
        : base(new EndlessArgs(Endless.Mode.BossFight, multiplayerMode: MultiplayerMode.Boss, currentLevel: level))
    {
        attempt = new LevelAttempt(StoryPathConfig.Instance.GetStoryPathNode(level.levelId), GameResults);
        Cage = new BossCage(level.bossBarriersNumber, level.bossLastBarrierFactor);
        var lapses = Adverts.GetRemoteParameter(DefinedStrings.RestoresToBribe, UsualLapsesToBribe);
        lapsesToBribe = int.TryParse(lapses, CultureInfo.InvariantCulture, out var number) ? number : 0;
        GameResults.wordsFoundEnemy = 0;
        (GameResults.playerCardsUseCount, GameResults.opponentCardsUseCount) = ([0, 0, 0], [0, 0, 0]);
    }

    /// <summary>A fight outside the saga: it has no level, and so neither boss nor barrels nor a word's time.</summary>
    protected BossFightEndless(EndlessArgs args) : base(args) => Cage = new BossCage(barriers: 0, lastFactor: 1);

    /// <summary>The fight waits for <see cref="DialogPressCallback"/>.</summary>
    public event Action? BribeOffered;

    /// <summary>The video was not watched to its end, and the fight goes on.</summary>
    public event Action? BribeFailed;

    /// <summary>The boss is beaten or bribed.</summary>
    public event Action? BossGaveIn;

    public Level Level => attempt?.Level ?? throw new InvalidOperationException("This fight has no level.");

    public Boss Boss => SagaTweaker.config.GetBoss(Level.bossID);

    public BossCage Cage { get; }

    /// <summary>Without it a word whose time is out brings a barrel back, but stays to be found.</summary>
    public bool isLosingWordsEnabled { get; set; } = true;

    private static QvSdkWrapper Adverts => WSResourcesManager.qvSdkWrapper;

    public override void Start()
    {
        if (attempt is not null) Bot.Initialize(Boss);
        base.Start();
        if (attempt is null) return;
        attempt.Begin(GameMode.SagaModeBoss);
        OnBoardEffectsManager.SetEffects(Level);
    }

    public override void ResetVariables()
    {
        if (attempt is not null) TugOfWar.Reset(Level.bossTOWSetup, -Level.BossHandicap);
        base.ResetVariables();
    }

    public override void OnScenarioFinished(int? score, PlayerStatus? winner)
    {
        if (winner == PlayerStatus.Player)
        {
            SaveWin();
            BossGaveIn?.Invoke();
        }
        else
        {
            attempt?.Lose();
            attempt?.ReportLoss();
        }
        FinishLater(score);
    }

    /// <summary>Takes the answer to the offer of a bribe.</summary>
    public void DialogPressCallback(int button)
    {
        // By this round's own steps: the video may end in a pause, or after the round was left.
        var steps = GameManager.Steps;
        if (button == BribeButton)
        {
            Adverts.ShowVideo(
                VideoPlacement, result => steps.After(Wait.EndOfFrame, () => EndVideo(result)), earned: SaveWin);
            return;
        }
        lapsedWords = LapsesAfterDeclining;
        BeginWord();
    }

    public override void Terminate()
    {
        if (!isWinSaved) base.Terminate();
    }

    public override void ResumeGameplay()
    {
        if (attempt is null) base.ResumeGameplay();
        else if (lapsedWords > lapsesToBribe) BribeOffered?.Invoke();
        else BeginWord();
    }

    protected override void OnWordScored()
    {
        if (!isWordMissed) SagaTweaker.TweakForBoss(isFound: true);
        Cage.Break();
        if (Cage.cageHP > 0) RemoveLine();
        else Win();
    }

    protected override void OnWordLost()
    {
        HighlightUnfoundWord();
        PlayLossSound();
        RemoveLine();
    }

    private void BeginWord()
    {
        var seconds = Cage.WordSeconds(Level.BossFirstBarrierTime);
        if (WSResourcesManager.config.isTestModeEnabled)
            SagaTweaker.additionalDebugText = string.Create(CultureInfo.InvariantCulture,
                $"Saga tw.fctr this lvl: {SagaTweaker.BossSpeedingFactor}\nWord time: {seconds:0.00}");
        isWordMissed = false;
        Timer.StartSingleWordTimer(seconds, SingleWordTimeUpdated);
        base.ResumeGameplay();
    }

    private void SingleWordTimeUpdated(float seconds)
    {
        BoardGrid.Instance.boardShadow.SetProgress(seconds, Timer.fullSingleWordTime);
        if (seconds > 0) return;
        lapsedWords++;   // also while all barrels stand, or who finds no word would never be asked
        Cage.Restore();
        SagaTweaker.TweakForBoss(isFound: false);
        if (isLosingWordsEnabled) WordLost();
        else isWordMissed = true;
    }

    private void EndVideo(QvSdkWrapper.AdvertisementResult result)
    {
        if (result == QvSdkWrapper.AdvertisementResult.Finished)
        {
            Win();
            return;
        }
        BribeFailed?.Invoke();
        BeginWord();
    }

    // A bribe is taken as soon as its video has run to its end, before the fight knows.
    private void SaveWin()
    {
        if (isWinSaved) return;
        isWinSaved = true;
        attempt?.Win(stars: null);
    }

    private void Win() => PlayEndGameEffects(score: null, PlayerStatus.Player);
}
