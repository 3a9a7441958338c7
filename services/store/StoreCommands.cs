namespace Trelvane.Store;

/// <summary>What buttons and other controls can ask of the store.</summary>
public static class StoreCommands
{
    public static void UnlockItem(BuyItemParam wish) => Core.Store.UnlockStoreItem(wish.itemID);

    public static void BuyItemForCurrency(BuyItemForCurrencyParam wish) =>
        Core.Store.TryItemPurchaseForCurrency(wish.itemID, wish.currencyID);

    public static void AddCurrency(AddCurrencyParam wish) =>
        Core.Store.AddCurrency(wish.currencyID, wish.currencyCount);
}

/// <summary>Names the item that a control unlocks.</summary>
public class BuyItemParam : EventParameterComponent
{
    public string itemID = "";
}

/// <summary>Names the item that a control buys, and the currency that pays.</summary>
public sealed class BuyItemForCurrencyParam : BuyItemParam
{
    public string currencyID = "";
}

/// <summary>Names the amount that a control gives.</summary>
public sealed class AddCurrencyParam : EventParameterComponent
{
    public int currencyCount;
    public string currencyID = "";
}
