using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Goods for coins or gems. A currency is bought at once; a chest or a booster after a question.</summary>
public sealed class ShopItemPanel : OfferPanel
{
    public Button button = null!;
    public Image itemImage = null!, priceCurrencyIcon = null!;

    /// <summary>The amount of a currency, or the grade of a container.</summary>
    public Label itemCountLabel = null!;

    public Label priceCurrencyLabel = null!;
    public Plate topPartBkg = null!;
    public List<Face> faces = [];

    public override void Refresh()
    {
        button.Item.Name = Offer.ID;
        itemImage.Picture = Offer.itemSprite;
        // Boosters share the names of their grades with the chests.
        if (Offer.IsContainer) itemCountLabel.SetText(Offer.itemID.Replace("booster", "chest"));
        else itemCountLabel.SetNumber(Offer.numberOfItems);
        SetItemPrice();
        if (Face.Find(faces, Offer.itemID) is not { } face) return;
        face.Paint(topPartBkg);
        itemCountLabel.Color = face.text;
    }

    public void SetItemPrice()
    {
        priceCurrencyLabel.SetNumber((long)Offer.cost);
        priceCurrencyIcon.Picture = Offer.currencySprite;
    }

    public void PopupResult(int answer)
    {
        if (answer == ShopDialogs.BuyButton) Buy();
    }

    /// <summary>Buys without a question; the caller has seen that the player can pay.</summary>
    public void Buy()
    {
        if (!Till.TrySell(Offer))
        {
            EngineLog.Error("Something went wrong!");
            return;
        }
        if (!Offer.IsContainer) ShowGain(itemImage.Placement);
        Front?.Sold(Offer);
    }

    public void ShowNotEnoughGemsPopup() => TellShortfall(DefinedStrings.hardCurrency);

    protected override void Take()
    {
        if (Offer.currencyID is not { } currency) return;
        if (Till.CanPay(Offer))
        {
            if (Offer.IsContainer) ShopDialogs.Confirm(Offer.itemID, (long)Offer.cost, currency, PopupResult);
            else Buy();
        }
        else if (Offer.currency == ShopItem.Currency.Hard) ShowNotEnoughGemsPopup();
        else TellShortfall(currency);
    }

    private void TellShortfall(string currency) => ShopDialogs.TellShortfall(currency, () => Front?.LeadTo(currency));
}
