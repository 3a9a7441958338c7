using Trelvane;
using Trelvane.Audio;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Starts, pauses and ends every round, and scores every word.</summary>
public sealed partial class GameManager : FrameBehaviour
{
    private const float SwitchDelay = 0.1f;
    private const string GameKey = "game", MenuKey = "menu";

    private readonly Endings untilRoundShows = new();
    private Action? realStartGameAction;
    private ICoreAudioSource? starBlink;
    private GameMode? lastMode;
    private bool isStopping;

    /// <summary>A new round is asked for; its scenario is not made yet.</summary>
    public static ISignal<Action> GameStarted => Now.GameStarted;

    /// <summary>The scenario has become the current one, and is about to lay out its board.</summary>
    public static ISignal<Action<IScenario>> RoundBegan => Now.RoundBegan;

    /// <summary>The round is won, and its rewards are saved.</summary>
    public static ISignal<Action<IScenario>> RoundWon => Now.RoundWon;

    /// <summary>The round is lost for good, or waits as <see cref="GameStatus.OutOfTime"/>.</summary>
    public static ISignal<Action<IScenario>> RoundLost => Now.RoundLost;

    /// <summary>The round is about to be stopped; its status, clocks and cards are still as they were.</summary>
    public static ISignal<Action<RageQuit>> GameFinished => Now.GameFinished;

    /// <summary>A round was played to its end.</summary>
    public event Action? AllWordsFound;

    /// <summary>The one game manager, which lives as long as the program.</summary>
    public static GameManager Instance =>
        Seat<GameManager>.Taken ?? throw new InvalidOperationException("No item has the GameManager yet.");

    /// <summary>Whether a round is running, and neither paused nor decided.</summary>
    public static bool IsPlaying =>
        Seat<GameManager>.Taken is { currentStatus: GameStatus.Playing, currentScenario: not { IsEnding: true } };

    /// <summary>Whether a round is running and nobody holds its input.</summary>
    public static bool TakesInput => IsPlaying && !GameVariables.InputBlocked;

    /// <summary>The round's delayed steps and routines: a pause holds them, and its end ends them.</summary>
    public static RoutineGroup Steps => Now.Steps;

    /// <summary>Subscriptions, holds and sounds that end with the round.</summary>
    public static Endings UntilRoundEnds => Now.UntilRoundEnds;

    /// <summary>The scenario of the current round; after its end, that of the last one.</summary>
    public IScenario? currentScenario { get; private set; }

    public IScenarioArgs? currentArgs { get; private set; }

    /// <summary>Those of the round that was started last.</summary>
    public IScenarioArgs? lastArgs { get; private set; }

    public GameMode? currentMode { get; private set; }

    public GameStatus currentStatus { get; private set; } = GameStatus.Finished;

    /// <summary>No round is open, and none is asked for.</summary>
    public bool IsBetweenRounds => currentStatus == GameStatus.Finished && realStartGameAction is null;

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
    /// <param name="args">None plays the last round of single words again, on a new board.</param>
    /// <param name="finished">What the end of a card's preview leads to; other rounds show their results.</param>
    public void StartGame(GameMode mode, IScenarioArgs? args, Action? finished = null)
    {
        realStartGameAction = () => Begin(mode, args ?? LastArgsWithNewBoard(), finished);
        if (IsInGameState) RunDeferredStart();
        else
        {
            currentMode = mode;
            // A window that the player opened now would lie over the round.
            untilRoundShows.Add(Stage.Current.Input.TakeAll(Item));
            Core.FrameBehaviourHost.InvokeAfterRealtime(() => EnterState(GameKey), SwitchDelay);
        }
    }

    /// <summary>Plays the endless round again, by the same scheme and on another board.</summary>
    public void RestartEndlessGame()
    {
        if (currentArgs is EndlessArgs { scheme: { } scheme })
            StartGame(GameMode.Endless, new EndlessArgs(Endless.Mode.TwoClocks, scheme));
        else Exceptions.Throw(new InvalidOperationException("The last round was no endless one."));
    }

    /// <summary>Ends the round; when somebody left it, the menu follows.</summary>
    public void StopGame(RageQuit reason)
    {
        if (currentStatus == GameStatus.Finished || isStopping) return;
        isStopping = true;   // a listener may stop the round too
        Guard.Each(Now.GameFinished.Listeners, listener => listener(reason));
        var wasOutOfTime = currentStatus == GameStatus.OutOfTime;
        (currentStatus, isStopping) = (GameStatus.Finished, false);
        Now.AskedPause.IsHolding = Timer.isPaused = false;
        PlayStarBlink(false);
        Timer.StopTimer();
        Steps.Dispose();
        UntilRoundEnds.EndAll();
        if (wasOutOfTime) currentScenario?.StarLevel?.GiveUp();
        else if (reason != RageQuit.None) currentScenario?.Terminate();
        Core.Data.SaveAll();
        if (reason != RageQuit.None) EnterState(MenuKey);
    }

    /// <summary>Ends a round that was played to its end. Its results tell how it went, not the score.</summary>
    public void GameFinishedWithScore(int? score)
    {
        if (currentStatus == GameStatus.Finished || currentScenario is not { } scenario) return;
        StopGame(RageQuit.None);
        AllWordsFound?.Invoke();
        BoardGrid.Instance.OnSelectingFinished();
        var verdict = scenario.GameResults.result == DefinedStrings.winResult ? Now.RoundWon : Now.RoundLost;
        verdict.Listeners?.Invoke(scenario);
    }

    /// <summary>Does nothing: a card's preview has no result to show.</summary>
    public void PreviewFinished() { }

    /// <summary>Starts or stops the warning sound for a star, or a clock, that is about to run out.</summary>
    public void PlayStarBlink(bool enabled)
    {
        if (enabled && starBlink is not { IsPlaying: true }) starBlink = Core.Audio.Play("StarBlink");
        if (enabled) return;
        starBlink?.Stop();
        starBlink = null;
    }

    /// <summary>Begins the round that waits for the game state.</summary>
    internal void RunDeferredStart()
    {
        var start = realStartGameAction;
        realStartGameAction = null;   // a later way into the state must not play the old round again
        untilRoundShows.EndAll();
        start?.Invoke();
    }

    /// <summary>Makes a scenario the current one and starts it.</summary>
    internal void Play(IScenario scenario, Action? finished = null)
    {
        (currentScenario, currentStatus) = (scenario, GameStatus.Playing);
        Now.Steps = new RoutineGroup();
        CardsManager.BeginRound();
        // A duel with another player can still fall through.
        if (scenario is not RealtimeDuel) UnlockModeModule.Instance.EndTrial(mainMode);
        Now.RoundBegan.Listeners?.Invoke(scenario);
        if (scenario is CardEffectPreviewEndless preview) preview.StartPreview(finished ?? PreviewFinished);
        else scenario.Start(GameFinishedWithScore);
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
        ClockSounds.FollowClocks();
        if (!IsPlaying) return;
        Timer.Advance(GameTime.Delta);
        if (currentScenario is { } scenario) scenario.GameResults.levelDuration = Timer.timeTracked;
    }

    private static IScenario MakeScenario(GameMode mode, IScenarioArgs args) => (mode, args) switch
    {
        (GameMode.SagaModeClassic, ClassicArgs level) => new Classic(level),
        (GameMode.SagaModeTimeChallenge, TimeChallengeEndlessArgs challenge) => new TimeChallengeEndless(challenge),
        (GameMode.SagaModeBoss, ClassicArgs fight) when StoryPathConfig.Instance.GetLevel(fight.levelID) is { } level =>
            new BossFightEndless(level),
        (GameMode.Endless, EndlessArgs { mode: Endless.Mode.TwoClocks } endless) => new TwoClocksEndless(endless),
        (GameMode.Endless, EndlessArgs { mode: Endless.Mode.Multiplayer, multiplayerMode: MultiplayerMode.AI } duel) =>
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

    private EndlessArgs LastArgsWithNewBoard()
    {
        if (lastArgs is EndlessArgs last && currentScenario is Endless { currentEndlessWordsearch: var board })
            return last with { wordsearch = new EndlessWordsearch(board.wordsTheme, board.gridSize) };
        EngineLog.Error("ARGS IS NULL!");
        return new EndlessArgs(Endless.Mode.TwoClocks, new EndlessScheme());
    }

    private void Begin(GameMode mode, IScenarioArgs args, Action? finished)
    {
        // The rules of a level are none for an endless round, so asking for them repeats the last round.
        if (mode == GameMode.Endless && args is EndlessArgs { mode: Endless.Mode.OneClock or Endless.Mode.BossFight })
            (mode, args) = (lastMode ?? mode, lastArgs ?? args);
        StopGame(RageQuit.None);   // a lost round that is played again
        Now.GameStarted.Listeners?.Invoke();
        BoardGrid.Instance.EmptyGrid();
        (currentMode, currentArgs) = (lastMode, lastArgs) = (mode, args);
        GameVariables.ResetVariables();
        Timer.StartTrackingTimer();
        Play(MakeScenario(mode, args), finished);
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
