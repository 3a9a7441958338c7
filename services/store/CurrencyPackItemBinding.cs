/*
 * Turns a catalogue item into a pack of currency. Bind must run first, as it takes the currency
 * and the amount from the item's binding parameters; each ItemPurchased then adds the amount to
 * the player's balance through the store.
 */
using System.Globalization;
using Trelvane;

namespace OstrelStore.Bindings;

/// <summary>Makes an item a pack: each unit gives an amount of a currency.</summary>
public sealed class CurrencyPackItemBinding : IStoreItemBinding
{
    private const string currencyIdParamName = "currency", currencyCountParamName = "count";
    private const string bindingParameterErrorFormat = "Missing or misformated binding parameter '{0}' for item '{1}'";

    private string itemID = "", currendyId = "";
    private int currencyCount;

    public string GetCurrencyId() => currendyId;

    /// <summary>
    /// The remote value is asked for at every call. With 100 configured, a remote "250" gives 250,
    /// while an empty text or "2.5" gives 100.
    /// </summary>
    public int GetCurrencyCount() => int.TryParse(
        RemoteParameters.OfBinding(itemID, currencyCountParamName), CultureInfo.InvariantCulture, out var remote)
            ? remote
            : currencyCount;

    public void ItemPurchased(StoreItem storeItem, CurrencyPurchaseArgs purchaseArgs) =>
        Core.Store.AddCurrency(currendyId, GetCurrencyCount());

    public void Bind(StoreItem storeItem)
    {
        itemID = storeItem.itemID;
        currendyId = ValueOf(currencyIdParamName) ?? "";
        if (currendyId.Length == 0) ReportBroken(currencyIdParamName);
        // A missing count is not reported and leaves the field as it is, 0 in a new binding. Text
        // that is no whole number sets it to 0 and is reported.
        if (ValueOf(currencyCountParamName) is { } text
            && !int.TryParse(text, CultureInfo.InvariantCulture, out currencyCount))
            ReportBroken(currencyCountParamName);

        string? ValueOf(string name) => storeItem.bindingParameters.Find(parameter => parameter.name == name)?.value;
    }

    public void Unbind(StoreItem storeItem) { }

    private void ReportBroken(string parameter) => Exceptions.Throw(
        new ArgumentException(string.Format(bindingParameterErrorFormat, parameter, itemID)));
}
