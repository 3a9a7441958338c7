/*
 * Sells one kind of booster and opens those already held, with a single button for both. Click
 * reads the stock: with none it goes through TryBuy, the dialog, PopupResult and Buy; otherwise it
 * consumes one and opens the chest window. The store keeps counts and prices, so Setup must run
 * after each change to redraw the labels.
 */
using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Sells a booster as an item of the store, and opens one that the player holds.</summary>
public sealed class ChestShopElement : FrameBehaviour
{
    public string ItemType = DefinedStrings.booster_00, DefaultCurreny = "gold";
    public RewardsContainer rewardsContainer = new();

    /// <summary>Shown while the player holds any.</summary>
    public SceneItem held = null!;

    public Label heldLabel = null!, priceLabel = null!;

    private long Price => Core.Store.GetItemCurrencyCost(ItemType, DefaultCurreny);

    public void Setup()
    {
        var count = Core.Store.GetItemCount(ItemType);
        held.IsActive = count > 0;
        heldLabel.Text = $"x{count}";
        priceLabel.SetNumber(Price);
    }

    public void Click()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        // With a count of 0 the press buys; with 1 or more it consumes one, and the window opens
        // only if that succeeds.
        if (Core.Store.GetItemCount(ItemType) < 1) TryBuy();
        else if (Core.Store.ConsumeItem(ItemType)) OpenChestWindow.Show(rewardsContainer);
        else EngineLog.Error("TODO: not enough items");
        // Covers a booster just consumed; a purchase is answered later in the dialog, so Buy
        // refreshes again.
        Setup();
    }

    public void TryBuy()
    {
        if (Core.Store.CanPurchaseForCurrency(ItemType, DefaultCurreny, 1))
            ShopDialogs.Confirm(ItemType, Price, DefaultCurreny, PopupResult);
        else ShopDialogs.TellShortfall(DefaultCurreny, () => ShopWindow.Open(ShopConfig.SegmentOf(DefaultCurreny)));
    }

    public void PopupResult(int button)
    {
        if (button == ShopDialogs.BuyButton) Buy();
    }

    public void Buy()
    {
        if (Core.Store.TryItemPurchaseForCurrency(ItemType, DefaultCurreny)) Setup();
    }

    protected override void OnStarted() => Setup();
}
