using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>What an intro warns of: a level's obstacles, and words that cannot be read whole.</summary>
public static class LevelWarning
{
    private const string HiddenWordsCard = "HideWord";

    /// <summary>The cards whose pictures stand for the level's troubles, the obstacles first.</summary>
    public static string[] CardsOf(Level level) =>
    [
        .. level.onBoardEffects.Select(obstacle => obstacle.card),
        .. level.CluesVisibility == CluesVisibility.WholeWords ? [] : (string[])[HiddenWordsCard],
    ];

    /// <summary>The line about the first of them; none for a level without any.</summary>
    public static string? TextKeyOf(Level level) => CardsOf(level) is [var first, ..] ? $"Beware{first}" : null;
}
