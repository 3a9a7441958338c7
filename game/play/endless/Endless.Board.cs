using System.Collections;

namespace Wordtug.Play;

// The words to come, and how the board sinks to the next one.
public abstract partial class Endless
{
    // The word that is decided stays on the board for so long.
    private const float LineSeconds = 1;

    // So often a duel looks whether the other side has sent the next word.
    private const float RetrySeconds = 0.2f;

    /// <summary>The word is to be shown, a new one or the same again; its letters may still be falling.</summary>
    public event Action<WordInfo>? WordAsked;

    /// <summary>Nobody found the word; the board shows where it was.</summary>
    public event Action<WordInfo>? WordMissed;

    /// <summary>This side has hidden the next word.</summary>
    public event Action<EndlessWordsearchUpdate>? BoardUpdated;

    public EndlessWordsearch currentEndlessWordsearch { get; private set; }

    /// <summary>The word that is asked for, and after it those that are hidden already.</summary>
    public Queue<WordInfo> wordsQueue { get; } = new();

    public IReadOnlyDictionary<string, Coordinates[]> coordinatesDictionary =>
        currentEndlessWordsearch.coordinatesDictionary;

    /// <summary>The word that is asked for, until the next one is.</summary>
    public WordInfo CurrentWord => wordsQueue.Peek();

    /// <summary>The board may sink: the next word is hidden in it, on whichever side that was done.</summary>
    protected virtual bool IsNextWordReady => wordsQueue.Count > currentEndlessWordsearch.gridSize;

    /// <summary>Queues the letters and the words of a board; none is a usual one.</summary>
    public void FillQueues(EndlessWordsearch? board)
    {
        UseBoard(board ?? new EndlessWordsearch());
        FillQueues(currentEndlessWordsearch.cells);
        wordsQueue.Clear();
        // The lowest square got its word last.
        foreach (var word in Enumerable.Reverse(currentEndlessWordsearch.wordsToFind))
            wordsQueue.Enqueue(word);
    }

    public void RefreshWordList() => WordAsked?.Invoke(CurrentWord);

    /// <summary>Shows where the word that nobody found was hidden.</summary>
    public void HighlightUnfoundWord()
    {
        BoardGrid.Instance.ScoreTilesManually(Verifier.GetLastWordCoordinates(), ScoredStatus.Opponent);
        WordMissed?.Invoke(CurrentWord);
    }

    /// <summary>Goes on to the next word.</summary>
    /// <param name="isIndependent">This side hides it; otherwise the other side of a duel sends it.</param>
    public void RemoveLine(bool isIndependent = true)
    {
        Enter(Phase.Changing);
        StopWordClocks();
        if (isIndependent) RefillQueues();
        GameManager.Steps.After(Wait.RealSeconds(LineSeconds), StartNextRound);
    }

    /// <summary>Hides one more word.</summary>
    public void RefillQueues()
    {
        var update = currentEndlessWordsearch.AddNewWordAtTop();
        RefillQueues(currentEndlessWordsearch, update.wordInfo);
        BoardUpdated?.Invoke(update);
    }

    /// <summary>Queues the word that was just hidden in a board, by this side or by the other one of a duel.</summary>
    public void RefillQueues(EndlessWordsearch board, WordInfo word)
    {
        UseBoard(board);
        // No later word reaches down into the row above the visible square, so it is final now.
        AppendRow(board.cells, board.gridSize - 1);
        wordsQueue.Enqueue(word);
    }

    /// <summary>Lets the board sink by a row as soon as the next word is hidden, and asks for it.</summary>
    public void StartNextRound()
    {
        if (phase != Phase.Decided) GameManager.Steps.Start(Sink());
    }

    private void UseBoard(EndlessWordsearch board)
    {
        if (board != currentEndlessWordsearch) (currentEndlessWordsearch, verifier) = (board, null);
    }

    private IEnumerator Sink()
    {
        while (!IsNextWordReady) yield return Wait.RealSeconds(RetrySeconds);
        var board = BoardGrid.Instance;
        for (var x = 0; x < currentEndlessWordsearch.gridSize; x++)
            board.tiles[x, currentEndlessWordsearch.gridSize - 1].Release();
        wordsQueue.Dequeue();
        board.gridSupplier.SupplyBoard(isStart: false, ResumeGameplay);
        RefreshWordList();
    }
}
