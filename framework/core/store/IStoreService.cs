namespace Trelvane.Store;

/// <summary>Keeps what the player holds of each currency and item, and saves it after every change.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/storeServiceType", "OstrelStore.StoreService")]
public interface IStoreService : IAsyncCoreService
{
    /// <summary>An item was bought, unlocked or added; with its identifier, as all events of items.</summary>
    event StoreItemEventDelegate? ItemPurchaseSuccess;

    event StoreItemEventDelegate? ItemPurchaseFail;
    event StoreItemEventDelegate? ItemConsumed;
    event StoreItemEventDelegate? ItemCountChanged;

    event StoreCurrencyEventDelegate? CurrencyCountChanged;

    /// <summary>Raised right after <see cref="CurrencyCountChanged"/>, with the previous balance as well.</summary>
    event StoreCurrencyChangedFromEventDelegate? CurrencyCountChangedFrom;

    /// <summary>The items are being prepared; there is no price and no purchase until they are.</summary>
    event Action? StoreInitializationStarted;

    event Action? StoreInitializationSuccess;

    StoreState State { get; }

    /// <summary>The currency that is meant where none is named.</summary>
    ICurrency DefaultCurrency { get; }

    IReadOnlyList<string> GetAllCurrencyIDs();

    ICurrency? GetCurrency(string currencyID);

    /// <summary>The balance; −1 for an unknown currency, and for all of them until the saved data is there.</summary>
    long GetCurrencyCount(string currencyID);

    void SetCurrencyCount(string currencyID, long count);

    /// <summary>Adds to a balance; a negative amount is taken away without checking the balance.</summary>
    void AddCurrency(string currencyID, long amount);

    /// <summary>Pays, or answers false and changes nothing when the balance is too small.</summary>
    bool TryReduceCurrency(string currencyID, long amount);

    long GetCurrencyCount() => GetCurrencyCount(DefaultCurrency.CurrencyID);

    void SetCurrencyCount(long count) => SetCurrencyCount(DefaultCurrency.CurrencyID, count);

    void AddCurrency(long amount) => AddCurrency(DefaultCurrency.CurrencyID, amount);

    bool TryReduceCurrency(long amount) => TryReduceCurrency(DefaultCurrency.CurrencyID, amount);

    /// <summary>Whether it is spent; otherwise it only measures how far the player has come.</summary>
    bool IsCurrencyConsumable(string currencyID);

    /// <summary>Prepares the items anew.</summary>
    /// <param name="callback">Hears false when that is going on already.</param>
    void InitializeItems(Action<bool>? callback = null);

    IReadOnlyList<IStoreItem> GetAllItems();

    IReadOnlyList<string> GetAllItemIDs();

    bool IsItemDefined(string itemID);

    /// <summary>Whether the player holds a number of them instead of owning it for good.</summary>
    bool IsItemConsumable(string itemID);

    IStoreItem? GetStoreItem(string itemID);

    /// <summary>0 for an unknown item.</summary>
    int GetItemCount(string itemID);

    /// <summary>Whether the player owns an item for good.</summary>
    bool IsItemPurchased(string itemID);

    /// <summary>The price that counts now; −1 when the item is not sold for that currency.</summary>
    long GetItemCurrencyCost(string itemID, string currencyID);

    long GetItemCurrencyCost(string itemID) => GetItemCurrencyCost(itemID, DefaultCurrency.CurrencyID);

    /// <summary>The price as text; "N/A" for a currency that is unknown or has no price format.</summary>
    string GetItemFormattedPrice(string itemID, string? currencyID = null, PriceFormat format = PriceFormat.Name);

    /// <summary>What the item's binding is told; none for an item without parameters.</summary>
    IReadOnlyDictionary<string, string>? GetItemParameters(string itemID);

    /// <summary>Whether the second item comes with the first.</summary>
    bool IsItemUnlockDependent(string itemID, string dependencyItemID) =>
        GetStoreItem(itemID)?.DependentItemIDs.Contains(dependencyItemID) == true;

    /// <summary>Gives the player an item for good, free of charge.</summary>
    void UnlockStoreItem(string itemID);

    /// <summary>Gives the player more of a counted item, free of charge.</summary>
    void AddConsumableItems(string itemID, int count);

    /// <summary>Uses some of a counted item up, or answers false when the player holds too few.</summary>
    bool ConsumeItem(string itemID, int amountToConsume = 1);

    /// <summary>Pays and grants in one save, or answers false and changes nothing.</summary>
    bool TryItemPurchaseForCurrency(string itemID, string currencyID, int itemAmount = 1);

    bool TryItemPurchaseForCurrency(string itemID, int itemAmount = 1) =>
        TryItemPurchaseForCurrency(itemID, DefaultCurrency.CurrencyID, itemAmount);

    /// <summary>Whether the item has a price in any currency.</summary>
    bool CanPurchaseForCurrency(string itemID);

    /// <summary>Whether the item has a price in this currency.</summary>
    bool CanPurchaseForCurrency(string itemID, string currencyID) => GetItemCurrencyCost(itemID, currencyID) != -1;

    /// <summary>Whether the item has a price in this currency, and the balance pays for so many.</summary>
    bool CanPurchaseForCurrency(string itemID, string currencyID, long itemAmount) =>
        GetItemCurrencyCost(itemID, currencyID) is >= 0 and var cost
        && GetCurrencyCount(currencyID) >= (Int128)itemAmount * cost;

    /// <summary>
    /// Whether the balance pays for the item; also true for one that is sold, but not for this currency.
    /// </summary>
    bool IsItemAffordable(string itemID, string currencyID) =>
        CanPurchaseForCurrency(itemID) && GetCurrencyCount(currencyID) >= GetItemCurrencyCost(itemID, currencyID);

    bool IsItemAffordable(string itemID) => IsItemAffordable(itemID, DefaultCurrency.CurrencyID);

    /// <summary>The smallest pack of currency that fills the gap; none when there is no gap, or no such pack.</summary>
    string? GetMinimumSufficientPackToBuyItem(string itemID, string currencyID, int itemCount = 1);
}
