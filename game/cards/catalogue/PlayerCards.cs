using Trelvane;

namespace Wordtug.Cards;

/// <summary>A card that the player owns, as saves hold it.</summary>
public sealed class PlayerCard
{
    public bool isAvailable;
    public string cardID = "";

    /// <summary>The card's level, counted from 0.</summary>
    public int level;

    /// <summary>The copies collected since the card was won, on all levels together.</summary>
    public int cardsCollected;
}

/// <summary>The player's cards, and the three that go into a round.</summary>
public static class PlayerCards
{
    public const int slotsCount = 3;

    private const string availableCardsKey = "AVAILABLE_CARDS", currentCardsKey = "CURRENT_CARDS";

    public static IReadOnlyDictionary<string, PlayerCard> availableCards =>
        Core.Data.GetProperty<Dictionary<string, PlayerCard>?>(availableCardsKey).Value ?? [];

    /// <summary>The identifier of the card in each slot; empty ones hold none.</summary>
    public static IReadOnlyList<string?> currentCards =>
        Core.Data.GetProperty<string?[]?>(currentCardsKey).Value ?? new string?[slotsCount];

    /// <summary>The level of a card; -1 when the player does not own it.</summary>
    public static int GetCardLevel(string cardID) => availableCards.GetValueOrDefault(cardID)?.level ?? -1;
}
