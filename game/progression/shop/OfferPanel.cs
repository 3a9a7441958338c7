using ExponeaEvents;
using Trelvane;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>Shows one offer of the shop, and hears the press that takes it.</summary>
public abstract class OfferPanel : ItemPanel
{
    // Two presses that follow as closely as this are one double click.
    private const double DoubleClickSeconds = 0.5;

    private double lastPress = double.NegativeInfinity;

    protected ShopItem Offer { get; private set; } = new();

    protected IShopFront? Front => Item.GetAbove<IShopFront>();

    public override void Set(Item item)
    {
        Offer = (ShopItem)item;
        Refresh();
    }

    public void BuyItemButton()
    {
        if (GameTime.RealNow - lastPress < DoubleClickSeconds) return;
        lastPress = GameTime.RealNow;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (!Offer.isTimed)
            ExponeaWrapper.LogShopItemClicked(Offer.itemID, (int)Offer.cost, Offer.currencyID
                ?? Analytics.realCurrency);
        Take();
    }

    protected abstract void Take();

    /// <summary>Lets the currency that was gained fly to the top bar.</summary>
    protected void ShowGain(Placement from) => Core.UI.GetWindow<TopHud>()?.currencyAnimator
        .StartAnimCoins(AnimCoinsParameters.OfGain(Offer.itemID, Offer.numberOfItems, from));
}
