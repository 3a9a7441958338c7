namespace Trelvane.Store;

/// <summary>Something that the player earns and spends.</summary>
public interface ICurrency
{
    string CurrencyID { get; }

    string CurrencyNameLocaleKey { get; }

    /// <summary>A price in this currency, with {0} for the amount; no key in spite of its name.</summary>
    string CurrencyPriceFormatLocaleKey { get; }

    /// <summary>False for a measure of progress, which nobody can spend.</summary>
    bool IsConsumable { get; }
}
