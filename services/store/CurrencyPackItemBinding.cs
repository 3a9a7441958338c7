using System.Globalization;
using Trelvane;

namespace OstrelStore.Bindings;

/// <summary>Makes an item a pack: each unit gives an amount of a currency.</summary>
public sealed class CurrencyPackItemBinding : IStoreItemBinding
{
    private const string CurrencyParameter = "currency", CountParameter = "count";

    private string itemID = "", currencyID = "";
    private int currencyCount;

    public string GetCurrencyId() => currencyID;

    public int GetCurrencyCount() =>
        int.TryParse(RemoteParameters.OfBinding(itemID, CountParameter), CultureInfo.InvariantCulture, out var remote)
            ? remote
            : currencyCount;

    public void ItemPurchased(StoreItem storeItem, CurrencyPurchaseArgs purchaseArgs) =>
        Core.Store.AddCurrency(currencyID, GetCurrencyCount());

    public void Bind(StoreItem storeItem)
    {
        itemID = storeItem.itemID;
        currencyID = ValueOf(CurrencyParameter) ?? "";
        if (currencyID.Length == 0) ReportBroken(CurrencyParameter);
        if (ValueOf(CountParameter) is { } text && !int.TryParse(text, CultureInfo.InvariantCulture, out currencyCount))
            ReportBroken(CountParameter);

        string? ValueOf(string name) => storeItem.bindingParameters.Find(parameter => parameter.name == name)?.value;
    }

    public void Unbind(StoreItem storeItem) { }

    private void ReportBroken(string parameter) => Exceptions.Throw(
        new ArgumentException($"Missing or misformated binding parameter '{parameter}' for item '{itemID}'"));
}
