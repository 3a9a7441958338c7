using ExponeaEvents;
using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A level with a list of words: all of them are to be found before its stars are gone.</summary>
public sealed class Classic : Scenario<ClassicArgs>
{
    private const float ResultDelay = 1.5f;

    // How much of the current star's time is left does not count.
    private const float TimeLeftOnStar = 1;

    private readonly StoryPathNode node;
    private readonly Wordsearch board;

    public Classic(ClassicArgs args) : base(args)
    {
        node = StoryPathConfig.Instance.GetStoryPathNode(args.levelID);
        board = WordsearchGenerator.GenerateWordsearch(Level);
        Verifier = new WordsVerifier(board.wordsToFind, Win);
        var words = board.wordsToFind.Length;
        var (third, others) = (Level.TimeForThreeStar * words, Level.TimeForTwoStar * words);
        Stars = new StarCountdown(third, others, others);
        Stars.Endangered += _ => GameManager.Instance.PlayStarBlink(true);
        Stars.Lost += LoseStar;
        FillQueues(board.cells);
    }

    public override WordsVerifier Verifier { get; }

    public Level Level => node.level;

    public StarCountdown Stars { get; }

    private bool IsCurrent => GameManager.Instance.currentScenario == this;

    public override IReadOnlyList<string> GetCurrentWordsToFind() => Verifier.WordsToFindRemaining;

    public override string GetCurrentCategory() => board.GetCategoryName();

    public override Coordinates[] GetWordCoordinates(string word) => board.GetWordCoordinates(word);

    public override void Start()
    {
        GameVariables.InputBlocked = true;
        SagaStatistics.AddLevelPlayed();
        SagaStatistics.AddTotalAttempts(Level.levelId);
        ExponeaWrapper.LogLevelStart(GameMode.SagaModeClassic, node);
        GameWindow.Current.SetMode(GameWindow.GameType.Classic);
        BoardGrid.Instance.SetGrid(board.gridSize);
        BoardGrid.Instance.FillGrid(BeginCountdown);
        Core.UI.PredefinedWindows.LoadingWindow?.Hide();
    }

    /// <summary>Gives a lost level its full time again, on the same board.</summary>
    public void RealStart()
    {
        BeginCountdown();
        GameManager.Instance.ResumeGame();
    }

    public override void Terminate()
    {
        SagaTweaker.TweakRageQuitForStars(Math.Max(1, Stars.Stars), TimeLeftOnStar);
        GameResults.result = "quit";
        ExponeaWrapper.LogLevelEnd(GameResults);
    }

    private void BeginCountdown()
    {
        Stars.Restart();
        Timer.StartCountdownTimer(Stars.FullTime, Stars.Update);
        GameVariables.InputBlocked = false;
    }

    private void LoseStar(int star)
    {
        GameManager.Instance.PlayStarBlink(false);
        Core.Audio.Play("StarOut");
        if (star == 1) Lose();
    }

    private void Lose()
    {
        GameVariables.InputBlocked = true;
        GameResults.result = "lose";
        Timer.StopTimer();
        GameManager.Instance.PauseGame();   // the player may still buy more time
        Core.UI.GetWindow<LevelInfoWindow>()?.ShowFail();
    }

    private void Win()
    {
        GameVariables.InputBlocked = true;
        SagaStatistics.AddLevelWon();
        SagaStatistics.AddConsecutiveAttempts(Level.levelId);
        SagaStatistics.SetMaxLevel(node.ExponeaNumberInt);
        GameResults.result = "win";
        GameResults.stars = Stars.Stars;
        CountReward();
        GameStatistics.AddTimePlayed(GameResults.levelDuration);
        SagaTweaker.TweakForStars(Stars.Stars, TimeLeftOnStar);
        ExponeaWrapper.LogLevelEnd(GameResults);
        StoryPathConfig.Instance.SetNodeCompleted(Level.levelId, Stars.Stars);
        OwedRewards.Owe(
            (DefinedStrings.softCurrency, GameResults.coinsReceived), (DefinedStrings.hardCurrency, GameResults.gemsReceived));
        Finish();
        Core.FrameBehaviourHost.InvokeAfterRealtime(ShowResult, ResultDelay);
    }

    // Only stars that the level did not have before pay.
    private void CountReward()
    {
        for (var star = node.NodeData.stars; star < Stars.Stars; star++)
            if (Level.GetCurrencyIDForStar(star) == DefinedStrings.hardCurrency)
                GameResults.gemsReceived += Level.GetCurrencyForLevel(star);
            else
                GameResults.coinsReceived += Level.GetCurrencyForLevel(star);
        MonetizationStatistics.AddCoinsFromGameplay(GameResults.coinsReceived);
        MonetizationStatistics.AddGemsFromGameplay(GameResults.gemsReceived);
        if (Level.ExperienceForLevel > 0) GameResults.xpGained = Level.ExperienceForLevel;
    }

    private void ShowResult()
    {
        if (IsCurrent) Core.UI.GetWindow<ResultWindow>()?.SetFinishedLevel(Level.levelId, Stars.Stars);
    }
}
