using Trelvane;

namespace Wordtug.Play;

/// <summary>Counters and switches of the round that is played, and a few that last while the program runs.</summary>
public static class GameVariables
{
    private const int WordsForChance = 10;
    private const float EnteringPauseSeconds = 0.5f;

    private static State state = new();

    public static event Action<int>? ScoreChanged;

    /// <summary>The score is higher than any before it, and kept.</summary>
    public static event Action? HighscoreBeaten;

    /// <summary>The menu has not been entered since the start.</summary>
    public static bool isInitialMenu { get => state.IsInitialMenu; set => state.IsInitialMenu = value; }

    /// <summary>Whether the bars of the menu are drawn.</summary>
    public static bool isHudVisible { get => state.IsHudVisible; set => state.IsHudVisible = value; }

    /// <summary>The board, the hints and the opponent's cards take no input.</summary>
    public static bool InputBlocked { get => state.InputBlocked; set => state.InputBlocked = value; }

    public static bool cardsEnabled { get => state.CardsEnabled; set => state.CardsEnabled = value; }

    /// <summary>Whether a drag may begin on a letter that the pointer only slides onto.</summary>
    public static bool isTileEnterable => state.IsTileEnterable;

    /// <summary>Varies the sounds and the colour of each drag a little.</summary>
    public static float randomPitchOffset => state.PitchOffset;

    public static int CurrentScore
    {
        get => state.Score;
        set
        {
            state.Score = value;
            if (value > 0 && value > GameSave.Highscore)
            {
                GameSave.Highscore = value;
                HighscoreBeaten?.Invoke();
            }
            ScoreChanged?.Invoke(value);
        }
    }

    public static int CurrentOpponentScore { get => state.OpponentScore; set => state.OpponentScore = value; }

    /// <summary>Words to lose before an endless round ends.</summary>
    public static int Chances { get => state.Chances; set => state.Chances = value; }

    public static int WordsInRow { get => state.WordsInRow; set => state.WordsInRow = value; }

    /// <summary>Words found in an endless round; every tenth brings a chance.</summary>
    public static int WordsFound
    {
        get => state.WordsFound;
        set
        {
            state.WordsFound = value;
            if (value > 0 && value % WordsForChance == 0) state.Chances++;
        }
    }

    /// <summary>Words that a time challenge still asks for.</summary>
    public static int wordsToFindCount { get => state.WordsToFind; set => state.WordsToFind = value; }

    public static int MovesMade { get => state.MovesMade; set => state.MovesMade = value; }

    /// <summary>None for as many moves as the player likes.</summary>
    public static int? movesLimit { get => state.MovesLimit; set => state.MovesLimit = value; }

    /// <summary>-1 without a limit.</summary>
    public static int MovesLeft => movesLimit - MovesMade ?? -1;

    public static void SetRandomPitchOffset() => state.PitchOffset = Dice.Range(0, 0.08f);

    /// <summary>The finger may still rest on the board after a word was scored; it must not begin the next drag.</summary>
    public static void DisableTileEnteringForAWhile()
    {
        var paused = state;
        paused.IsTileEnterable = false;
        Core.FrameBehaviourHost.InvokeAfterRealtime(() => paused.IsTileEnterable = true, EnteringPauseSeconds);
    }

    /// <summary>Begins a round.</summary>
    public static void ResetVariables()
    {
        CurrentScore = 0;
        CurrentOpponentScore = MovesMade = 0;
        cardsEnabled = true;
    }

    /// <summary>Begins a run of the program.</summary>
    internal static void Reset() => state = new State();

    private sealed class State
    {
        public bool IsInitialMenu = true, IsHudVisible = true, InputBlocked, CardsEnabled = true, IsTileEnterable = true;
        public float PitchOffset;
        public int Score, OpponentScore, Chances, WordsFound, WordsInRow, WordsToFind, MovesMade;
        public int? MovesLimit;
    }
}
