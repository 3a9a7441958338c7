using Trelvane.Store;

namespace Trelvane;

/// <summary>Following what the player owns, for as long as somebody shows it.</summary>
public static class BalanceListening
{
    /// <summary>Passes on each currency whose count changes, until the returned ending.</summary>
    public static IDisposable ListenToBalances(this IStoreService store, StoreCurrencyEventDelegate show)
    {
        store.CurrencyCountChanged += show;
        return new Ending(() => store.CurrencyCountChanged -= show);
    }
}
