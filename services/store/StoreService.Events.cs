using Trelvane.Store;

namespace OstrelStore;

// What the store tells. A store that the configuration puts in this one's place can add to each of them.
public partial class StoreService
{
    public event StoreItemEventDelegate? ItemPurchaseSuccess, ItemPurchaseFail, ItemConsumed, ItemCountChanged;
    public event StoreCurrencyEventDelegate? CurrencyCountChanged;
    public event StoreCurrencyChangedFromEventDelegate? CurrencyCountChangedFrom;
    public event Action? StoreInitializationStarted, StoreInitializationSuccess;

    protected virtual void OnItemPurchaseSuccess(string itemId) => Tell(ItemPurchaseSuccess, itemId);

    protected virtual void OnItemPurchaseFail(string itemId) => Tell(ItemPurchaseFail, itemId);

    protected virtual void OnItemConsumed(string itemId) => Tell(ItemConsumed, itemId);

    protected virtual void OnItemCountChanged(string itemId) => Tell(ItemCountChanged, itemId);

    protected virtual void OnCurrencyCountChanged(string currencyId, long currencyCount) =>
        Guard.Each(CurrencyCountChanged, hearer => hearer(currencyId, currencyCount));

    protected virtual void OnCurrencyCountChangedFrom(string currencyId, long count, long previousCount) =>
        Guard.Each(CurrencyCountChangedFrom, hearer => hearer(currencyId, count, previousCount));

    protected virtual void OnStoreInitializationStarted() => Guard.Each(StoreInitializationStarted, hearer => hearer());

    protected virtual void OnStoreInitializationSuccess() => Guard.Each(StoreInitializationSuccess, hearer => hearer());

    private static void Tell(StoreItemEventDelegate? hearers, string itemID) =>
        Guard.Each(hearers, hearer => hearer(itemID));
}
