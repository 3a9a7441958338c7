using Trelvane;

namespace Wordtug.Play;

/// <summary>What all scenarios share: the letters that fall into the columns, and the sounds of words.</summary>
public abstract class Scenario<T>(T args) : IScenario where T : IScenarioArgs
{
    private Queue<GridCell?>[] columnQueues = [];

    public event Action? Finished;

    public virtual MultiplayerMode? currentMultiplayerMode => null;

    public virtual StarLevel? StarLevel => null;

    public GameResults GameResults { get; } = new();

    public abstract WordsVerifier Verifier { get; }

    protected T Args => args;

    public virtual string GetName() => "";

    public abstract void Start();

    public virtual void Terminate() { }

    public virtual IReadOnlyList<string> GetCurrentWordsToFind() => Verifier.WordsToFindRemaining;

    public abstract string GetCurrentCategory();

    public abstract Coordinates[] GetWordCoordinates(string word);

    /// <summary>On which kind of line a hidden word lies.</summary>
    public WordSetting GetWordSetting(string word) => WordsearchUtil.GetWordSetting(GetWordCoordinates(word));

    public virtual void WordScored() => Core.Audio.Play("playerFoundWord");

    public virtual void WordLost() => Core.Audio.Play("opponentFoundWord");

    public GridCell? RefillGridCell(int column)
    {
        if (column >= columnQueues.Length || !columnQueues[column].TryDequeue(out var cell)) return null;
        return cell ?? new GridCell(WordsearchUtil.GetRandomLetter(), isFiller: true);
    }

    /// <summary>Queues the letters of a board for their columns, the lowest first.</summary>
    protected void FillQueues(GridCell?[,] cells)
    {
        columnQueues = new Queue<GridCell?>[cells.GetLength(0)];
        for (var x = 0; x < columnQueues.Length; x++)
        {
            columnQueues[x] = new Queue<GridCell?>();
            for (var y = cells.GetLength(1) - 1; y >= 0; y--)
                columnQueues[x].Enqueue(cells[x, y]);
        }
    }

    protected void Finish() => Finished?.Invoke();
}
