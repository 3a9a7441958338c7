using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Shows what the player holds of one currency, anywhere.</summary>
public class CurrencyLabel : FrameBehaviour
{
    public string currencyId = "";
    public Label? coinsText;

    protected override void OnCreated()
    {
        UntilDestroyed.Add(Core.Store.ListenToBalances(Store_currencyCountChanged));
        Store_currencyCountChanged(currencyId, Core.Store.GetCurrencyCount(currencyId));
    }

    protected virtual void Store_currencyCountChanged(string currencyID, long count)
    {
        Log.InfoFormat("Update: CurrencyID: {0}", currencyID);
        if (currencyID == currencyId) coinsText?.SetNumber(count);
    }
}
