namespace Trelvane.Store;

/// <summary>Something that is sold for currency.</summary>
public interface IStoreItem
{
    string ItemID { get; }

    string ItemNameLocaleKey { get; }

    string ItemDescriptionLocaleKey { get; }

    /// <summary>Whether the player holds a number of the item; otherwise it is owned or not.</summary>
    bool IsConsumable { get; }

    /// <summary>Whether each unit takes effect at once, so that none is kept.</summary>
    bool AutoconsumeOnPurchase { get; }

    /// <summary>The items that come with this one.</summary>
    IReadOnlyList<string> DependentItemIDs { get; }

    /// <summary>The configured price; 0 when the item is not sold for that currency.</summary>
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
