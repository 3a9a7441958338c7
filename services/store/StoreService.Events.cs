using Trelvane;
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
        Raise(() => CurrencyCountChanged?.Invoke(currencyId, currencyCount));

    protected virtual void OnCurrencyCountChangedFrom(string currencyId, long count, long previousCount) =>
        Raise(() => CurrencyCountChangedFrom?.Invoke(currencyId, count, previousCount));

    protected virtual void OnStoreInitializationStarted() => Raise(StoreInitializationStarted);

    protected virtual void OnStoreInitializationSuccess() => Raise(StoreInitializationSuccess);

    private static void Tell(StoreItemEventDelegate? listeners, string itemID) =>
        Raise(() => listeners?.Invoke(itemID));

    // A listener that fails ends the event, but never the operation that raised it.
    private static void Raise(Action? raise)
    {
        try
        {
            raise?.Invoke();
        }
        catch (Exception exception)
        {
            Log.Error(exception);
        }
    }
}
