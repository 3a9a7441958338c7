using ExponeaEvents;
using Trelvane;

namespace Wordtug.Cards;

/// <summary>Sells a card's next level for coins; the price and the level are saved together.</summary>
public static class CardUpgrade
{
    private const string Cause = "card_upgrade";

    /// <summary>The card is owned, has the copies for a next level, and that level has a price.</summary>
    public static bool IsOffered(string cardID) =>
        PlayerCards.GetCard(cardID) is { IsCardReadyToUpgrade: true, IsCardMaximized: false }
        && PlayerCards.GetUpgradeCost(cardID) > 0;

    public static bool CanPay(string cardID) => Core.Store.GetCurrencyCount() >= PlayerCards.GetUpgradeCost(cardID);

    public static bool TryBuy(string cardID)
    {
        var price = PlayerCards.GetUpgradeCost(cardID);
        if (!IsOffered(cardID) || PlayerCards.GetCard(cardID) is not { Card: { } card } owned
            || !Core.Store.TryReduceCurrency(price))
            return false;
        ExponeaWrapper.LogCoinsPayment(Cause, price, 1, cardID, card.group.ToString());
        owned.TryLevelUp();
        return true;
    }
}
