using Trelvane.Store;

namespace OstrelStore;

/// <summary>A currency as it is configured.</summary>
public sealed class Currency : ICurrency
{
    public string currencyID = "";
    public string nameLocalizedStringKey = "";
    public string priceFormatLocalizedStringKey = "";
    public bool isConsumable;

    /// <summary>What a player holds who has neither earned nor spent any.</summary>
    public int initialAmount;

    public string CurrencyID => currencyID;
    public string CurrencyNameLocaleKey => nameLocalizedStringKey;
    public string CurrencyPriceFormatLocaleKey => priceFormatLocalizedStringKey;
    public bool IsConsumable => isConsumable;
}
