using ExponeaEvents;
using Trelvane;
using Wordtug.Progression;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Screens;

/// <summary>Takes the price of the shop's goods and hands them over, both in one save.</summary>
public static class Till
{
    /// <summary>The fraction of a price is never taken, but an item is offered only to those who have it too.</summary>
    public static bool CanPay(ShopItem item) =>
        item.currencyID is { } currency && Core.Store.GetCurrencyCount(currency)
            >= (item.itemType == ShopItem.ItemType.Item ? item.cost : Math.Truncate(item.cost));

    /// <summary>A currency is added at once; a chest or a booster is owed. False when the player cannot pay.</summary>
    public static bool TrySell(ShopItem item)
    {
        var price = (int)item.cost;
        if (item.currencyID is not { } currency || !Core.Store.TryReduceCurrency(currency, price)) return false;
        if (currency == DefinedStrings.hardCurrency)
            ExponeaWrapper.LogGemsPayment(Analytics.causeItemBuy, price, item.numberOfItems, item.itemID);
        else ExponeaWrapper.LogCoinsPayment(Analytics.causeItemBuy, price, item.numberOfItems, item.itemID);
        if (item.IsContainer) OwedRewards.Owe(new RewardsContainer(item.itemID, Analytics.locationShop));
        else Core.Store.AddCurrency(item.GrantedID, item.numberOfItems);
        if (item.itemID == DefinedStrings.softCurrency) MonetizationStatistics.AddCoinsFromIAPs(item.numberOfItems);
        if (item.itemID == DefinedStrings.hardCurrency) MonetizationStatistics.AddGemsFromIAPs(item.numberOfItems);
        return true;
    }
}
