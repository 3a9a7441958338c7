using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>Counters and switches of the round that is played, and a few that last while the program runs.</summary>
public static class GameVariables
{
    private const int WordsForChance = 10;
    private const float EnteringPauseSeconds = 0.5f;

    public static ISignal<Action<int>> ScoreChanged => Now.ScoreChanged;

    /// <summary>The score has beaten the high score, and is stored as the new one.</summary>
    public static ISignal<Action> HighscoreBeaten => Now.HighscoreBeaten;

    /// <summary>The menu has not been entered since the start.</summary>
    public static bool isInitialMenu { get => Now.IsInitialMenu; set => Now.IsInitialMenu = value; }

    /// <summary>Whether the bars of the menu are drawn.</summary>
    public static bool isHudVisible { get => Now.IsHudVisible; set => Now.IsHudVisible = value; }

    /// <summary>
    /// The board, the hints and the opponent's cards take no input, for whatever cause. Setting it is for the rules of
    /// the round and releases nobody else's hold; every other cause uses <see cref="HoldInput"/>.
    /// </summary>
    public static bool InputBlocked { get => Now.InputHolds.IsLocked; set => Now.RulesBlockInput.IsHolding = value; }

    public static bool cardsEnabled { get => Now.CardsEnabled; set => Now.CardsEnabled = value; }

    /// <summary>Whether a drag may begin on a letter that the pointer only slides onto.</summary>
    public static bool isTileEnterable
    {
        get => GameTime.RealNow >= Now.TilesEnterableFrom;
        set => Now.TilesEnterableFrom = value ? 0 : double.PositiveInfinity;
    }

    /// <summary>Varies the sounds and the colour of each drag a little.</summary>
    public static float randomPitchOffset { get => Now.PitchOffset; set => Now.PitchOffset = value; }

    public static int CurrentScore
    {
        get => Now.Score;
        set
        {
            Now.Score = value;
            if (value > 0 && value > GameSave.Highscore)
            {
                GameSave.Highscore = value;
                Now.HighscoreBeaten.Listeners?.Invoke();
            }
            Now.ScoreChanged.Listeners?.Invoke(value);
        }
    }

    public static int CurrentOpponentScore { get => Now.OpponentScore; set => Now.OpponentScore = value; }

    /// <summary>Words to lose before an endless round ends.</summary>
    public static int Chances { get => Now.Chances; set => Now.Chances = value; }

    public static int WordsInRow { get => Now.WordsInRow; set => Now.WordsInRow = value; }

    /// <summary>Words found in an endless round; every tenth brings a chance.</summary>
    public static int WordsFound
    {
        get => Now.WordsFound;
        set
        {
            Now.WordsFound = value;
            if (value > 0 && value % WordsForChance == 0) Now.Chances++;
        }
    }

    /// <summary>Words that a time challenge still asks for.</summary>
    public static int wordsToFindCount { get => Now.WordsToFind; set => Now.WordsToFind = value; }

    public static int MovesMade { get => Now.MovesMade; set => Now.MovesMade = value; }

    /// <summary>How many moves the player has; null for no limit.</summary>
    public static int? movesLimit { get => Now.MovesLimit; set => Now.MovesLimit = value; }

    /// <summary>The moves that are left; -1 without a limit.</summary>
    public static int MovesLeft => movesLimit - MovesMade ?? -1;

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Blocks the round's input until the returned ending.</summary>
    public static IDisposable HoldInput() => Now.InputHolds.Hold();

    public static void SetRandomPitchOffset() => randomPitchOffset = Dice.Looks.Range(0, 0.08f);

    /// <summary>
    /// The finger may still rest on the board after a word was scored; it must not begin the next drag.
    /// </summary>
    public static void DisableTileEnteringForAWhile()
    {
        var end = GameTime.RealNow + EnteringPauseSeconds;
        Now.TilesEnterableFrom = isTileEnterable ? end : Math.Min(Now.TilesEnterableFrom, end);
    }

    /// <summary>Resets the counters for a new round.</summary>
    public static void ResetVariables()
    {
        CurrentScore = 0;
        CurrentOpponentScore = MovesMade = 0;
        cardsEnabled = true;
    }

    private sealed class State
    {
        public readonly Signal<Action<int>> ScoreChanged = new();
        public readonly Signal<Action> HighscoreBeaten = new();
        public readonly Semaphore InputHolds = new();
        public bool IsInitialMenu = true, IsHudVisible = true, CardsEnabled = true;
        public double TilesEnterableFrom;
        public float PitchOffset;
        public int Score, OpponentScore, Chances, WordsFound, WordsInRow, WordsToFind, MovesMade;
        public int? MovesLimit;

        public Holder RulesBlockInput => field ??= new Holder(InputHolds);
    }
}
