/*
 * Holds the loaded store configuration and answers questions about its items and currencies. Load
 * replaces the previous catalogue, breaks bundle cycles and subscribes to outside updates; Unload
 * ends the subscription and empties the catalogue. A patch changes the same configuration object,
 * after which FollowPatch checks the bundles again and raises ConfigUpdated.
 */
using OstrelStore.Config;
using Trelvane;

namespace OstrelStore;

/// <summary>The catalogue as the store reads it; an empty one while none is loaded.</summary>
public sealed class StoreConfigData
{
    private StoreConfig? configuration;

    /// <summary>A patch has changed the catalogue.</summary>
    public event Action? ConfigUpdated;

    /// <summary>One without an identifier when the catalogue names none.</summary>
    public Currency DefaultCurrency => GetCurrency(configuration?.defaultCurrency) ?? new Currency();

    /// <summary>
    /// True while nothing is loaded, the same as the default in StoreConfig.
    /// </summary>
    public bool AggresiveSavingEnabled => configuration?.enableAggresiveSaving ?? true;

    public void Load(Trelvane.Config config)
    {
        // Comes before the key check, so a config without a store leaves an empty catalogue and
        // not the old one.
        Unload();
        if (!config.ContainsPropertyTreeKey(StoreConfig.ConfigKey)) return;
        configuration = config.GetDeserializedPropertyTree<StoreConfig>(StoreConfig.ConfigKey);
        Bundles.BreakCycles(configuration.storeItems ?? []);
        configuration.UpdatedExternally += FollowPatch;
    }

    public void Unload()
    {
        // Must come before the reference is dropped; otherwise patches to the old configuration
        // would still raise ConfigUpdated.
        configuration?.UpdatedExternally -= FollowPatch;
        configuration = null;
    }

    /// <summary>
    /// Gives the catalogue's own list, not a copy, whereas GetAllItemIDs builds a new list at each
    /// call.
    /// </summary>
    public IReadOnlyList<StoreItem> GetAllItems() => configuration?.storeItems ?? [];

    public IReadOnlyList<string> GetAllItemIDs() => [.. GetAllItems().Select(item => item.itemID)];

    /// <summary>None for an unknown item. To ask while there is no list of items is reported.</summary>
    public StoreItem? GetStoreItem(string itemID)
    {
        if (configuration?.storeItems is null) Log.ErrorFormat("Undefined item {0}", itemID);
        return FindItem(itemID);
    }

    public bool IsItemDefined(string itemID) => FindItem(itemID) is not null;

    /// <summary>
    /// False for an unknown item too; IsItemDefined tells the two cases apart.
    /// </summary>
    public bool IsItemConsumable(string itemID) => FindItem(itemID) is { isConsumable: true };

    public IReadOnlyList<Currency> GetAllCurrencies() => configuration?.currencies ?? [];

    public IReadOnlyList<string> GetAllCurrencyIDs() => [.. GetAllCurrencies().Select(currency => currency.currencyID)];

    public Currency? GetCurrency(string? currencyID) =>
        configuration?.currencies?.Find(currency => currency.currencyID == currencyID);

    public bool IsCurrencyDefined(string currencyID) => GetCurrency(currencyID) is not null;

    public bool IsCurrencyConsumable(string currencyID) => GetCurrency(currencyID) is { isConsumable: true };

    /// <summary>
    /// Case matters, and of two items with the same identifier the first one wins.
    /// </summary>
    private StoreItem? FindItem(string itemID) => configuration?.storeItems?.Find(item => item.itemID == itemID);

    private void FollowPatch()
    {
        // A patch can bring new cycles, and listeners may read the items at once, so this comes
        // before the event.
        Bundles.BreakCycles(configuration?.storeItems ?? []);
        ConfigUpdated?.Invoke();
    }
}
