using Trelvane;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>A level with a list of words: all of them are to be found before its stars are gone.</summary>
public sealed class Classic : Scenario<ClassicArgs>
{
    private const float ResultDelay = 1.5f;
    private const string Gems = "Hard";

    // How much of the current star's time is left does not count.
    private const float TimeLeftOnStar = 1;

    private readonly StoryPathNode node;
    private readonly Wordsearch board;
    private StarCountdown countdown;

    public Classic(ClassicArgs args) : base(args)
    {
        node = StoryPathConfig.Instance.GetStoryPathNode(args.levelID);
        board = WordsearchGenerator.GenerateWordsearch(node.level);
        countdown = MakeCountdown();
        Verifier = new WordsVerifier(board.wordsToFind, Win);
        FillQueues(board.cells);
    }

    public override WordsVerifier Verifier { get; }

    private Level Level => node.level;

    private int StarsHeld => Math.Max(1, countdown.Stars);

    public override IReadOnlyList<string> GetCurrentWordsToFind() => Verifier.WordsToFindRemaining;

    public override string GetCurrentCategory() => board.GetCategoryName();

    public override Coordinates[] GetWordCoordinates(string word) => board.GetWordCoordinates(word);

    public override void Start()
    {
        GameVariables.InputBlocked = true;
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
        SagaTweaker.TweakRageQuitForStars(StarsHeld, TimeLeftOnStar);
        GameResults.result = "quit";
    }

    private StarCountdown MakeCountdown()
    {
        var (three, two) = (Level.TimeForThreeStar * board.wordsToFind.Length, Level.TimeForTwoStar * board.wordsToFind.Length);
        var made = new StarCountdown(three, two, two);
        made.Lost += LoseStar;
        return made;
    }

    private void BeginCountdown()
    {
        countdown = MakeCountdown();
        Timer.StartCountdownTimer(countdown.FullTime, countdown.Update);
        GameVariables.InputBlocked = false;
    }

    private void LoseStar(int star)
    {
        Core.Audio.Play("StarOut");
        if (star > 1) return;
        GameVariables.InputBlocked = true;
        Timer.StopTimer();
        GameManager.Instance.PauseGame();
        Core.UI.GetWindow<LevelInfoWindow>()?.ShowFail();
    }

    private void Win()
    {
        GameVariables.InputBlocked = true;
        GameResults.result = "win";
        GameResults.stars = countdown.Stars;
        CountReward();
        Finish();
        GameStatistics.AddTimePlayed(GameResults.levelDuration);
        SagaTweaker.TweakForStars(countdown.Stars, TimeLeftOnStar);
        Core.FrameBehaviourHost.InvokeAfterRealtime(ShowResult, ResultDelay);
    }

    // Only stars that the level did not have before pay.
    private void CountReward()
    {
        for (var star = node.NodeData.stars; star < countdown.Stars; star++)
            if (Level.GetCurrencyIDForStar(star) == Gems) GameResults.gemsReceived += Level.GetCurrencyForLevel(star);
            else GameResults.coinsReceived += Level.GetCurrencyForLevel(star);
        if (Level.ExperienceForLevel > 0) GameResults.xpGained = Level.ExperienceForLevel;
    }

    private void ShowResult()
    {
        if (GameManager.Instance.currentScenario == this)
            Core.UI.GetWindow<ResultWindow>()?.SetFinishedLevel(node.identifier, countdown.Stars);
    }
}
