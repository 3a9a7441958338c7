using System.Numerics;

namespace Wordtug.Screens;

public enum CurrencyType
{
    Coins = 0,
    Gems = 1,
    Chests = 2,
    Hints = 3,
    Boosters = 4,
}

/// <summary>What flies to the top bar, and from where.</summary>
/// <param name="animTime">The seconds within which all pictures set out.</param>
/// <param name="itemID">Names the picture of a chest.</param>
/// <param name="endScale">None keeps the size.</param>
/// <param name="dontChangeEndPos">Flies the way of the flight before.</param>
public sealed record AnimCoinsParameters(
    float animTime, int coinsGained, Placement? startPos, CurrencyType type, string itemID,
    Vector2? startSize = null, Vector3? endScale = null, bool dontChangeEndPos = false)
{
    private const float GainSeconds = 0.7f;

    /// <summary>The flight of an amount of a currency that the player has just gained.</summary>
    public static AnimCoinsParameters OfGain(string currencyID, int amount, Placement from) => currencyID switch
    {
        DefinedStrings.hintCurrency => new(GainSeconds, amount, from, CurrencyType.Hints, currencyID, new Vector2(70)),
        DefinedStrings.hardCurrency =>
            new(GainSeconds, amount, from, CurrencyType.Gems, currencyID, new Vector2(200), new Vector3(0.3f)),
        _ => new(GainSeconds, amount, from, CurrencyType.Coins, currencyID, new Vector2(200), new Vector3(0.3f)),
    };
}
