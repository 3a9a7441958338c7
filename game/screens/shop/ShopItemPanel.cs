using ExponeaEvents;
using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>
/// Shows one offer of the shop and sells it: goods for coins or gems, a gift for a video, or the free chest. A
/// blueprint fills only the fields that its kind of offer shows.
/// </summary>
public partial class ShopItemPanel : ItemPanel
{
    // Two presses that follow as closely as this are one double click.
    private const double DoubleClickSeconds = 0.5;

    public Button? button;
    public Image? itemImage, priceCurrencyIcon;

    /// <summary>The amount of a currency, or the grade of a container.</summary>
    public Label? itemCountLabel;

    public Label? priceCurrencyLabel;
    public Plate? topPartBkg;
    public List<Face> faces = [];

    private ShopItem item = new();
    private double lastPress = double.NegativeInfinity;

    private IShopFront? Front => Item.GetAbove<IShopFront>();

    public override void Set(Item item)
    {
        this.item = (ShopItem)item;
        Refresh();
    }

    public override void Refresh()
    {
        if (item.isTimed) ShowFreeChest();
        else if (IsForVideo) ShowVideoGift();
        else ShowGoods();
        SetItemPrice();
    }

    /// <summary>Shows the amount and what it costs; the free chest has neither.</summary>
    public void SetItemPrice()
    {
        if (item.isTimed) return;
        if (IsForVideo)
        {
            ShowVideoPrice();
            return;
        }
        if (!item.IsContainer) itemCountLabel?.Text = item.numberOfItems == 0 ? "" : Numbers.Write(item.numberOfItems);
        if (float.IsInteger(item.cost)) priceCurrencyLabel?.SetNumber((long)item.cost);
        else priceCurrencyLabel?.Text = Numbers.Write(item.cost, decimals: ((decimal)item.cost).Scale);
        priceCurrencyIcon?.Picture = item.currencySprite;
        priceCurrencyIcon?.Item.IsActive = priceCurrencyIcon.Picture is not null;
    }

    /// <summary>Does nothing: the question is worded when it is asked.</summary>
    public void SetConfirmContent() { }

    public void BuyItemButton()
    {
        if (GameTime.RealNow - lastPress < DoubleClickSeconds) return;
        lastPress = GameTime.RealNow;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (item.isTimed)
        {
            TakeFreeChest();
            return;
        }
        ExponeaWrapper.LogShopItemClicked(item.itemID, (int)item.cost, item.currencyID ?? Analytics.realCurrency);
        if (IsForVideo) TakeVideo();
        else if (item.currencyID is { } currency) TakeGoods(currency);
    }

    public void PopupResult(int answer)
    {
        if (answer == ShopDialogs.BuyButton) Buy();
    }

    /// <summary>Buys without a question; the caller has seen that the player can pay.</summary>
    public void Buy()
    {
        if (!Till.TrySell(item))
        {
            EngineLog.Error("Something went wrong!");
            return;
        }
        if (!item.IsContainer) ShowGain();
        Front?.Sold(item);
    }

    public void ShowNotEnoughGemsPopup() => TellShortfall(DefinedStrings.hardCurrency);

    protected override void OnActivated()
    {
        if (item.isTimed) SetTimer();
        FollowVideos();
    }

    private void ShowGoods()
    {
        button?.Item.Name = item.ID;
        itemImage?.Picture = item.itemSprite;
        // Boosters share the names of their grades with the chests.
        if (item.IsContainer) itemCountLabel?.SetText(item.itemID.Replace("booster", "chest"));
        if (Face.Find(faces, item.GrantedID) is not { } face) return;
        if (topPartBkg is not null) face.Paint(topPartBkg);
        itemCountLabel?.Color = face.text;
    }

    // A currency is bought at once, an item after a question.
    private void TakeGoods(string currency)
    {
        if (Till.CanPay(item))
        {
            if (item.itemType == ShopItem.ItemType.Currency) Buy();
            else ShopDialogs.Confirm(item.GrantedID, (long)item.cost, currency, PopupResult);
        }
        else if (item.currency == ShopItem.Currency.Hard) ShowNotEnoughGemsPopup();
        else TellShortfall(currency);
    }

    private void TellShortfall(string currency) => ShopDialogs.TellShortfall(currency, () => Front?.LeadTo(currency));

    private void ShowGain()
    {
        var from = itemImage?.Placement ?? Placement;
        Core.UI.GetWindow<TopHud>()?.currencyAnimator.StartAnimCoins(item.IsHintPack
            ? new AnimCoinsParameters(animTime: 1, coinsGained: 5, from, CurrencyType.Hints, item.GrantedID)
            : AnimCoinsParameters.OfGain(item.itemID, item.numberOfItems, from));
    }
}
