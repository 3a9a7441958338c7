using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>What an intro warns of: a level's obstacles, and words that cannot be read whole.</summary>
public static class LevelWarning
{
    private const string HiddenWordsCard = "HideWord";

    /// <summary>The cards whose pictures stand for the level's troubles, hidden words first.</summary>
    public static string[] CardsOf(Level level) =>
    [
        .. level.CluesVisibility == CluesVisibility.WholeWords ? [] : (string[])[HiddenWordsCard],
        .. level.onBoardEffects.Select(obstacle => obstacle.card),
    ];

    /// <summary>The line about the first obstacle, or else the hidden words; none without either.</summary>
    public static string? TextKeyOf(Level level) => level switch
    {
        { onBoardEffects: [var obstacle, ..] } => $"Beware{obstacle.card}",
        { CluesVisibility: not CluesVisibility.WholeWords and var clues } => $"Beware{clues}",
        _ => null,
    };
}
