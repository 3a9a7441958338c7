using Trelvane.Store;

namespace OstrelStore;

/// <summary>An item as it is configured.</summary>
public sealed class StoreItem : IStoreItem
{
    public string itemID = "";
    public string nameLocalizedStringKey = "";
    public string descriptionLocalizedStringKey = "";
    public bool isConsumable;

    /// <summary>How many a player has who has neither gained nor used any.</summary>
    public int initialAmount;

    public bool autoconsumeOnPurchase;
    public List<DependentItem> dependentItems = [];
    public List<ItemCurrencyCost> itemsCurrencyCosts = [];

    /// <summary>The class that acts when the item is bought, by its full name, and what it is told.</summary>
    public string bindingClassName = "";

    public List<BindingParameter> bindingParameters = [];

    public string ItemID => itemID;
    public string ItemNameLocaleKey => nameLocalizedStringKey;
    public string ItemDescriptionLocaleKey => descriptionLocalizedStringKey;
    public bool IsConsumable => isConsumable;
    public bool AutoconsumeOnPurchase => autoconsumeOnPurchase;
    public IReadOnlyList<string> DependentItemIDs => [.. dependentItems.Select(item => item.itemID)];

    public int GetCurrencyCost(string currencyID) => CostIn(currencyID)?.cost ?? 0;

    public int GetDependentItemCount(string itemID) =>
        dependentItems.Find(item => item.itemID == itemID)?.itemCount ?? 0;

    internal ItemCurrencyCost? CostIn(string currencyID) =>
        itemsCurrencyCosts.Find(cost => cost.currencyID == currencyID);
}

/// <summary>What comes with an item.</summary>
public sealed class DependentItem
{
    public string itemID = "";
    public int itemCount = 1;
}

/// <summary>A price. An item can have one in each currency.</summary>
public sealed class ItemCurrencyCost
{
    public int cost;
    public string currencyID = "";
}

public sealed class BindingParameter
{
    public string name = "", value = "";
}
