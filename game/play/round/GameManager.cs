using Trelvane;
using Trelvane.Audio;
using Wordtug.Screens;

namespace Wordtug.Play;

/// <summary>Starts, pauses and ends every round, and scores every word.</summary>
public sealed class GameManager : FrameBehaviour
{
    private const float SwitchDelay = 0.1f;
    private const string GameKey = "game", MenuKey = "menu";

    private static GameManager? instance;

    private Action? deferredStart;
    private ICoreAudioSource? starBlink;

    /// <summary>Whose word was found, and which.</summary>
    public static event Action<PlayerStatus, string>? WordFound;

    public static event Action? WordLost;
    public static event Action? GameStarted;
    public static event Action<RageQuit>? GameFinished;

    /// <summary>A round was played to its end.</summary>
    public event Action? AllWordsFound;

    /// <summary>The one that lives as long as the program.</summary>
    public static GameManager Instance =>
        instance ?? throw new InvalidOperationException("No item has the GameManager yet.");

    /// <summary>A round goes on, and nothing holds it.</summary>
    public static bool IsPlaying => instance.IsAlive() && instance.currentStatus == GameStatus.Playing;

    /// <summary>The rules of the round; after its end those of the last one.</summary>
    public IScenario? currentScenario { get; private set; }

    public IScenarioArgs? currentArgs { get; private set; }

    public GameMode? currentMode { get; private set; }

    public GameStatus currentStatus { get; private set; } = GameStatus.Finished;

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

    private static bool IsInGameState => !Core.States.IsSwitchingState && Core.States.CurrentState is GameState;

    /// <summary>Begins a round. Outside the game state that state is entered first.</summary>
    /// <param name="finished">What the end of a card's preview leads to; other rounds show their results.</param>
    public void StartGame(GameMode mode, IScenarioArgs args, Action? finished = null)
    {
        deferredStart = () => Begin(mode, args, finished);
        if (IsInGameState) RunDeferredStart();
        else Core.FrameBehaviourHost.InvokeAfterRealtime(() => Enter(GameKey), SwitchDelay);
    }

    /// <summary>Plays the endless round again, by the same scheme and on another board.</summary>
    public void RestartEndlessGame()
    {
        if (currentArgs is EndlessArgs { scheme: { } scheme })
            StartGame(GameMode.Endless, new EndlessArgs(EndlessMode.TwoClocks, scheme));
        else Exceptions.Throw(new InvalidOperationException("The last round was no endless one."));
    }

    public void PauseGame()
    {
        if (currentStatus != GameStatus.Playing) return;
        currentStatus = GameStatus.Paused;
        starBlink?.Pause();
        GameWindow.Current.FadeOutBoard();
    }

    public void ResumeGame()
    {
        if (currentStatus != GameStatus.Paused) return;
        currentStatus = GameStatus.Playing;
        starBlink?.Resume();
        GameWindow.Current.FadeInBoard();
    }

    /// <summary>Ends the round; when somebody left it, the menu follows.</summary>
    public void StopGame(RageQuit reason)
    {
        if (currentStatus == GameStatus.Finished) return;
        currentStatus = GameStatus.Finished;
        PlayStarBlink(false);
        Timer.StopTimer();
        BoardGrid.Instance.gridSupplier.Stop();
        GameFinished?.Invoke(reason);
        if (reason != RageQuit.None) currentScenario?.Terminate();
        Core.Data.SaveAll();
        if (reason != RageQuit.None) Enter(MenuKey);
    }

    /// <summary>Scores a word for the player.</summary>
    /// <param name="line">Where the player found it; otherwise it is scored where it was hidden.</param>
    public void WordFoundByPlayer(string word, Coordinates[]? line = null)
    {
        if (currentStatus != GameStatus.Playing || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFound++;
        WordFound?.Invoke(PlayerStatus.Player, word);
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
        if (currentStatus != GameStatus.Playing || currentScenario is not { } scenario) return;
        scenario.GameResults.wordsFoundEnemy = (scenario.GameResults.wordsFoundEnemy ?? 0) + 1;
        GameVariables.CurrentOpponentScore++;
        BoardGrid.Instance.ScoreTilesManually(scenario.GetWordCoordinates(word), ScoredStatus.Opponent);
        scenario.Verifier.EliminateWord(word);
        scenario.WordLost();
        WordFound?.Invoke(PlayerStatus.Opponent, word);
    }

    /// <summary>The sound of a star, or of the time, that is about to go.</summary>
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
        WordLost?.Invoke();
    }

    /// <summary>Begins the round that waits for the game state.</summary>
    internal void RunDeferredStart()
    {
        var start = deferredStart;
        deferredStart = null;   // a later way into the state must not play the old round again
        start?.Invoke();
    }

    /// <summary>Plays by these rules from now on.</summary>
    internal void Play(IScenario scenario, Action? finished = null)
    {
        (currentScenario, currentStatus) = (scenario, GameStatus.Playing);
        scenario.Finished += finished ?? EndPlayed;
        scenario.Start();
    }

    protected override void OnCreated()
    {
        if (instance.IsAlive()) Item.Destroy();
        else instance = this;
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
        _ => throw new ArgumentException($"There are no rules for a round {mode} with {args}."),
    };

    // A switch that is under way refuses others.
    private static void Enter(string state)
    {
        if (Core.States.IsSwitchingState) Core.FrameBehaviourHost.InvokeAfterRealtime(() => Enter(state), SwitchDelay);
        else if (Core.States.CurrentState?.Identifier != state) Core.States.SwitchState(state);
    }

    private void Begin(GameMode mode, IScenarioArgs args, Action? finished)
    {
        StopGame(RageQuit.None);   // a lost round that is played again
        GameStarted?.Invoke();
        BoardGrid.Instance.EmptyGrid();
        (currentMode, currentArgs) = (mode, args);
        GameVariables.ResetVariables();
        Timer.StartTrackingTimer();
        Play(MakeScenario(mode, args), mode == GameMode.CardEffectPreview ? finished : null);
    }

    private void EndPlayed()
    {
        StopGame(RageQuit.None);
        AllWordsFound?.Invoke();
    }
}
