namespace Trelvane.Store;

/// <summary>Keeps what the player holds of each currency and item, and saves it after every change.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/storeServiceType", "OstrelStore.StoreService")]
public interface IStoreService : IAsyncCoreService
{
    /// <summary>With the identifier of the currency and its new balance.</summary>
    event Action<string, long>? CurrencyCountChanged;

    /// <summary>Follows at once, with the previous balance as well.</summary>
    event Action<string, long, long>? CurrencyCountChangedFrom;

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

    bool TryReduceCurrency(long amount) => TryReduceCurrency(DefaultCurrency.CurrencyID, amount);

    IReadOnlyList<IStoreItem> GetAllItems();

    IStoreItem? GetStoreItem(string itemID);

    /// <summary>0 for an unknown item.</summary>
    int GetItemCount(string itemID);

    /// <summary>Whether the player owns an item for good.</summary>
    bool IsItemPurchased(string itemID);

    /// <summary>The price that counts now; −1 when the item is not sold for that currency.</summary>
    long GetItemCurrencyCost(string itemID, string currencyID);

    /// <summary>"N/A" for a currency that is unknown or does not say how its prices are written.</summary>
    string GetItemFormattedPrice(string itemID, string currencyID, PriceFormat format = PriceFormat.Name);
}
