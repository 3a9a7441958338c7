using Trelvane;

namespace OstrelStore.Config;

/// <summary>The currencies of the game, and what is sold for them.</summary>
public sealed class StoreConfig : ConfigNode
{
    public const string ConfigKey = "storeConfig";

    public string defaultCurrency = "";

    /// <summary>Saves after every change instead of with the rest of the game.</summary>
    public bool enableAggresiveSaving = true;

    public List<Currency>? currencies;
    public List<StoreItem>? storeItems;

    public override string Key => ConfigKey;

    public override bool SupportsCache => false;
}
