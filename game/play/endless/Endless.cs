using System.Collections;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// A round of one word at a time: the word is found or lost, the board sinks by a row, and the next one is asked for.
/// A variant says what a found and a lost word mean, and then calls <see cref="RemoveLine"/> or
/// <see cref="PlayEndGameEffects"/>.
/// </summary>
public abstract class Endless : Scenario<EndlessArgs>
{
    // The word that is decided stays on the board for so long.
    private const float LineSeconds = 1;

    private readonly Queue<WordInfo> wordsQueue = new();
    private Phase phase;

    protected Endless(EndlessArgs args) : base(args)
    {
        currentEndlessWordsearch = args.wordsearch ?? args.MakeBoard();
        Verifier = new EndlessWordsVerifier(wordsQueue, coordinatesDictionary);
        // The lowest square got its word last.
        foreach (var word in Enumerable.Reverse(currentEndlessWordsearch.wordsToFind))
            wordsQueue.Enqueue(word);
    }

    /// <summary>The next word can be read; its letters may still be falling.</summary>
    public event Action<WordInfo>? WordAsked;

    /// <summary>The letters rest, and the word can be found.</summary>
    public event Action<WordInfo>? SearchBegan;

    /// <summary>The word was found or lost, and can be found no more.</summary>
    public event Action? WordDecided;

    /// <summary>Nobody found the word; the board shows where it was.</summary>
    public event Action<WordInfo>? WordMissed;

    /// <summary>This side has hidden the next word.</summary>
    public event Action<EndlessWordsearchUpdate>? BoardUpdated;

    private enum Phase { Dealing, Searching, Changing, Decided }

    public EndlessMode currentMode => Args.mode;

    public Level? currentLevel => Args.currentLevel;

    public Scheme? currentScheme => Args.scheme;

    public override MultiplayerMode? currentMultiplayerMode => Args.multiplayerMode;

    public override EndlessWordsVerifier Verifier { get; }

    public EndlessWordsearch currentEndlessWordsearch { get; }

    public IReadOnlyDictionary<string, Coordinates[]> coordinatesDictionary =>
        currentEndlessWordsearch.coordinatesDictionary;

    /// <summary>The word that is asked for, until the next one is.</summary>
    public WordInfo CurrentWord => wordsQueue.Peek();

    /// <summary>The current word waits to be found: its letters rest, and it is not decided.</summary>
    public bool IsSearching => phase == Phase.Searching;

    /// <summary>How much of each new word can be read.</summary>
    public CluesVisibility Clues => currentLevel?.CluesVisibility ?? currentScheme?.cluesVisibility ?? default;

    /// <summary>Seconds until one more letter of a hidden word is shown; 0 never does.</summary>
    public float TimeToNextLetter => currentLevel?.timeToNextLetter ?? currentScheme?.timeToNextLetter ?? 0;

    public override bool HasHints => currentLevel is { hintsAvailable: true };

    /// <summary>The next word that is lost ends the round.</summary>
    public bool isLastChanceModeEnabled { get; private set; }

    /// <summary>The board may sink: the next word is hidden in it, on whichever side that was done.</summary>
    protected virtual bool IsNextWordReady => wordsQueue.Count > currentEndlessWordsearch.gridSize;

    public override string GetName() => "Endless";

    /// <summary>There is always one more.</summary>
    public override int GetCurrentWordsToFindCount() => 2;

    /// <summary>Nothing when the scheme keeps it secret.</summary>
    public override string GetCurrentCategory() => currentScheme is { isCategoryVisible: false }
        ? "" : WordsBaseManager.GetCategoryName(CurrentWord.categoryID) ?? "";

    public override Coordinates[] GetWordCoordinates(string word) => coordinatesDictionary[word];

    public override bool CanBeFound(string word) => IsSearching && word == CurrentWord.word;

    public override void Start()
    {
        Enter(Phase.Dealing);
        GameVariables.Chances = GameConstants.EndlessStartChances;
        GameVariables.WordsFound = GameVariables.WordsInRow = 0;
        GameManager.UntilRoundEnds.Add(() => Enter(Phase.Decided));
        GameManager.UntilRoundEnds.Add(RandomLettersQueue.Clear);
        FillQueues(currentEndlessWordsearch.cells);
        BoardGrid.Instance.SetGrid(currentEndlessWordsearch.gridSize);
        RefreshWordList();
        ConfirmStart();
    }

    /// <summary>Deals the letters.</summary>
    public void RealStart() => BoardGrid.Instance.FillGrid(ResumeGameplay);

    public sealed override void WordScored()
    {
        if (!TryDecideWord()) return;
        base.WordScored();
        EnableLastChanceMode(false);
        GameVariables.WordsFound++;
        OnWordScored();
    }

    public sealed override void WordLost()
    {
        if (!TryDecideWord()) return;
        base.WordLost();
        GameManager.Instance.OnWordLost();
        OnWordLost();
    }

    public void EnableLastChanceMode(bool enabled) => isLastChanceModeEnabled = enabled;

    /// <summary>Takes the next word from the other side of a duel.</summary>
    public void RefillQueues(EndlessWordsearchUpdate update)
    {
        currentEndlessWordsearch.Update(update);
        QueueUp(update.wordInfo);
    }

    /// <summary>Calls <see cref="RealStart"/> as soon as everybody is ready.</summary>
    protected virtual void ConfirmStart() => RealStart();

    /// <summary>The letters rest: opens the search. A variant starts its clocks here.</summary>
    protected virtual void ResumeGameplay()
    {
        BoardGrid.Instance.MakeWordSearchedForEasierToSelect(Verifier.GetLastWordCoordinates());
        Enter(Phase.Searching);
        SearchBegan?.Invoke(CurrentWord);
    }

    protected abstract void OnWordScored();

    protected abstract void OnWordLost();

    /// <summary>Goes on to the next word.</summary>
    /// <param name="isIndependent">This side hides it; otherwise the other side of a duel sends it.</param>
    protected void RemoveLine(bool isIndependent = true)
    {
        StopWordClocks();
        if (isIndependent) RefillQueues();
        GameManager.Steps.Start(StartNextRound());
    }

    /// <summary>Shows where the word that nobody found was hidden.</summary>
    protected void HighlightUnfoundWord()
    {
        BoardGrid.Instance.ScoreTilesManually(Verifier.GetLastWordCoordinates(), ScoredStatus.Opponent);
        WordMissed?.Invoke(CurrentWord);
    }

    /// <summary>Ends the round, which counts as won when its results say so.</summary>
    protected void PlayEndGameEffects()
    {
        StopWordClocks();
        OnScenarioFinished();
    }

    private static void StopWordClocks()
    {
        Timer.PauseMasterTimer();
        Timer.StopSingleWordTimer();
        BoardGrid.Instance.boardShadow.FadeOutShadow();
    }

    private void RefreshWordList() => WordAsked?.Invoke(CurrentWord);

    private bool TryDecideWord()
    {
        if (!IsSearching) return false;
        Enter(Phase.Changing);
        BoardGrid.Instance.OnSelectingFinished();
        WordDecided?.Invoke();
        return true;
    }

    private void RefillQueues()
    {
        var update = currentEndlessWordsearch.AddNewWordAtTop();
        QueueUp(update.wordInfo);
        BoardUpdated?.Invoke(update);
    }

    // No later word reaches down into the row above the visible square, so it is final now.
    private void QueueUp(WordInfo word)
    {
        AppendRow(currentEndlessWordsearch.cells, currentEndlessWordsearch.gridSize - 1);
        wordsQueue.Enqueue(word);
    }

    private IEnumerator StartNextRound()
    {
        yield return Wait.RealSeconds(LineSeconds);
        while (!IsNextWordReady) yield return null;
        var board = BoardGrid.Instance;
        for (var x = 0; x < currentEndlessWordsearch.gridSize; x++)
            board.tiles[x, currentEndlessWordsearch.gridSize - 1].Release();
        wordsQueue.Dequeue();
        board.gridSupplier.SupplyBoard(isStart: false, ResumeGameplay);
        RefreshWordList();
    }

    private void Enter(Phase next)
    {
        if (phase == Phase.Decided) return;
        phase = next;
        GameVariables.InputBlocked = next != Phase.Searching;
    }
}
