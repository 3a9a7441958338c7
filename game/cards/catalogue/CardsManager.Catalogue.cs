using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Cards;

// Finds and draws cards among all that there are.
public static partial class CardsManager
{
    public static CardsConfig cardsConfig => WSResourcesManager.cardsConfig;

    /// <summary>The most copies that a card can hold.</summary>
    public static int cardsCopiesOnMaxLevel => GetCardsNeededToLevelUp(cardsConfig.maximumLevel);

    public static Card? GetCard(string? cardID) => cardsConfig.cards.Find(card => card.ID == cardID);

    /// <summary>In the order of the catalogue; what is left open does not narrow them down.</summary>
    public static List<Card> FilterCards(Rarity? rarity = null, CardType? type = null) =>
        cardsConfig.cards.FindAll(card => (rarity ?? card.group) == card.group && (type ?? card.type) == card.type);

    public static int GetAllCardsNumber() => cardsConfig.cards.Count;

    /// <summary>The copies that must have been collected in all to leave a level.</summary>
    public static int GetCardsNeededToLevelUp(int currentLevel) =>
        cardsConfig.levellingThresholds.ElementAtOrDefault(
            Math.Min(currentLevel, cardsConfig.levellingThresholds.Length - 1));

    public static Card? GetRandomCard(CardType? type = null) => GetRandomCards(1, type).FirstOrDefault();

    /// <summary>Different cards; fewer when there are not so many.</summary>
    public static List<Card> GetRandomCards(int length, CardType? type = null)
    {
        var cards = FilterCards(type: type).ToArray();
        Dice.Deal.Shuffle(cards);
        return [.. cards.Take(length)];
    }

    public static PlayerCard? GetRandomPlayerCard(CardType? type = null)
    {
        if (GetRandomPlayerCards(1, type) is [var card]) return card;
        Log.Error("Card Is NULL");
        return null;
    }

    /// <summary>Different cards at random levels, which nobody owns.</summary>
    public static List<PlayerCard> GetRandomPlayerCards(int length, CardType? type = null) =>
        GetRandomCards(length, type).ConvertAll(
            card => new PlayerCard(card.ID, Dice.Deal.Range(0, card.effectDuration.Length), 0, isAvailable: true));

    /// <summary>The common ones first; equal ones keep their order.</summary>
    public static List<PlayerCard> SortCards(IEnumerable<PlayerCard> cards) =>
        [.. cards.OrderBy(card => card.Card?.group)];
}
