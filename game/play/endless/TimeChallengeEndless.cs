using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>A level that asks for a number of words, one at a time, before its stars are gone.</summary>
public sealed class TimeChallengeEndless : Endless
{
    private StarLevel starLevel;

    public TimeChallengeEndless(TimeChallengeEndlessArgs args) : base(args) =>
        (WordsAskedFor, starLevel) = (args.wordsToFindCount, StarsOf(args.level));

    /// <summary>The stars and the hints are those of a level now.</summary>
    public event Action? LevelSet;

    /// <summary>So many words are still to be found.</summary>
    public event Action<int>? WordsLeftChanged;

    public override StarLevel StarLevel => starLevel;

    public override bool HasHints => StarLevel.Level.hintsAvailable;

    /// <summary>In the whole level.</summary>
    public int WordsAskedFor { get; }

    public override int GetCurrentWordsToFindCount() => GameVariables.wordsToFindCount;

    public override void Start()
    {
        GameVariables.wordsToFindCount = WordsAskedFor;
        base.Start();
        SetCurrentLevel(StarLevel.Level);
        StarLevel.Begin(GameMode.SagaModeTimeChallenge);
    }

    /// <summary>Takes the hints, the obstacles and the times of the stars from a level.</summary>
    public void SetCurrentLevel(Level level)
    {
        if (level != StarLevel.Level) starLevel = StarsOf(level);
        StarLevel.Prepare();
        LevelSet?.Invoke();
    }

    /// <summary>Gives the level its full time: when the letters are there, and when a lost one is played on.</summary>
    public void CustomRealStart() => StarLevel.BeginCountdown(TimeUpdated);

    public void TimeUpdated(float secondsLeft)
    {
        if (GameManager.IsPlaying) StarLevel.Stars.TimeUpdated(secondsLeft);
    }

    public override void Terminate() => StarLevel.Quit();

    // The time runs only while a word can be found.
    public override void ResumeGameplay()
    {
        Timer.ResumeMasterTimer();
        base.ResumeGameplay();
    }

    /// <summary>All words are found.</summary>
    public void GameFinished()
    {
        Timer.StopTimer();
        EndGame();
    }

    /// <summary>Saves the win and ends the round.</summary>
    public void EndGame()
    {
        StarLevel.Win();
        PlayEndGameEffects(StarLevel.WinningScore, PlayerStatus.Player);
    }

    public override void OnScenarioFinished(int? score, PlayerStatus? winner)
    {
        if (winner == PlayerStatus.Player) FinishLater(score);
        else base.OnScenarioFinished(score, winner);
    }

    protected override void OnDealt()
    {
        CustomRealStart();
        base.OnDealt();
    }

    protected override void OnWordScored()
    {
        GameVariables.wordsToFindCount--;
        WordsLeftChanged?.Invoke(GameVariables.wordsToFindCount);
        if (GameVariables.wordsToFindCount > 0) RemoveLine();
        else GameFinished();
    }

    protected override void OnWordLost()
    {
        if (isLastChanceModeEnabled) PlayEndGameEffects(GameVariables.CurrentScore, winner: null);
        else RemoveLine();
    }

    private StarLevel StarsOf(Level level)
    {
        var seconds = level.TimeChallengeTime * level.NumberOfWords * SagaTweaker.config.oldTimeChallengeToStarsFactor;
        var node = StoryPathConfig.Instance.GetStoryPathNode(level.levelId);
        return new StarLevel(node, new StarCountdown(seconds, seconds, seconds), GameResults);
    }
}
