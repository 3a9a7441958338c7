using Trelvane;

namespace Wordtug.Play;

/// <summary>What all scenarios share: the letters that fall into the columns, and looking words up on the board.</summary>
public abstract class Scenario<T> : IScenario where T : class, IScenarioArgs
{
    private Queue<GridCell?>[] columnQueues = [];

    public MultiplayerMode? currentMultiplayerMode { get; set; }

    public abstract WordsVerifier Verifier { get; }

    public GameResults GameResults { get; protected set; } = new();

    public virtual string? GetName() => null;

    public void Start(Action<int?> finished, IScenarioArgs? args) => Start(finished, args as T);

    public abstract void Start(Action<int?> finished, T? args);

    public virtual void Terminate() { }

    public virtual void WordScored() => Core.Audio.Play("playerFoundWord");

    public virtual void WordLost() => Core.Audio.Play("opponentFoundWord");

    public virtual string[] GetCurrentWordsToFind() => Verifier.currentWordsearch?.wordsToFind ?? [];

    public virtual int GetCurrentWordsToFindCount() => GetCurrentWordsToFind().Length;

    public virtual string? GetCurrentCategory() => Verifier.currentWordsearch?.GetCategoryName();

    public string? GetWord(int wordId) => Verifier.currentWordsearch?.GetWord(wordId);

    public virtual int GetWordID(string word) => Verifier.currentWordsearch?.GetWordID(word) ?? -1;

    public virtual Coordinates[] GetWordCoordinates(int wordId) =>
        Verifier.currentWordsearch?.GetWordCoordinates(wordId) ?? [];

    public Coordinates[] GetWordCoordinates(string word) => GetWordCoordinates(GetWordID(word));

    public WordSetting GetWordSetting(string word) => WordsearchUtil.GetWordSetting(GetWordCoordinates(word));

    public GridCell? RefillGridCell(int column)
    {
        if (column >= columnQueues.Length || !columnQueues[column].TryDequeue(out var cell)) return null;
        return cell ?? new GridCell(WordsearchUtil.GetRandomLetter(), isFiller: true);
    }

    /// <summary>Lines the board's letters up over their columns, the lowest first.</summary>
    protected void FillQueues(Wordsearch board)
    {
        columnQueues = new Queue<GridCell?>[board.gridSize];
        for (var x = 0; x < board.gridSize; x++)
        {
            columnQueues[x] = new Queue<GridCell?>(board.gridSize);
            for (var y = board.gridSize - 1; y >= 0; y--)
                columnQueues[x].Enqueue(board.cells[x, y]);
        }
    }
}
