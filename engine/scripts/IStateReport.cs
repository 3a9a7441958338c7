using System.Numerics;

namespace Wordtug.Engine;

/// <summary>What only the game can tell about itself. Play scripts and tests ask for it.</summary>
public interface IStateReport
{
    /// <summary>The name of the application's state.</summary>
    string Application { get; }

    /// <summary>The keys of the visible windows, the topmost last.</summary>
    IEnumerable<string> Windows { get; }

    /// <summary>The board of the round that is being played.</summary>
    BoardReport? Board { get; }

    /// <summary>None outside a round.</summary>
    RoundReport? Round { get; }

    /// <summary>The identifier of the step that a tutorial shows; none while it shows none.</summary>
    string? TutorialStep { get; }

    /// <summary>What the player owns: "Soft", "Hard" and "hint".</summary>
    IReadOnlyDictionary<string, int> Balances { get; }

    /// <summary>The level of each card that the player owns, counted from 0.</summary>
    IReadOnlyDictionary<string, int> OwnedCards { get; }

    /// <summary>The cards that go into a round.</summary>
    IEnumerable<string> Deck { get; }

    /// <summary>The points that the player can spend on cards.</summary>
    int Mana { get; }

    /// <summary>The cards that run on each side, the oldest first.</summary>
    (IEnumerable<string> Player, IEnumerable<string> Opponent) Effects { get; }

    /// <summary>A number by the name that players give it, such as "coins"; none when the name is unknown.</summary>
    double? Figure(string name);
}

/// <summary>What kind of round is played, against whom, and how it stands.</summary>
public sealed record RoundReport(string Mode, string? Opponent, int Score, int Rope);

/// <summary>A board of letters, rows from the top.</summary>
public sealed record BoardReport(IReadOnlyList<string> Rows, IReadOnlyList<WordReport> Words)
{
    /// <summary>Where a cell stands in the world; columns from the left, rows from the top.</summary>
    public required Func<int, int, Vector3> PlaceOf { get; init; }
}

/// <summary>A word on the board, with the cells of its first and last letter.</summary>
public sealed record WordReport(string Text, bool IsFound, (int Column, int Row) First, (int Column, int Row) Last);
