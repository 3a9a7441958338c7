using Trelvane;
using Trelvane.Store;

namespace OstrelStore;

// How the player comes by items, and uses them up.
public partial class StoreService
{
    public bool TryItemPurchaseForCurrency(string itemID, string currencyID, int itemAmount = 1)
    {
        if (FindAffordable(itemID, currencyID, itemAmount) is not { } item)
        {
            OnItemPurchaseFail(itemID);
            return false;
        }
        if (!IsItemPurchased(itemID))
            InTransaction(() =>
            {
                AddCurrency(currencyID, -GetItemCurrencyCost(itemID, currencyID) * itemAmount);
                var args = new CurrencyPurchaseArgs();
                CheckGameItemPack(item, args, itemAmount);
                if (item.isConsumable) AddConsumableItemsInternal(item, itemAmount, args);
                else SetItemState(item, ItemState.Purchased, args);
            });
        OnItemPurchaseSuccess(itemID);
        return true;
    }

    public void UnlockStoreItem(string itemID)
    {
        if (configData.GetStoreItem(itemID) is not { } item)
        {
            Log.ErrorFormat("Item with identifier '{0}' not found", itemID);
            return;
        }
        if (item.isConsumable) Log.Error("Cannot Unlock consumable items. Use AddConsumableItems instead");
        else if (IsLoadedFor($"unlock item '{itemID}'"))
        {
            ProcessUnlockStoreItem(item, new CurrencyPurchaseArgs());
            return;
        }
        State = StoreState.Idle;
        OnItemPurchaseFail(itemID);
    }

    public void AddConsumableItems(string itemID, int count)
    {
        if (configData.GetStoreItem(itemID) is not { isConsumable: true } item)
        {
            Log.Error("Cannot use AddConsumableItems on non consumable item. Try using UnlockStoreItem instead");
            return;
        }
        if (!IsLoadedFor($"add consumable item '{itemID}'") || count < 1) return;
        InTransaction(() =>
        {
            var args = new CurrencyPurchaseArgs();
            CheckGameItemPack(item, args, count);
            AddConsumableItemsInternal(item, count, args);
        });
        OnItemPurchaseSuccess(itemID);
    }

    public bool ConsumeItem(string itemID, int amountToConsume = 1)
    {
        if (!IsLoadedFor($"consume item '{itemID}'") || !TryConsumeItems(itemID, amountToConsume)) return false;
        OnItemConsumed(itemID);
        return true;
    }

    private bool TryConsumeItems(string itemID, int amount)
    {
        if (configData.GetStoreItem(itemID) is not { isConsumable: true } item) return false;
        if (amount < 1 || GetItemCount(itemID) < amount) return false;
        InTransaction(() =>
        {
            storeData?.Change(item, entry => entry.itemCount -= amount);
            for (var i = 0; i < amount; i++)
                BindingOf(item)?.ItemPurchased(item, new CurrencyPurchaseArgs());
            OnItemCountChanged(itemID);
        });
        return true;
    }

    private StoreItem? FindAffordable(string itemID, string currencyID, int amount)
    {
        if (!IsLoadedFor($"purchase item '{itemID}' for currency '{currencyID}'")) return null;
        if (!IsCurrencyConsumable(currencyID))
        {
            Log.ErrorFormat("Cannot purchase items with non consumable currency '{0}'", currencyID);
            return null;
        }
        Log.InfoFormat("Try Item Purchase For Currency, '{0}' for '{1}'", itemID, currencyID);
        var (item, cost) = (configData.GetStoreItem(itemID), GetItemCurrencyCost(itemID, currencyID));
        if (item is null) Log.InfoFormat("Failed to find item with ID '{0}' in store configuration.", itemID);
        else if (cost < 0) Log.InfoFormat("Item '{0}' has no cost in currency '{1}'", itemID, currencyID);
        else if (amount < 1 || GetCurrencyCount(currencyID) < (Int128)cost * amount)
            Log.InfoFormat("Cannot afford item '{0}' for currency '{1}'", itemID, currencyID);
        else return item;
        return null;
    }

    private bool IsLoadedFor(string wish)
    {
        if (storeData is null)
            Log.ErrorFormat("Cannot {0} until data container '{1}' is initialized.", wish, dataContainerKey);
        return storeData is not null;
    }

    // A currency that is not spent measures progress: reaching an item's price unlocks it.
    private void CheckCurrencyItemUnlock(string currencyID, long count)
    {
        if (GetCurrency(currencyID) is not { IsConsumable: false }) return;
        foreach (var item in configData.GetAllItems().Where(item => item.CostIn(currencyID) is not null))
            if (item.isConsumable)
                Log.ErrorFormat(
                    "Consumable item '{0}' cannot have cost defined in non consumable currency. Check store config!",
                    item.itemID);
            else if (!IsItemPurchased(item.itemID) && GetItemCurrencyCost(item.itemID, currencyID) <= count)
                ProcessUnlockStoreItem(item, new CurrencyPurchaseArgs());
    }

    private void CheckGameItemPack(StoreItem item, CurrencyPurchaseArgs args, int times = 1)
    {
        for (var i = 0; i < times; i++)
            foreach (var entry in item.dependentItems)
                if (configData.GetStoreItem(entry.itemID) is { } dependent)
                    GrantDependent(dependent, entry.itemCount, args);
                else
                    Log.ErrorFormat(
                        "Item '{0}' has '{1}' set as dependent item, but '{1}' is not defined in store config",
                        item.itemID, entry.itemID);
    }

    private void GrantDependent(StoreItem dependent, int count, CurrencyPurchaseArgs args)
    {
        if (dependent.isConsumable)
        {
            CheckGameItemPack(dependent, args, count);
            if (args.IsRecheck) return;
            AddConsumableItemsInternal(dependent, count, args);
            OnItemPurchaseSuccess(dependent.itemID);
        }
        else if (IsItemPurchased(dependent.itemID)) CheckGameItemPack(dependent, args);
        else ProcessUnlockStoreItem(dependent, args);
    }

    private void ProcessUnlockStoreItem(StoreItem item, CurrencyPurchaseArgs args)
    {
        Log.InfoFormat("Unlock Store Item '{0}'", item.itemID);
        if (!IsItemPurchased(item.itemID))
        {
            InTransaction(() =>
            {
                storeData?.Change(item, entry => (entry.itemState, entry.itemCount) = (ItemState.Unlocked, 1));
                CheckGameItemPack(item, args);
            });
            BindingOf(item)?.ItemPurchased(item, args);
        }
        OnItemPurchaseSuccess(item.itemID);
    }

    private void SetItemState(StoreItem item, ItemState state, CurrencyPurchaseArgs args)
    {
        storeData?.Change(item, entry => (entry.itemState, entry.itemCount) = (state, Math.Max(1, entry.itemCount)));
        BindingOf(item)?.ItemPurchased(item, args);
    }

    private void AddConsumableItemsInternal(StoreItem item, int count, CurrencyPurchaseArgs args)
    {
        Log.InfoFormat("Add Consumable Items Internal '{0}' {1}", item.itemID, count);
        if (!item.autoconsumeOnPurchase)
        {
            storeData?.Change(item, entry => entry.itemCount += count);
            OnItemCountChanged(item.itemID);
        }
        else if (BindingOf(item) is { } binding)
            for (var i = 0; i < count; i++)
            {
                binding.ItemPurchased(item, args);
                OnItemConsumed(item.itemID);
            }
    }

    private IStoreItemBinding? BindingOf(StoreItem item) => itemBindings.GetValueOrDefault(item.itemID);
}
