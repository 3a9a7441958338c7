using ExponeaEvents;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// The round for points. Every word has its own time, and only beyond it the round's time runs; a quick word wins that
/// back. Words in a row bring more and more.
/// </summary>
public sealed class TwoClocksEndless : Endless
{
    private const float SavedTimeSeconds = 0.5f;

    private readonly EndlessScheme scheme;

    public TwoClocksEndless(EndlessArgs args) : base(args)
    {
        scheme = args.scheme as EndlessScheme ?? throw new ArgumentException("Two clocks need an endless scheme.");
        GameSave.LevelID = scheme.ID;   // before any window reads the high score
    }

    /// <summary>What a word brought.</summary>
    public event Action<int>? PointsGained;

    /// <summary>The word's own time is out, and with it a row of so many words. It can be skipped now.</summary>
    public event Action<int>? WordTimeRanOut;

    /// <summary>What the first word of a row brings.</summary>
    public int PointsForWord => (int)scheme.PointForWord;

    public override void Start()
    {
        base.Start();
        SkipManager.ResetSkippedWords();
        Timer.StartCountdownTimer(scheme.gameTime, MasterTimeUpdated);
        Timer.PauseMasterTimer();
        GameManager.UntilRoundEnds.Add(GameVariables.HighscoreBeaten.Listen(HighscoreAchieved));
        ExponeaWrapper.LogLevelStart(GameMode.Endless, scheme: scheme);
    }

    public override void OnScenarioFinished(int? score, PlayerStatus? winner)
    {
        HighlightUnfoundWord();
        GameStatistics.AddEndlessPlays();
        GameStatistics.AddTimePlayed(GameResults.levelDuration);
        Report(DefinedStrings.loseResult);
        base.OnScenarioFinished(score, winner);
    }

    /// <summary>Notes the new record and saves it; it counts once in a round.</summary>
    public void HighscoreAchieved()
    {
        if (!GameResults.newHighscoreAchieved) GameStatistics.AddEndlessRecordBeaten();
        GameResults.newHighscoreAchieved = true;
        GameSave.SaveNow();
    }

    public override void ResumeGameplay()
    {
        var seconds = WordsearchUtil.GetShortenedWordTime(
            scheme.wordTime, GameVariables.WordsFound, scheme.rootFactor, scheme.addedValue);
        Timer.StartSingleWordTimer(seconds, SingleWordTimeUpdated);
        base.ResumeGameplay();
    }

    protected override void OnWordScored()
    {
        var points = ++GameVariables.WordsInRow * PointsForWord;
        GameVariables.CurrentScore += points;
        PointsGained?.Invoke(points);
        Timer.AddSavedTime(SavedTimeSeconds);
        RemoveLine();
    }

    protected override void OnWordLost()
    {
        GameVariables.WordsInRow = 0;
        PlayLossSound();
        if (isLastChanceModeEnabled) PlayEndGameEffects(GameVariables.CurrentScore, winner: null);
        else RemoveLine();
    }

    private void SingleWordTimeUpdated(float seconds)
    {
        BoardGrid.Instance.boardShadow.SetProgress(seconds, Timer.fullSingleWordTime);
        if (seconds > 0) return;
        Timer.ResumeMasterTimer();
        WordTimeRanOut?.Invoke(GameVariables.WordsInRow);
        GameVariables.WordsInRow = 0;
    }
}
