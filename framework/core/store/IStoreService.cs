namespace Trelvane.Store;

/// <summary>Keeps what the player holds of each currency and item, and saves it after every change.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/storeServiceType", "OstrelStore.StoreService")]
public interface IStoreService : IAsyncCoreService
{
    /// <summary>With the identifier of the currency and its new balance.</summary>
    event Action<string, long>? CurrencyCountChanged;

    /// <summary>Follows at once, with the previous balance as well.</summary>
    event Action<string, long, long>? CurrencyCountChangedFrom;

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

    /// <summary>A negative amount takes away without asking whether it is there.</summary>
    void AddCurrency(string currencyID, long amount);

    /// <summary>Pays, or answers false and changes nothing when the balance is too small.</summary>
    bool TryReduceCurrency(string currencyID, long amount);

    long GetCurrencyCount() => GetCurrencyCount(DefaultCurrency.CurrencyID);

    void SetCurrencyCount(long count) => SetCurrencyCount(DefaultCurrency.CurrencyID, count);

    void AddCurrency(long amount) => AddCurrency(DefaultCurrency.CurrencyID, amount);

    bool TryReduceCurrency(long amount) => TryReduceCurrency(DefaultCurrency.CurrencyID, amount);

    /// <summary>Whether it is spent; otherwise it only measures how far the player has come.</summary>
    bool IsCurrencyConsumable(string currencyID) => GetCurrency(currencyID)?.IsConsumable == true;

    /// <summary>Prepares the items anew.</summary>
    /// <param name="callback">Hears false when that is going on already.</param>
    void InitializeItems(Action<bool>? callback = null);

    IReadOnlyList<IStoreItem> GetAllItems();

    IReadOnlyList<string> GetAllItemIDs() => [.. GetAllItems().Select(item => item.ItemID)];

    bool IsItemDefined(string itemID) => GetStoreItem(itemID) is not null;

    /// <summary>Whether the player holds a number of them instead of owning it for good.</summary>
    bool IsItemConsumable(string itemID) => GetStoreItem(itemID)?.IsConsumable == true;

    IStoreItem? GetStoreItem(string itemID);

    /// <summary>0 for an unknown item.</summary>
    int GetItemCount(string itemID);

    /// <summary>Whether the player owns an item for good.</summary>
    bool IsItemPurchased(string itemID);

    /// <summary>The price that counts now; −1 when the item is not sold for that currency.</summary>
    long GetItemCurrencyCost(string itemID, string currencyID);

    long GetItemCurrencyCost(string itemID) => GetItemCurrencyCost(itemID, DefaultCurrency.CurrencyID);

    /// <summary>"N/A" for a currency that is unknown or does not say how its prices are written.</summary>
    string GetItemFormattedPrice(string itemID, string currencyID, PriceFormat format = PriceFormat.Name);
}
