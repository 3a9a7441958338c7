using OstrelStore.Bindings;
using Trelvane;
using Trelvane.Store;
using Trelvane.Utility;

namespace OstrelStore;

// What the player has of the catalogue's items, and what the store knows about them.
public partial class StoreService
{
    private readonly OrderedDictionary<string, IStoreItemBinding> itemBindings = [];

    public IReadOnlyList<IStoreItem> GetAllItems() => [.. configData.GetAllItems()];

    public IReadOnlyList<string> GetAllItemIDs() => configData.GetAllItemIDs();

    public bool IsItemDefined(string itemID) => configData.IsItemDefined(itemID);

    public bool IsItemConsumable(string itemID) => configData.IsItemConsumable(itemID);

    public IStoreItem? GetStoreItem(string itemID) => configData.GetStoreItem(itemID);

    public int GetItemCount(string itemID) => configData.GetStoreItem(itemID) is { } item
        ? storeData?.GetOrCreateItemData(item).itemCount ?? (item.isConsumable ? item.initialAmount : 0)
        : 0;

    public bool IsItemPurchased(string itemID) =>
        !IsItemConsumable(itemID) && storeData?.Find(itemID) is { itemState: not ItemState.None };

    public bool CanPurchaseForCurrency(string itemID) =>
        configData.GetStoreItem(itemID) is { itemsCurrencyCosts.Count: > 0 };

    public IReadOnlyDictionary<string, string>? GetItemParameters(string itemID)
    {
        if (configData.GetStoreItem(itemID) is not { bindingParameters.Count: > 0 } item) return null;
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

    private void InitializeItemBindings()
    {
        foreach (var item in configData.GetAllItems().Where(item => item.bindingClassName.Length > 0))
            Bind(item);
    }

    // A bundle may have grown since the player got it.
    private void UpdateDependentItemsState(IEnumerable<string> ownedIDs)
    {
        foreach (var item in ownedIDs.Select(configData.GetStoreItem).OfType<StoreItem>())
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
        foreach (var item in configData.GetAllItems().Where(item => item.isConsumable))
            if (storeData?.Find(item.itemID)?.itemCount is { } before && GetItemCount(item.itemID) != before)
            {
                OnItemCountChanged(item.itemID);
                SaveStoreData();
            }
    }
}
