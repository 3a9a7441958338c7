using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>A level that asks for a number of words, one at a time, before its stars are gone.</summary>
public sealed class TimeChallengeEndless : Endless
{
    public TimeChallengeEndless(TimeChallengeEndlessArgs args) : base(args)
    {
        WordsAskedFor = args.wordsToFindCount;
        var seconds = args.timeLimit * SagaTweaker.config.oldTimeChallengeToStarsFactor;
        var node = StoryPathConfig.Instance.GetStoryPathNode(args.level.levelId);
        StarLevel = new StarLevel(node, new StarCountdown(seconds, seconds, seconds), GameResults);
    }

    /// <summary>So many words are still to be found.</summary>
    public event Action<int>? WordsLeftChanged;

    public override StarLevel StarLevel { get; }

    /// <summary>In the whole level.</summary>
    public int WordsAskedFor { get; }

    public override int GetCurrentWordsToFindCount() => GameVariables.wordsToFindCount;

    public override void Start()
    {
        GameVariables.wordsToFindCount = WordsAskedFor;
        base.Start();
        StarLevel.Begin(GameMode.SagaModeTimeChallenge);
        StarLevel.StartClock();
        Timer.PauseMasterTimer();
    }

    public override void Terminate() => StarLevel.Quit();

    // The time runs only while a word can be found.
    protected override void ResumeGameplay()
    {
        Timer.ResumeMasterTimer();
        base.ResumeGameplay();
    }

    protected override void OnWordScored()
    {
        GameVariables.wordsToFindCount--;
        WordsLeftChanged?.Invoke(GameVariables.wordsToFindCount);
        if (GameVariables.wordsToFindCount > 0)
        {
            RemoveLine();
            return;
        }
        StarLevel.Win();
        PlayEndGameEffects();
    }

    protected override void OnWordLost() => RemoveLine();
}
