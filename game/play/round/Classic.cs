using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>A level with a list of words: all of them are to be found before its stars are gone.</summary>
public sealed class Classic : Scenario<ClassicArgs>
{
    private readonly Wordsearch board;

    public Classic(ClassicArgs args) : base(args)
    {
        var node = StoryPathConfig.Instance.GetStoryPathNode(args.levelID);
        board = WordsearchGenerator.GenerateWordsearch(node.level);
        var words = board.wordsToFind.Length;
        var (third, others) = (node.level.TimeForThreeStar * words, node.level.TimeForTwoStar * words);
        StarLevel = new StarLevel(node, new StarCountdown(third, others, others), GameResults);
        Verifier.InitializeVerifier(board, GameFinished);
        FillQueues(board);
    }

    public override WordsearchWordsVerifier Verifier { get; } = new();

    public override StarLevel StarLevel { get; }

    public override bool HasHints => StarLevel.Level.hintsAvailable;

    public override string GetName() => "Classic Wordsearch";

    public override string GetCurrentCategory() => board.GetCategoryName();

    public override Coordinates[] GetWordCoordinates(string word) => board.GetWordCoordinates(word);

    public override void Start()
    {
        GameVariables.InputBlocked = true;
        StarLevel.Begin(GameMode.SagaModeClassic);
        StarLevel.Prepare();
        BoardGrid.Instance.SetGrid(board.gridSize);
        BoardGrid.Instance.FillGrid(RealStart);
    }

    /// <summary>Gives the level its full time: when the letters are there, and when a lost one is played on.</summary>
    public void RealStart() => StarLevel.BeginCountdown(TimeUpdated);

    public void TimeUpdated(float secondsLeft)
    {
        if (GameManager.IsPlaying) StarLevel.Stars.TimeUpdated(secondsLeft);
    }

    public override void Terminate() => StarLevel.Quit();

    /// <summary>All words are found.</summary>
    public void GameFinished()
    {
        Timer.StopTimer();
        GameVariables.InputBlocked = true;
        EndGame();
    }

    /// <summary>Saves the win and ends the round.</summary>
    public void EndGame()
    {
        StarLevel.Win();
        Finish(StarLevel.WinningScore);
    }
}
