using Wordtug.Cards;

namespace Wordtug.Play;

/// <summary>
/// The rope of a duel. Every word pulls it towards the side that found it, and whoever pulls it to their end wins. It
/// gets shorter every few words, so that an even duel ends too.
/// </summary>
public static class TugOfWar
{
    public const int StartDefaultLength = 4, roundsToClosingStepDefaultValue = 10;

    /// <summary>The places between the two ends of a full rope.</summary>
    public const int MiddlePointsCount = 2 * StartDefaultLength - 1;

    public enum EdgeStatus
    {
        None = 0,
        /// <summary>The player is one point from winning.</summary>
        BotOnEdge = 1,
        /// <summary>The opponent is one point from winning.</summary>
        PlayerOnEdge = 2,
    }

    /// <summary>The score after a point, and whose point it was.</summary>
    public static ISignal<Action<int, PlayerStatus>> PointScored => Now.PointScored;

    /// <summary>The rope has been shortened so many times now. Told before the point that brought it about.</summary>
    public static ISignal<Action<int>> Shortened => Now.Shortened;

    /// <summary>Positive towards the player's win.</summary>
    public static int CurrentScore => Now.Score;

    public static int closingStepsMade => Now.ClosingSteps;

    /// <summary>The points from one shortening to the next.</summary>
    public static int roundsToClosingStep => Now.PointsToClosingStep;

    /// <summary>The points since the last shortening.</summary>
    public static int roundCounter => Now.Points;

    /// <summary>The score that wins.</summary>
    public static int CurrentLength => StartDefaultLength - closingStepsMade;

    public static EdgeStatus CurrentEdgeStatus =>
        CurrentScore + 1 >= CurrentLength ? EdgeStatus.BotOnEdge
        : CurrentScore - 1 <= -CurrentLength ? EdgeStatus.PlayerOnEdge
        : EdgeStatus.None;

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Begins a match. No handicap puts the player on the losing end.</summary>
    public static void Reset(TOWSetup? setup, int handicapOffset = 0)
    {
        var now = Now;
        now.Score = setup is null ? 0 : Math.Max(handicapOffset + setup.handicap, 1 - setup.startLimit);
        setup ??= new() { startLimit = StartDefaultLength, roundsToClosingStep = roundsToClosingStepDefaultValue };
        (now.Points, now.PointsToClosingStep) = (0, setup.roundsToClosingStep);
        now.ClosingSteps = StartDefaultLength - setup.startLimit;
    }

    /// <summary>Counts a word and answers the winner, if any. A word that a card blocked moves nothing.</summary>
    /// <param name="multiplier">How many places the word pulls, unless the cards on this side are to say that.</param>
    public static PlayerStatus? ScorePointAndCheckWinner(PlayerStatus status, int? multiplier = null)
    {
        Now.Points++;
        var direction = status switch { PlayerStatus.Player => 1, PlayerStatus.Opponent => -1, _ => 0 };
        Now.Score += direction * (multiplier ?? CardsManager.scoreMultiplier);
        SetIndicator(CurrentScore, status);
        if (CurrentScore + CurrentLength == 1 && Seat<GameManager>.Taken?.currentScenario is Endless round)
            round.EnableLastChanceMode(true);
        return CurrentScore >= CurrentLength ? PlayerStatus.Player
            : CurrentScore <= -CurrentLength ? PlayerStatus.Opponent
            : null;
    }

    /// <summary>Shortens the rope when that is due, and tells where its mark goes.</summary>
    public static void SetIndicator(int position, PlayerStatus? status = null)
    {
        ShortenIfDue();
        Now.PointScored.Listeners?.Invoke(position, status ?? PlayerStatus.None);
    }

    // It waits while the score is next to an end, where it would decide the duel.
    private static void ShortenIfDue()
    {
        var now = Now;
        if (roundsToClosingStep <= 0 || roundCounter < roundsToClosingStep) return;
        if (Math.Abs(CurrentScore) >= CurrentLength - 1) return;
        now.Points = 0;
        now.ClosingSteps++;
        now.Shortened.Listeners?.Invoke(now.ClosingSteps);
    }

    private sealed class State
    {
        public readonly Signal<Action<int, PlayerStatus>> PointScored = new();
        public readonly Signal<Action<int>> Shortened = new();
        public int Score, ClosingSteps, Points, PointsToClosingStep;
    }
}
