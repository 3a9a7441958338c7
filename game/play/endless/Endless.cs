using ExponeaEvents;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// A round of one word at a time: the word is found or lost, the board sinks by a row, and the next one is asked for.
/// A variant says what a found and a lost word mean, and then calls <see cref="RemoveLine"/> or
/// <see cref="PlayEndGameEffects"/>.
/// </summary>
public abstract partial class Endless : Scenario<EndlessArgs>
{
    // The window has its first frames to itself.
    private const float StartSeconds = 0.1f;

    private EndlessWordsVerifier? verifier;
    private Phase phase;

    protected Endless(EndlessArgs args) : base(args)
    {
        currentMultiplayerMode = args.multiplayerMode;
        currentEndlessWordsearch = args.wordsearch ?? args.MakeBoard();
    }

    /// <summary>The letters rest, and the word can be found.</summary>
    public event Action<WordInfo>? SearchBegan;

    /// <summary>The word was found or lost, and can be found no more.</summary>
    public event Action? WordDecided;

    /// <summary>Which rules a round of one word at a time follows.</summary>
    public enum Mode
    {
        TwoClocks = 0,
        OneClock = 1,
        Multiplayer = 2,
        BossFight = 3,
    }

    private enum Phase { Dealing, Searching, Changing, Decided }

    public Mode currentMode => Args.mode;

    public Level? currentLevel => Args.currentLevel;

    public Scheme? currentScheme => Args.scheme;

    public override EndlessWordsVerifier Verifier =>
        verifier ??= new(wordsQueue, coordinatesDictionary, RefreshWordList);

    /// <summary>The current word waits to be found: its letters rest, and it is not decided.</summary>
    public bool IsSearching => phase == Phase.Searching;

    /// <summary>The category of the word that is asked for; nothing when the scheme keeps it secret.</summary>
    public string CategoryName => currentScheme is { isCategoryVisible: false }
        ? "" : WordsBaseManager.GetCategoryName(CurrentWord.categoryID) ?? "";

    /// <summary>How much of each new word can be read.</summary>
    public CluesVisibility Clues => currentLevel?.CluesVisibility ?? currentScheme?.cluesVisibility ?? default;

    /// <summary>Seconds until one more letter of a hidden word is shown; 0 never does.</summary>
    public float TimeToNextLetter => currentLevel?.timeToNextLetter ?? currentScheme?.timeToNextLetter ?? 0;

    public override bool HasHints => currentLevel is { hintsAvailable: true };

    /// <summary>The next word that is lost ends the round.</summary>
    public bool isLastChanceModeEnabled { get; private set; }

    /// <summary>What a word of the opponent's is worth on the rope now.</summary>
    protected static PlayerStatus LostPoint =>
        CardsManager.isGuardianAngelActive ? PlayerStatus.NoneOpponentTry : PlayerStatus.Opponent;

    /// <summary>Whether analytics hears of the round.</summary>
    protected virtual bool IsReported => true;

    public override string GetName() => "Endless";

    /// <summary>There is always one more.</summary>
    public override int GetCurrentWordsToFindCount() => 2;

    /// <summary>There is no list, only one word: <see cref="CurrentWord"/>.</summary>
    public override IReadOnlyList<string> GetCurrentWordsToFind() => ["word"];

    public override string? GetCurrentCategory() => null;

    public override Coordinates[] GetWordCoordinates(string word) => coordinatesDictionary[word];

    /// <summary>Only one word is asked for at a time, so every number means that one.</summary>
    public override Coordinates[] GetWordCoordinates(int wordID) => GetWordCoordinates(CurrentWord.word);

    public override int GetWordID(string word) => 0;

    public override bool CanBeFound(string word) => IsSearching && word == CurrentWord.word;

    public override void Start()
    {
        Enter(Phase.Dealing);
        ResetVariables();
        GameManager.UntilRoundEnds.Add(() => Enter(Phase.Decided));
        GameManager.UntilRoundEnds.Add(RandomLettersQueue.Clear);
        FillQueues(currentEndlessWordsearch);
        BoardGrid.Instance.SetGrid(currentEndlessWordsearch.gridSize);
        RefreshWordList();
        ConfirmStart();
    }

    public virtual void ResetVariables()
    {
        GameVariables.Chances = GameConstants.EndlessStartChances;
        GameVariables.CurrentScore = GameVariables.WordsFound = GameVariables.WordsInRow = 0;
    }

    /// <summary>Calls <see cref="RealStart"/> as soon as everybody is ready.</summary>
    public virtual void ConfirmStart() => GameManager.Steps.After(Wait.RealSeconds(StartSeconds), RealStart);

    /// <summary>Deals the letters.</summary>
    public void RealStart() => BoardGrid.Instance.FillGrid(OnDealt);

    /// <summary>The letters rest: opens the search. A variant starts its clocks here.</summary>
    public virtual void ResumeGameplay()
    {
        if (phase == Phase.Decided) return;
        if (CardsManager.shouldResetScoreMultipier) CardsManager.ResetScoreMultiplier();
        BoardGrid.Instance.MakeWordSearchedForEasierToSelect(Verifier.GetLastWordCoordinates());
        Enter(Phase.Searching);
        SearchBegan?.Invoke(CurrentWord);
    }

    /// <summary>Where the computer opponent reports its word.</summary>
    public void WordFoundByOpponent(string word) => GameManager.Instance.WordFoundByOpponent(word);

    public sealed override void WordScored()
    {
        if (!TryDecideWord()) return;
        base.WordScored();
        EnableLastChanceMode(false);
        GameVariables.WordsFound++;
        OnWordScored();
    }

    /// <summary>A variant sounds the loss; in a duel the rope does.</summary>
    public sealed override void WordLost()
    {
        if (!TryDecideWord()) return;
        GameManager.Instance.OnWordLost();
        OnWordLost();
    }

    public void EnableLastChanceMode(bool enabled) => isLastChanceModeEnabled = enabled;

    /// <summary>When the round's time is out, the word is lost as the last chance.</summary>
    public virtual void MasterTimeUpdated(float seconds)
    {
        if (seconds > 0) return;
        EnableLastChanceMode(true);
        WordLost();
    }

    /// <summary>Pulls the rope for the word that was just decided, and goes on to the next one or ends.</summary>
    /// <param name="multiplier">How many places it pulls, unless the cards on this side are to say that.</param>
    public void ScoreMultiplayerPoint(PlayerStatus status, int? multiplier = null)
    {
        if (TugOfWar.ScorePointAndCheckWinner(status, multiplier) is { } winner) Decide(winner == PlayerStatus.Player);
        else RemoveLine(isIndependent: HidesNextWord(status));
    }

    /// <summary>Closes the board and ends the round, once.</summary>
    public void PlayEndGameEffects(int? score, PlayerStatus? winner)
    {
        if (phase == Phase.Decided) return;
        Enter(Phase.Decided);
        EnableLastChanceMode(false);
        StopWordClocks();
        OnScenarioFinished(score, winner);
    }

    /// <summary>Tells whoever started the round. A variant first writes its results, which say if it is won.</summary>
    public virtual void OnScenarioFinished(int? score, PlayerStatus? winner) => Finish(score);

    public override void Terminate()
    {
        EnableLastChanceMode(false);
        Report(DefinedStrings.quitResult);
    }

    /// <summary>The first letters of the round rest.</summary>
    protected virtual void OnDealt() => ResumeGameplay();

    protected abstract void OnWordScored();

    protected abstract void OnWordLost();

    protected void PlayLossSound() => base.WordLost();

    /// <summary>Whether this side hides the word that follows such a point; otherwise the opponent sends it.</summary>
    protected virtual bool HidesNextWord(PlayerStatus point) => true;

    /// <summary>The rope is pulled to one of its ends.</summary>
    protected virtual void Decide(bool hasPlayerWon) =>
        PlayEndGameEffects(score: null, hasPlayerWon ? PlayerStatus.Player : PlayerStatus.Opponent);

    protected void Report(string result)
    {
        GameResults.result = result;
        if (IsReported) ExponeaWrapper.LogLevelEnd(GameResults);
    }

    private static void StopWordClocks()
    {
        Timer.PauseMasterTimer();
        Timer.StopSingleWordTimer();
        BoardGrid.Instance.boardShadow.FadeOutShadow();
    }

    private bool TryDecideWord()
    {
        if (!IsSearching) return false;
        Enter(Phase.Changing);
        BoardGrid.Instance.OnSelectingFinished();
        WordDecided?.Invoke();
        return true;
    }

    private void Enter(Phase next)
    {
        if (phase == Phase.Decided) return;
        phase = next;
        GameVariables.InputBlocked = next != Phase.Searching;
    }
}
