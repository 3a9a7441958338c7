namespace Wordtug;

/// <summary>The deck and the flag of somebody in a duel.</summary>
public sealed class WSPlayerSettings(string[]? currentCards, int[]? currentCardLevels, string? countryFlagCode)
{
    /// <summary>In the order of the deck's slots.</summary>
    public string[]? currentCards = currentCards;

    public int[]? currentCardLevels = currentCardLevels;
    public string? countryFlagCode = countryFlagCode;

    public WSPlayerSettings() : this(null, null, null) { }
}
