namespace Wordtug.Play;

/// <summary>Starts, pauses and ends every round, and scores every word.</summary>
public sealed class GameManager : FrameBehaviour
{
    /// <summary>Whose word was found, and which.</summary>
    public static event Action<PlayerStatus, string>? WordFound;

    public static event Action? WordLost;
    public static event Action? GameStarted;
    public static event Action<RageQuit>? GameFinished;

    /// <summary>A round was played to its end.</summary>
    public event Action? AllWordsFound;

    public static GameManager Instance { get; private set; } = null!;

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

    /// <summary>Begins a round, in the game state: it is entered first when another one is active.</summary>
    public void StartGame(GameMode mode, IScenarioArgs? args, Action? finished = null)
    {
        (currentMode, currentArgs) = (mode, args);
        GameStarted?.Invoke();
    }

    public void PauseGame() => currentStatus = GameStatus.Paused;

    public void ResumeGame() => currentStatus = GameStatus.Playing;

    /// <summary>Ends the round; when somebody left it, the menu follows.</summary>
    public void StopGame(RageQuit reason) => GameFinished?.Invoke(reason);

    /// <summary>The round was played to its end.</summary>
    public void GameFinishedWithScore(int? score)
    {
        StopGame(RageQuit.None);
        AllWordsFound?.Invoke();
    }

    /// <param name="line">Where the player found it; otherwise where the board has it.</param>
    public void WordFoundByPlayer(string word, Coordinates[]? line = null) => WordFound?.Invoke(PlayerStatus.Player, word);

    public void WordFoundByOpponent(string word) => WordFound?.Invoke(PlayerStatus.Opponent, word);

    public void OnWordLost() => WordLost?.Invoke();

    protected override void OnCreated() => Instance = this;
}
