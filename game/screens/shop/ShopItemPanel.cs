using ExponeaEvents;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>
/// Shows one offer of the shop and sells it for coins or gems; the gift for a video and the free chest have classes of
/// their own. A blueprint fills only the fields that its kind of offer shows.
/// </summary>
public class ShopItemPanel : ItemPanel
{
    public Button? button;
    public Image? itemImage, priceCurrencyIcon;

    /// <summary>The amount of a currency, or the grade of a container.</summary>
    public Label? itemCountLabel;

    public Label? priceCurrencyLabel;
    public Plate? topPartBkg;
    public List<Face> faces = [];

    protected ShopItem Offer { get; private set; } = new();

    protected IShopFront? Front => Item.GetAbove<IShopFront>();

    public override void Set(Item item)
    {
        Offer = (ShopItem)item;
        Refresh();
    }

    public override void Refresh()
    {
        ShowItem();
        SetItemPrice();
    }

    /// <summary>Shows the amount and what it costs.</summary>
    public virtual void SetItemPrice()
    {
        if (!Offer.IsContainer)
            itemCountLabel?.Text = Offer.numberOfItems == 0 ? "" : Numbers.Write(Offer.numberOfItems);
        if (float.IsInteger(Offer.cost)) priceCurrencyLabel?.SetNumber((long)Offer.cost);
        else priceCurrencyLabel?.Text = Numbers.Write(Offer.cost, decimals: ((decimal)Offer.cost).Scale);
        priceCurrencyIcon?.Picture = Offer.currencySprite;
        priceCurrencyIcon?.Item.IsActive = priceCurrencyIcon.Picture is not null;
    }

    /// <summary>Does nothing: the question is worded when it is asked.</summary>
    public void SetConfirmContent() { }

    public void BuyItemButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Take();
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
        if (!Offer.IsContainer) ShowGain();
        Front?.Sold(Offer);
    }

    public void ShowNotEnoughGemsPopup() => TellShortfall(DefinedStrings.hardCurrency);

    protected virtual void ShowItem()
    {
        button?.Item.Name = Offer.ID;
        itemImage?.Picture = Offer.itemSprite;
        // Boosters share the names of their grades with the chests.
        if (Offer.IsContainer) itemCountLabel?.SetText(Offer.itemID.Replace("booster", "chest"));
        if (Face.Find(faces, Offer.GrantedID) is not { } face) return;
        if (topPartBkg is not null) face.Paint(topPartBkg);
        itemCountLabel?.Color = face.text;
    }

    /// <summary>Answers a press: a currency is bought at once, an item after a question.</summary>
    protected virtual void Take()
    {
        LogClick();
        if (Offer.currencyID is not { } currency)
            Log.ErrorFormat("The offer '{0}' costs neither coins nor gems.", Offer.ID);
        else if (Till.CanPay(Offer))
        {
            if (Offer.itemType == ShopItem.ItemType.Currency) Buy();
            else ShopDialogs.Confirm(Offer.GrantedID, (long)Offer.cost, currency, PopupResult);
        }
        else if (Offer.currency == ShopItem.Currency.Hard) ShowNotEnoughGemsPopup();
        else TellShortfall(currency);
    }

    protected void LogClick() => ExponeaWrapper.LogShopItemClicked(
        Offer.itemID, (int)Offer.cost, Offer.currencyID ?? Analytics.realCurrency);

    /// <summary>Lets what was gained fly to the top bar.</summary>
    protected void ShowGain()
    {
        var from = itemImage?.Placement ?? Placement;
        Core.UI.GetWindow<TopHud>()?.currencyAnimator.StartAnimCoins(Offer.IsHintPack
            ? new AnimCoinsParameters(animTime: 1, coinsGained: 5, from, CurrencyType.Hints, Offer.GrantedID)
            : AnimCoinsParameters.OfGain(Offer.itemID, Offer.numberOfItems, from));
    }

    private void TellShortfall(string currency) => ShopDialogs.TellShortfall(currency, () => Front?.LeadTo(currency));
}
