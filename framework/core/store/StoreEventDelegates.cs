namespace Trelvane.Store;

/// <summary>Hears what happened to an item of the store.</summary>
public delegate void StoreItemEventDelegate(string itemID);

/// <summary>Hears the new balance of a currency.</summary>
public delegate void StoreCurrencyEventDelegate(string currencyID, long count);

/// <summary>Hears the new balance of a currency, and the one before it.</summary>
public delegate void StoreCurrencyChangedFromEventDelegate(string currencyID, long count, long previousCount);
