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
        Verifier.InitializeVerifier(board.wordsToFind, Win);
        FillQueues(board.cells);
    }

    public override WordsVerifier Verifier { get; } = new();

    public override StarLevel StarLevel { get; }

    public override bool HasHints => StarLevel.Level.hintsAvailable;

    public override string GetName() => "Classic Wordsearch";

    public override string GetCurrentCategory() => board.GetCategoryName();

    public override Coordinates[] GetWordCoordinates(string word) => board.GetWordCoordinates(word);

    public override void Start()
    {
        GameVariables.InputBlocked = true;
        StarLevel.Begin(GameMode.SagaModeClassic);
        BoardGrid.Instance.SetGrid(board.gridSize);
        BoardGrid.Instance.FillGrid(StarLevel.BeginCountdown);
    }

    public override void Terminate() => StarLevel.Quit();

    private void Win()
    {
        StarLevel.Win();
        OnScenarioFinished();
    }
}
