using Trelvane;
using Trelvane.Audio;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>Starts, pauses and ends every round, and scores every word.</summary>
public sealed class GameManager : FrameBehaviour
{
    private const float SwitchDelay = 0.1f;
    private const string GameKey = "game", MenuKey = "menu";

    private readonly Endings untilRoundShows = new();
    private Action? deferredStart;
    private ICoreAudioSource? starBlink;

    /// <summary>Whose word was found, and which.</summary>
    public static ISignal<Action<PlayerStatus, string>> WordFound => Now.WordFound;

    public static ISignal<Action> WordLost => Now.WordLost;

    /// <summary>A new round is asked for; its scenario is not made yet.</summary>
    public static ISignal<Action> GameStarted => Now.GameStarted;

    /// <summary>The scenario has become the current one, and is about to lay out its board.</summary>
    public static ISignal<Action<IScenario>> RoundBegan => Now.RoundBegan;

    /// <summary>The round stands still, by a pause or because its time is out.</summary>
    public static ISignal<Action> RoundPaused => Now.RoundPaused;

    public static ISignal<Action> RoundResumed => Now.RoundResumed;

    /// <summary>The round is won, and its rewards are saved.</summary>
    public static ISignal<Action<IScenario>> RoundWon => Now.RoundWon;

    /// <summary>The round is lost for good, or waits as <see cref="GameStatus.OutOfTime"/>.</summary>
    public static ISignal<Action<IScenario>> RoundLost => Now.RoundLost;

    public static ISignal<Action<RageQuit>> GameFinished => Now.GameFinished;

    /// <summary>A round was played to its end.</summary>
    public event Action? AllWordsFound;

    /// <summary>The one game manager, which lives as long as the program.</summary>
    public static GameManager Instance =>
        Seat<GameManager>.Taken ?? throw new InvalidOperationException("No item has the GameManager yet.");

    /// <summary>Whether a round is running and not paused.</summary>
    public static bool IsPlaying => Seat<GameManager>.Taken is { currentStatus: GameStatus.Playing };

    /// <summary>Whether a round is running and nobody holds its input.</summary>
    public static bool TakesInput => IsPlaying && !GameVariables.InputBlocked;

    /// <summary>The round's delayed steps and routines: a pause holds them, and its end ends them.</summary>
    public static RoutineGroup Steps => Now.Steps;

    /// <summary>Subscriptions, holds and sounds that end with the round.</summary>
    public static Endings UntilRoundEnds => Now.UntilRoundEnds;

    /// <summary>The scenario of the current round; after its end, that of the last one.</summary>
    public IScenario? currentScenario { get; private set; }

    public IScenarioArgs? currentArgs { get; private set; }

    public GameMode? currentMode { get; private set; }

    public GameStatus currentStatus { get; private set; } = GameStatus.Finished;

    /// <summary>No round is open, and none is asked for.</summary>
    public bool IsBetweenRounds => currentStatus == GameStatus.Finished && deferredStart is null;

    /// <summary>Another player does not wait.</summary>
    public bool CanPause => currentScenario?.currentMultiplayerMode != MultiplayerMode.RealTime;

    public MainMode mainMode => currentMode switch
    {
        GameMode.SagaModeClassic or GameMode.SagaModeTimeChallenge or GameMode.SagaModeBoss => MainMode.Saga,
        _ => currentScenario?.currentMultiplayerMode switch
        {
            MultiplayerMode.RealTime or MultiplayerMode.AI => MainMode.Multiplayer,
            MultiplayerMode.Preview => MainMode.Preview,
            _ => MainMode.Endless,
        },
    };

    private static State Now => Stage.Current.Own<State>();

    private static bool IsInGameState =>
        !Core.States.IsSwitchingState && Core.States.CurrentState?.Identifier == GameKey;

    /// <summary>Begins a round. Outside the game state that state is entered first.</summary>
    /// <param name="finished">What the end of a card's preview leads to; other rounds show their results.</param>
    public void StartGame(GameMode mode, IScenarioArgs args, Action? finished = null)
    {
        deferredStart = () => Begin(mode, args, finished);
        if (IsInGameState) RunDeferredStart();
        else
        {
            // A window that the player opened now would lie over the round.
            untilRoundShows.Add(Stage.Current.Input.TakeAll(Item));
            Core.FrameBehaviourHost.InvokeAfterRealtime(() => EnterState(GameKey), SwitchDelay);
        }
    }

    /// <summary>Plays the endless round again, by the same scheme and on another board.</summary>
    public void RestartEndlessGame()
    {
        if (currentArgs is EndlessArgs { scheme: { } scheme })
            StartGame(GameMode.Endless, new EndlessArgs(EndlessMode.TwoClocks, scheme));
        else Exceptions.Throw(new InvalidOperationException("The last round was no endless one."));
    }

    /// <summary>The pause of a question to the player; every other cause uses <see cref="HoldPause"/>.</summary>
    public void PauseGame() => Now.AskedPause.IsHolding |= currentStatus is GameStatus.Playing or GameStatus.Paused;

    public void ResumeGame() => Now.AskedPause.IsHolding = false;

    /// <summary>Pauses a running round. It goes on when the last cause of its pause has ended.</summary>
    public static IDisposable HoldPause() => Now.Pauses.Hold();

    /// <summary>Loses the round but keeps its board, in case the player buys more time.</summary>
    public void RunOutOfTime()
    {
        if (currentStatus != GameStatus.Playing || currentScenario is not { } scenario) return;
        Timer.StopTimer();
        Halt(GameStatus.OutOfTime);
        Now.RoundLost.Listeners?.Invoke(scenario);
    }

    /// <summary>Goes on with a round that was out of time.</summary>
    public void ContinueGame()
    {
        if (currentStatus == GameStatus.OutOfTime) GoOn();
    }

    /// <summary>Ends the round; when somebody left it, the menu follows.</summary>
    public void StopGame(RageQuit reason)
    {
        if (currentStatus == GameStatus.Finished) return;
        currentStatus = GameStatus.Finished;
        Now.AskedPause.IsHolding = false;
        PlayStarBlink(false);
        Timer.StopTimer();
        Steps.Dispose();
        UntilRoundEnds.EndAll();
        Now.GameFinished.Listeners?.Invoke(reason);
        if (reason != RageQuit.None) currentScenario?.Terminate();
        Core.Data.SaveAll();
        if (reason != RageQuit.None) EnterState(MenuKey);
    }

    /// <summary>False in a pause, between two words, and for a word that is decided: each gets one verdict.</summary>
    public bool CanScore(string word) =>
        currentStatus == GameStatus.Playing && currentScenario?.CanBeFound(word) == true;

    /// <summary>Scores a word for the player.</summary>
    /// <param name="line">Where the player found it; otherwise it is scored where it was hidden.</param>
    public void WordFoundByPlayer(string word, Coordinates[]? line = null)
    {
        if (!CanScore(word) || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFound++;
        Now.WordFound.Listeners?.Invoke(PlayerStatus.Player, word);
        GameVariables.DisableTileEnteringForAWhile();
        GameStatistics.AddWordFound();
        Vibrations.Vibrate(HapticTypes.Success);
        BoardGrid.Instance.ScoreTilesManually(line ?? scenario.GetWordCoordinates(word), ScoredStatus.Player);
        scenario.Verifier.EliminateWord(word);
        scenario.WordScored();
    }

    /// <param name="wordID">The word's place among those of the board.</param>
    public void WordFoundByOpponent(int wordID)
    {
        if (currentScenario?.Verifier.GetWord(wordID) is { } word) WordFoundByOpponent(word);
    }

    public void WordFoundByOpponent(string word)
    {
        if (!CanScore(word) || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFoundEnemy = (scenario.GameResults.wordsFoundEnemy ?? 0) + 1;
        if (!CardsManager.isGuardianAngelActive) GameVariables.CurrentOpponentScore++;
        BoardGrid.Instance.ScoreTilesManually(scenario.GetWordCoordinates(word), ScoredStatus.Opponent);
        scenario.Verifier.EliminateWord(word);
        scenario.WordLost();
        Now.WordFound.Listeners?.Invoke(PlayerStatus.Opponent, word);
    }

    /// <summary>Starts or stops the warning sound for a star, or a clock, that is about to run out.</summary>
    public void PlayStarBlink(bool enabled)
    {
        if (enabled && starBlink is not { IsPlaying: true }) starBlink = Core.Audio.Play("StarBlink");
        if (enabled) return;
        starBlink?.Stop();
        starBlink = null;
    }

    public void OnWordLost()
    {
        Vibrations.Vibrate(HapticTypes.Warning);
        Now.WordLost.Listeners?.Invoke();
    }

    /// <summary>Begins the round that waits for the game state.</summary>
    internal void RunDeferredStart()
    {
        var start = deferredStart;
        deferredStart = null;   // a later way into the state must not play the old round again
        untilRoundShows.EndAll();
        start?.Invoke();
    }

    /// <summary>Makes a scenario the current one and starts it.</summary>
    internal void Play(IScenario scenario, Action? finished = null)
    {
        (currentScenario, currentStatus) = (scenario, GameStatus.Playing);
        Now.Steps = new RoutineGroup();
        CardsManager.BeginRound();
        scenario.Finished += finished ?? (() => EndPlayed(scenario));
        Now.RoundBegan.Listeners?.Invoke(scenario);
        scenario.Start();
    }

    protected override void OnCreated()
    {
        if (Seat<GameManager>.Taken is not null)
        {
            Item.Destroy();
            return;
        }
        Seat<GameManager>.Taken = this;
        Now.Pauses.Locked += BeginPause;
        Now.Pauses.Unlocked += EndPause;
    }

    protected override void OnLateFrame()
    {
        if (currentStatus != GameStatus.Playing) return;
        Timer.Advance(GameTime.Delta);
        if (currentScenario is { } scenario) scenario.GameResults.levelDuration = Timer.timeTracked;
    }

    private static IScenario MakeScenario(GameMode mode, IScenarioArgs args) => (mode, args) switch
    {
        (GameMode.SagaModeClassic, ClassicArgs level) => new Classic(level),
        (GameMode.SagaModeTimeChallenge, TimeChallengeEndlessArgs challenge) => new TimeChallengeEndless(challenge),
        (GameMode.SagaModeBoss, ClassicArgs fight) when StoryPathConfig.Instance.GetLevel(fight.levelID) is { } level =>
            new BossFightEndless(level),
        (GameMode.Endless, EndlessArgs { mode: EndlessMode.TwoClocks } endless) => new TwoClocksEndless(endless),
        (GameMode.Endless, EndlessArgs { mode: EndlessMode.Multiplayer, multiplayerMode: MultiplayerMode.AI } duel) =>
            new ComputerDuel(duel),
        (GameMode.Endless, EndlessArgs { multiplayerMode: MultiplayerMode.RealTime } duel) => new RealtimeDuel(duel),
        (GameMode.CardEffectPreview, CardEffectPeviewEndlessArgs preview) => new CardEffectPreviewEndless(preview),
        _ => throw new ArgumentException($"There are no rules for a round {mode} with {args}."),
    };

    // A switch that is under way refuses others.
    private void EnterState(string state)
    {
        if (Core.States.IsSwitchingState)
            Core.FrameBehaviourHost.InvokeAfterRealtime(() => EnterState(state), SwitchDelay);
        else if (Core.States.CurrentState?.Identifier != state) Core.States.SwitchState(state);
        else if (state == GameKey) RunDeferredStart();   // it was asked for while that state was being entered
    }

    private void Begin(GameMode mode, IScenarioArgs args, Action? finished)
    {
        StopGame(RageQuit.None);   // a lost round that is played again
        Now.GameStarted.Listeners?.Invoke();
        BoardGrid.Instance.EmptyGrid();
        (currentMode, currentArgs) = (mode, args);
        GameVariables.ResetVariables();
        Timer.StartTrackingTimer();
        Play(MakeScenario(mode, args), mode == GameMode.CardEffectPreview ? finished : null);
    }

    private void BeginPause()
    {
        if (currentStatus == GameStatus.Playing && CanPause) Halt(GameStatus.Paused);
    }

    private void EndPause()
    {
        if (currentStatus == GameStatus.Paused) GoOn();
    }

    private void Halt(GameStatus status)
    {
        (currentStatus, Steps.IsHeld) = (status, true);
        starBlink?.Pause();
        Now.RoundPaused.Listeners?.Invoke();
    }

    private void GoOn()
    {
        (currentStatus, Steps.IsHeld) = (GameStatus.Playing, false);
        starBlink?.Resume();
        Now.RoundResumed.Listeners?.Invoke();
    }

    private void EndPlayed(IScenario scenario)
    {
        StopGame(RageQuit.None);
        AllWordsFound?.Invoke();
        var verdict = scenario.GameResults.result == DefinedStrings.winResult ? Now.RoundWon : Now.RoundLost;
        verdict.Listeners?.Invoke(scenario);
    }

    private sealed class State
    {
        public readonly Signal<Action<PlayerStatus, string>> WordFound = new();
        public readonly Signal<Action> WordLost = new(), GameStarted = new(), RoundPaused = new(), RoundResumed = new();
        public readonly Signal<Action<IScenario>> RoundBegan = new(), RoundWon = new(), RoundLost = new();
        public readonly Signal<Action<RageQuit>> GameFinished = new();
        public readonly Endings UntilRoundEnds = new();
        public readonly Semaphore Pauses = new();
        public RoutineGroup Steps = new();

        public Holder AskedPause => field ??= new Holder(Pauses);
    }
}
