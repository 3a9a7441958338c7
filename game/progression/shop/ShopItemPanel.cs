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
        itemImage.Picture = AtlassedResourcesManager.GetShopItemSprite(Offer.ID);
        // Boosters share the names of their grades with the chests.
        if (Offer.IsContainer) itemCountLabel.SetText(Offer.itemID.Replace("booster", "chest"));
        else itemCountLabel.SetNumber(Offer.numberOfItems);
        SetItemPrice();
        if (Face.Find(faces, Offer.itemID) is not { } face) return;
        face.Paint(topPartBkg);
        itemCountLabel.Color = face.text;
    }

    protected override void Take()
    {
        if (Offer is { IsContainer: true, currencyID: { } currency } && Till.CanPay(Offer))
            ShopDialogs.Confirm(Offer.itemID, (long)Offer.cost, currency, Buy);
        else Buy();
    }

    private void SetItemPrice()
    {
        priceCurrencyLabel.SetNumber((long)Offer.cost);
        priceCurrencyIcon.Picture = AtlassedResourcesManager.GetCurrencySprite(Offer.currencyID ?? "ad");
    }

    private void Buy()
    {
        if (Till.TrySell(Offer))
        {
            if (!Offer.IsContainer) ShowGain(itemImage.Placement);
            Front?.Sold(Offer);
        }
        else if (Offer.currencyID is { } lacking) ShopDialogs.TellShortfall(lacking, () => Front?.LeadTo(lacking));
    }
}
