using OstrelStore.Bindings;
using Trelvane;
using Trelvane.Store;
using Trelvane.Utility;

namespace OstrelStore;

// What the player has of the catalogue's items, and what the store knows about them.
public sealed partial class StoreService
{
    private readonly OrderedDictionary<string, IStoreItemBinding> itemBindings = [];

    // None until the saved data is there.
    private ItemEntries? entries;

    public event Action<string>? ItemPurchaseSuccess, ItemPurchaseFail, ItemConsumed, ItemCountChanged;

    public IReadOnlyList<IStoreItem> GetAllItems() => catalogue.storeItems;

    public IStoreItem? GetStoreItem(string itemID) => FindItem(itemID);

    public int GetItemCount(string itemID) =>
        FindItem(itemID) is { } item ? entries?.GetOrCreateItemData(item).itemCount ?? 0 : 0;

    public bool IsItemPurchased(string itemID) =>
        FindItem(itemID)?.isConsumable != true && entries?.Find(itemID) is { itemState: not ItemState.None };

    public bool CanPurchaseForCurrency(string itemID) => FindItem(itemID) is { itemsCurrencyCosts.Count: > 0 };

    public IReadOnlyDictionary<string, string>? GetItemParameters(string itemID)
    {
        if (FindItem(itemID) is not { bindingParameters.Count: > 0 } item) return null;
        Dictionary<string, string> values = [];
        foreach (var parameter in item.bindingParameters)
            values[parameter.name] =
                RemoteParameters.OfBinding(itemID, parameter.name) is { Length: > 0 } remote ? remote : parameter.value;
        return values;
    }

    public string? GetMinimumSufficientPackToBuyItem(string itemID, string currencyID, int itemCount = 1)
    {
        var gap = itemCount * GetItemCurrencyCost(itemID, currencyID) - GetCurrencyCount(currencyID);
        if (gap <= 0) return null;
        var packs =
            from binding in itemBindings
            let pack = binding.Value as CurrencyPackItemBinding
            where pack is not null && pack.GetCurrencyId() == currencyID && pack.GetCurrencyCount() >= gap
            orderby pack!.GetCurrencyCount()
            select binding.Key;
        return packs.FirstOrDefault();
    }

    private StoreItem? FindItem(string itemID) => catalogue.storeItems.Find(item => item.itemID == itemID);

    private void LoadItems()
    {
        entries = new ItemEntries(containerKey, catalogue.storeItems);
        entries.OwnedItemArrived += itemID => Tell(ItemPurchaseSuccess, itemID);
        InitializeItemBindings();
        UpdateDependentItemsState(entries.OwnedIDs);
    }

    private void InitializeItemBindings()
    {
        foreach (var item in catalogue.storeItems.Where(item => item.bindingClassName.Length > 0))
            Bind(item);
    }

    // A bundle may have grown since the player got it.
    private void UpdateDependentItemsState(IEnumerable<string> ownedIDs)
    {
        foreach (var item in ownedIDs.Select(FindItem).OfType<StoreItem>())
            CheckGameItemPack(item, new CurrencyPurchaseArgs(IsRecheck: true));
    }

    private void Bind(StoreItem item)
    {
        if (ReflectionUtility.CreateInstance(item.bindingClassName) is not IStoreItemBinding binding)
        {
            Log.ErrorFormat("Cannot create binding for item '{0}' from type '{1}'", item.itemID, item.bindingClassName);
            return;
        }
        itemBindings[item.itemID] = binding;
        binding.Bind(item);
    }

    private void FollowInitialCounts()
    {
        foreach (var item in catalogue.storeItems.Where(item => item.isConsumable))
            if (entries?.Find(item.itemID)?.itemCount is { } before && GetItemCount(item.itemID) != before)
            {
                Tell(ItemCountChanged, item.itemID);
                SaveStoreData();
            }
    }

    private static void Tell(Action<string>? hearers, string itemID) => Guard.Each(hearers, hearer => hearer(itemID));
}
