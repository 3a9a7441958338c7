namespace Wordtug.Cards;

/// <summary>Finds cards in the catalogue.</summary>
public static class CardsManager
{
    public static CardsConfig cardsConfig => WSResourcesManager.cardsConfig;

    public static Card? GetCard(string cardID) => CardCatalogue.GetCard(cardID);
}
