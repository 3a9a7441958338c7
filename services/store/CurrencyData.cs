using Trelvane;

namespace OstrelStore;

/// <summary>What the player holds of one currency, as it is saved.</summary>
internal sealed class CurrencyData
{
    private const string CountPostfix = "LongCount", UsedPostfix = "_WasUsed", LegacyCountPostfix = "Count";

    // Once the player has earned or spent any, the configuration no longer says how much it is.
    private readonly SmartProperty<bool> used;

    public CurrencyData(string currencyID, string containerKey)
    {
        var (countKey, legacyKey) = (currencyID + CountPostfix, currencyID + LegacyCountPostfix);
        var hasCount = Core.Data.ContainsPropertyKey(countKey);
        // A balance from before there was this flag is the player's own.
        used = Core.Data.GetProperty(currencyID + UsedPostfix, hasCount, containerKey);
        count = Core.Data.GetProperty(countKey, 0L, containerKey);
        if (!Core.Data.ContainsPropertyKey(legacyKey)) return;
        var legacyCount = Core.Data.GetProperty(legacyKey, 0, containerKey).Value;
        // What was earned or spent since then is newer than the old key.
        if (!hasCount || !used) Set(legacyCount >= 0 ? legacyCount : uint.MaxValue + (long)legacyCount);
        Core.Data.DeleteProperty(legacyKey);
    }

    public SmartProperty<long> count { get; }

    public void Set(long balance)
    {
        used.Value = true;   // first, so that whoever saves the new balance saves this with it
        count.Value = balance;
    }

    public void FollowInitialAmount(long amount)
    {
        if (!used) count.Value = amount;
    }
}
