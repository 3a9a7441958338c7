using System.Globalization;
using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>The bar above the menu: the captain, and what the player owns.</summary>
public sealed class TopHud : HudWindow
{
    public Label cashLabel = null!, hintsLabel = null!;

    protected override void Initialize()
    {
        base.Initialize();
        Core.Store.CurrencyCountChanged += RefreshCurrency;
        RefreshCurrency("Soft", Core.Store.GetCurrencyCount("Soft"));
        RefreshCurrency("hint", Core.Store.GetCurrencyCount("hint"));
    }

    protected override void Deinitialize()
    {
        base.Deinitialize();
        Core.Store.CurrencyCountChanged -= RefreshCurrency;
    }

    private void RefreshCurrency(string currencyID, long count)
    {
        if ((currencyID switch { "Soft" => cashLabel, "hint" => hintsLabel, _ => null }) is { } label)
            label.Text = count.ToString("N0", CultureInfo.CurrentCulture);
    }
}
