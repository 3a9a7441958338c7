using Trelvane;

namespace OstrelStore;

/// <summary>What the player has of every currency and item, as it is saved.</summary>
internal sealed class StoreData
{
    private const string EntriesKey = "ostrelStoreData", CountsKeptKey = "ostrelStoreItemCountChangeUpdated";

    private readonly SmartProperty<Dictionary<string, ItemData>?> itemsDatas;

    public StoreData(string containerKey, IEnumerable<StoreItem> items)
    {
        itemsDatas = Core.Data.GetProperty<Dictionary<string, ItemData>?>(EntriesKey, containerKey);
        itemsDatas.ValueChangedFrom += ItemsDatasOnValueChangedFrom;
        // Counts from before there was the flag are the player's own.
        var areCountsKept = Core.Data.GetProperty<bool>(CountsKeptKey, containerKey: containerKey);
        if (areCountsKept) return;
        foreach (var item in items.Where(item => item.isConsumable && Find(item.itemID) is not null))
            Change(Find(item.itemID)!, _ => { });
        areCountsKept.Value = true;
    }

    /// <summary>The entries were replaced as a whole, and this item is owned only in the new ones.</summary>
    public event Action<string>? OwnedItemArrived;

    public Dictionary<string, CurrencyData> currencies { get; } = [];

    public IReadOnlyList<string> OwnedIDs => [.. OwnedIn(itemsDatas.Value)];

    public ItemData? Find(string itemID) => itemsDatas.Value?.GetValueOrDefault(itemID);

    /// <summary>
    /// The saved entry of an item; while the player never changed its count, that follows the catalogue.
    /// </summary>
    public ItemData GetOrCreateItemData(StoreItem item)
    {
        var all = itemsDatas.Value ??= [];
        if (!all.TryGetValue(item.itemID, out var entry)) all[item.itemID] = entry = new ItemData();
        if (item.isConsumable && !entry.countChanged) entry.itemCount = item.initialAmount;
        return entry;
    }

    public void Change(StoreItem item, Action<ItemData> change) => Change(GetOrCreateItemData(item), change);

    private void Change(ItemData entry, Action<ItemData> change)
    {
        change(entry);
        entry.countChanged = true;
        itemsDatas.SendUpdateEvent(itemsDatas.Value);   // a change inside the map would be unseen by the save
    }

    private void ItemsDatasOnValueChangedFrom(
        Dictionary<string, ItemData>? current, Dictionary<string, ItemData>? previous)
    {
        foreach (var itemID in OwnedIn(current).Except(OwnedIn(previous)).ToArray())
            OwnedItemArrived?.Invoke(itemID);
    }

    private static IEnumerable<string> OwnedIn(Dictionary<string, ItemData>? entries) =>
        from entry in entries ?? [] where entry.Value.itemState != ItemState.None select entry.Key;
}
