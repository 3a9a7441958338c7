using Trelvane;

namespace Wordtug.Play;

/// <summary>What all scenarios share: the letters that fall into the columns, and the sounds of words.</summary>
public abstract class Scenario<T>(T args) : IScenario where T : IScenarioArgs
{
    private const float EndingSeconds = 1.5f;

    private Queue<GridCell?>[] columnQueues = [];
    private Action<int?>? scenarioFinished;

    /// <summary>The round is decided; nothing that is found from now on counts.</summary>
    public event Action? Finished;

    public MultiplayerMode? currentMultiplayerMode { get; set; }

    public virtual StarLevel? StarLevel => null;

    public virtual bool HasHints => false;

    public bool IsEnding { get; private set; }

    public GameResults GameResults { get; } = new();

    public abstract WordsVerifier Verifier { get; }

    protected T Args => args;

    public virtual string GetName() => "";

    public void Start(Action<int?> finished)
    {
        scenarioFinished = finished;
        Start();
    }

    public abstract void Start();

    public virtual void Terminate() { }

    public virtual IReadOnlyList<string> GetCurrentWordsToFind() => Verifier.WordsToFindRemaining;

    public virtual int GetCurrentWordsToFindCount() => Verifier.WordsToFindRemaining.Count;

    public virtual bool CanBeFound(string word) => Verifier.WordsToFindRemaining.Contains(word);

    public abstract string? GetCurrentCategory();

    public abstract Coordinates[] GetWordCoordinates(string word);

    public virtual Coordinates[] GetWordCoordinates(int wordID) =>
        GetWord(wordID) is { } word ? GetWordCoordinates(word) : [];

    public string? GetWord(int wordID) => Verifier.GetWord(wordID);

    public virtual int GetWordID(string word) => Verifier.GetWordID(word);

    /// <summary>On which kind of line a hidden word lies.</summary>
    public WordSetting GetWordSetting(string word) => WordsearchUtil.GetWordSetting(GetWordCoordinates(word));

    public virtual void WordScored() => Core.Audio.Play("playerFoundWord");

    public virtual void WordLost() => Core.Audio.Play("opponentFoundWord");

    public GridCell? RefillGridCell(int column) =>
        column < columnQueues.Length && columnQueues[column].TryDequeue(out var cell) ? cell : null;

    public void FillQueues(Wordsearch board) => FillQueues(board.cells);

    /// <summary>Queues the lowest square of a board for the columns, the lowest row first.</summary>
    protected void FillQueues(GridCell?[,] cells)
    {
        var (size, rows) = (cells.GetLength(0), cells.GetLength(1));
        columnQueues = [.. Enumerable.Range(0, size).Select(_ => new Queue<GridCell?>())];
        for (var y = rows - 1; y >= rows - size; y--)
            AppendRow(cells, y);
    }

    /// <summary>Fills the gaps of a row of the board, and queues it after those that wait already.</summary>
    protected void AppendRow(GridCell?[,] cells, int y)
    {
        Fillers.Fill(cells, y, rows: 1);
        for (var x = 0; x < columnQueues.Length; x++)
            columnQueues[x].Enqueue(cells[x, y]);
    }

    protected void Finish(int? score = null)
    {
        scenarioFinished?.Invoke(score);
        Finished?.Invoke();
    }

    /// <summary>Finishes when the last word has been enjoyed. The round cannot be paused or left meanwhile.</summary>
    protected void FinishLater(int? score)
    {
        IsEnding = true;
        GameManager.Steps.After(Wait.RealSeconds(EndingSeconds), () => Finish(score));
    }
}
