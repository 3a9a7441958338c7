using Trelvane;

namespace OstrelStore;

/// <summary>What the player has of every item, as it is saved.</summary>
internal sealed class ItemEntries
{
    private const string EntriesKey = "ostrelStoreData", CountsKeptKey = "ostrelStoreItemCountChangeUpdated";

    private readonly SmartProperty<Dictionary<string, ItemData>?> saved;

    public ItemEntries(string containerKey, IEnumerable<StoreItem> items)
    {
        saved = Core.Data.GetProperty<Dictionary<string, ItemData>?>(EntriesKey, containerKey);
        saved.ValueChangedFrom += ItemsDatasOnValueChangedFrom;
        // Counts from before there was the flag are the player's own.
        var areCountsKept = Core.Data.GetProperty<bool>(CountsKeptKey, containerKey: containerKey);
        if (areCountsKept) return;
        foreach (var item in items.Where(item => item.isConsumable && Find(item.itemID) is not null))
            Change(Find(item.itemID)!, _ => { });
        areCountsKept.Value = true;
    }

    /// <summary>The entries were replaced as a whole, and this item is owned only in the new ones.</summary>
    public event Action<string>? OwnedItemArrived;

    public IReadOnlyList<string> OwnedIDs => [.. OwnedIn(saved.Value)];

    public ItemData? Find(string itemID) => saved.Value?.GetValueOrDefault(itemID);

    /// <summary>
    /// The saved entry of an item; while the player never changed its count, that follows the catalogue.
    /// </summary>
    public ItemData GetOrCreateItemData(StoreItem item)
    {
        var all = saved.Value ??= [];
        if (!all.TryGetValue(item.itemID, out var entry)) all[item.itemID] = entry = new ItemData();
        if (item.isConsumable && !entry.countChanged) entry.itemCount = item.initialAmount;
        return entry;
    }

    public void Change(StoreItem item, Action<ItemData> change) => Change(GetOrCreateItemData(item), change);

    private void Change(ItemData entry, Action<ItemData> change)
    {
        change(entry);
        entry.countChanged = true;
        saved.SendUpdateEvent(saved.Value);   // a change inside the map would be unseen by the save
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
