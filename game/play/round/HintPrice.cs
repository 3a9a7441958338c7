using Trelvane;

namespace Wordtug.Play;

/// <summary>What a hint is paid with.</summary>
public enum HintPayment
{
    HeldHint,
    Coins,
    Video,
}

/// <summary>
/// What the hints of one round cost: a hint that the player owns, otherwise coins, more each time, otherwise a video.
/// </summary>
public sealed class HintPrice
{
    private const int PriceFactor = 3;

    /// <summary>What the next hint costs in coins.</summary>
    public int currentPrice { get; private set; } = WSResourcesManager.config.baseHintPrice;

    public HintPayment Next =>
        Core.Store.GetCurrencyCount(DefinedStrings.hintCurrency) > 0 ? HintPayment.HeldHint
        : Core.Store.GetCurrencyCount(DefinedStrings.softCurrency) >= currentPrice ? HintPayment.Coins
        : HintPayment.Video;

    /// <summary>Pays with an owned hint or with coins. False when only a video is left.</summary>
    public bool TryPay()
    {
        if (Core.Store.TryReduceCurrency(DefinedStrings.hintCurrency, 1)) return true;
        if (!Core.Store.TryReduceCurrency(DefinedStrings.softCurrency, currentPrice)) return false;
        currentPrice *= PriceFactor;
        return true;
    }
}
