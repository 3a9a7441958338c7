namespace Trelvane.Store;

/// <summary>Something that is sold for currency.</summary>
public interface IStoreItem
{
    string ItemID { get; }

    string ItemNameLocaleKey { get; }

    string ItemDescriptionLocaleKey { get; }

    /// <summary>The player has a number of them; otherwise it is owned or not.</summary>
    bool IsConsumable { get; }

    /// <summary>Each one takes effect at once, so that none is kept.</summary>
    bool AutoconsumeOnPurchase { get; }

    /// <summary>What comes with it.</summary>
    IReadOnlyList<string> DependentItemIDs { get; }

    /// <summary>As it is configured; 0 when it is not sold for that currency.</summary>
    int GetCurrencyCost(string currencyID);

    int GetDependentItemCount(string itemID);
}

/// <summary>How a price is written: as a bare number, or as the currency says.</summary>
public enum PriceFormat
{
    Raw = 0,
    Name = 1,
    Symbol = 2,
}
