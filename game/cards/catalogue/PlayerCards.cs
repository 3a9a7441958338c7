using System.Globalization;
using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Cards;

/// <summary>
/// The player's cards, and the three that go into a round. Each change is saved at the end of its frame, and so
/// together with the price that was paid for it.
/// </summary>
public static class PlayerCards
{
    public const int slotsCount = 3;
    public const string availableCardsKey = "AVAILABLE_CARDS", currentCardsKey = "CURRENT_CARDS";

    /// <summary>A card was put on a slot of the deck; with the slot and the card's identifier.</summary>
    public static ISignal<Action<int, string?>> cardSet => Own.CardSet;

    public static ISignal<Action<string>> CardUnlocked => Own.CardUnlocked;

    public static ISignal<Action<string>> CardUpgraded => Own.CardUpgraded;

    public static IReadOnlyDictionary<string, PlayerCard> availableCards => Collection.Value ?? [];

    /// <summary>The identifier of the card in each slot; empty ones hold none.</summary>
    public static IReadOnlyList<string?> currentCards => Deck.Value ?? new string?[slotsCount];

    public static int AvailableCardsCount => availableCards.Count;

    /// <summary>Of the levels as the player reads them, over the whole catalogue; a card not owned counts 0.</summary>
    public static float AverageCardLevel =>
        Average([.. CardsManager.cardsConfig.cards.Select(card => GetCardVisibleLevel(card.ID))]);

    /// <summary>For tuning: each reading is logged as an error, so that it stands out.</summary>
    public static float AverageOwnedCardLevel
    {
        get
        {
            var average = Average([.. Owned.Select(card => card.level + 1)]);
            Log.ErrorFormat("returned cards average owned level: {0}", average);
            return average;
        }
    }

    public static bool IsAnyCardUpgradeAvailable => GetUpgradeableCardID().Length > 0;

    public static bool AreAllCardsCollected => Owned.Count() == CardsManager.GetAllCardsNumber();

    public static bool AreAllCardsMaximized =>
        Collection.Value is null || (AreAllCardsCollected && Owned.All(card => card.IsCardMaximized));

    public static bool IsAnyCardMaximized => Owned.Any(card => card.IsCardMaximized);

    public static bool AreSlotsFullfilled => currentCards.Count(id => !string.IsNullOrEmpty(id)) >= slotsCount;

    private static State Own => Stage.Current.Own<State>();

    private static SmartProperty<Dictionary<string, PlayerCard>?> Collection =>
        Core.Data.GetProperty<Dictionary<string, PlayerCard>?>(availableCardsKey);

    private static SmartProperty<string?[]?> Deck => Core.Data.GetProperty<string?[]?>(currentCardsKey);

    // A card that was switched off stays in the save, and counts for nothing meanwhile.
    private static IEnumerable<PlayerCard> Owned => availableCards.Values.Where(card => card.Card is not null);

    public static int GetCollectedCardsNumber() => AvailableCardsCount;

    public static bool IsCardAvailable(string? cardID) => GetCard(cardID) is not null;

    /// <summary>None when the player does not own it.</summary>
    public static PlayerCard? GetCard(string? cardID) => Collection.Value?.GetValueOrDefault(cardID ?? "");

    /// <summary>-1 when the player does not own it.</summary>
    public static int GetCardLevel(string? cardID) => GetCard(cardID)?.level ?? -1;

    public static int GetCardVisibleLevel(string cardID) => GetCardLevel(cardID) + 1;

    public static bool IsCardReadyToUpgrade(string cardID) => GetCard(cardID) is { IsCardReadyToUpgrade: true };

    public static bool IsCardStillUpgradable(string cardID) => GetCard(cardID) is { IsCardStillUpgradable: true };

    public static bool IsCardMaximized(string cardID) => GetCard(cardID) is { IsCardMaximized: true };

    public static bool IsMaximumCardCopiesAmountAchieved(string cardID) =>
        GetCard(cardID) is { IsMaximumCardCopiesAmountAchieved: true };

    /// <summary>The copies that a card still takes until it has all for its last level.</summary>
    public static int GetMissingCopies(string cardID)
    {
        var needed = CardsManager.GetCardsNeededToLevelUp(CardsManager.cardsConfig.maximumLevel - 1);
        return IsCardMaximized(cardID) ? 0 : Math.Max(0, needed - (GetCard(cardID)?.cardsCollected ?? 0));
    }

    /// <summary>The first card that has the copies for a next level; empty when none has.</summary>
    public static string GetUpgradeableCardID() =>
        Owned.FirstOrDefault(card => card.IsCardReadyToUpgrade && !card.IsCardMaximized)?.cardID ?? "";

    public static bool IsAnyCardOfTypeAvailable(CardType type) => Owned.Any(card => card.Card?.type == type);

    /// <summary>The coins that the next level takes; 0 when there is none.</summary>
    public static int GetUpgradeCost(string cardID)
    {
        if (GetCard(cardID) is not { Card: { } card } owned) return 0;
        var costs = card.group switch
        {
            Rarity.Normal => CardsManager.cardsConfig.levellingNormalCardCosts,
            Rarity.Rare => CardsManager.cardsConfig.levellingRareCardCosts,
            _ => CardsManager.cardsConfig.levellingEpicCardCosts,
        };
        return costs.ElementAtOrDefault(owned.level + 1);
    }

    /// <summary>The copies of the present level, as "3/4".</summary>
    public static string GetProgress(string cardID) => GetCard(cardID) is { } card
        ? string.Create(CultureInfo.InvariantCulture,
            $"{card.CardsCollectedOnCurrentLevel}/{card.CardsToCollectToLevelUpOnCurrentLevel}")
        : "";

    /// <summary>The same as a share, which may be more than 1.</summary>
    public static float GetFloatProgress(string cardID) => GetCard(cardID)?.UnlimitedProgress ?? 0;

    public static float GetCurrentCardParameter(string? cardID) =>
        GetCard(cardID) is { Card: { } card } owned ? card.parameter.ElementAtOrDefault(owned.level) : 0;

    public static void UnlockCard(string cardID)
    {
        if (!(Collection.Value ??= []).TryAdd(cardID, new PlayerCard(cardID, 0, 0, isAvailable: true))) return;
        StoreCollection();
        Own.CardUnlocked.Listeners?.Invoke(cardID);
    }

    public static void LockCard(string cardID)
    {
        if ((Collection.Value ??= []).Remove(cardID)) StoreCollection();
    }

    /// <summary>Unlocks the card first where the player does not own it.</summary>
    public static void AddCards(string cardID, int amount)
    {
        UnlockCard(cardID);
        GetCard(cardID)?.AddCards(amount);
    }

    public static void RemoveCards(string cardID, int amount) =>
        (Collection.Value ??= []).GetValueOrDefault(cardID)?.RemoveCards(amount);

    public static PlayerCard? GetCardOnSlot(int slotIndex) => GetCard(currentCards.ElementAtOrDefault(slotIndex));

    /// <param name="cardID">None empties the slot.</param>
    public static void SetCardOnSlot(int slotIndex, string? cardID)
    {
        ArgumentOutOfRangeException.ThrowIfNegative(slotIndex);
        Deck.Value = [.. Enumerable.Range(0, slotsCount)
            .Select(slot => slot == slotIndex ? cardID : currentCards.ElementAtOrDefault(slot))];
        GameSave.SaveNow();
        if (slotIndex < slotsCount) Own.CardSet.Listeners?.Invoke(slotIndex, cardID);
    }

    public static bool IsCardRegisteredOnAnySlot(string cardID) => currentCards.Contains(cardID);

    public static void OnCardUpgraded(string cardID) => Own.CardUpgraded.Listeners?.Invoke(cardID);

    /// <summary>A change inside the map is unseen by the save until it is told.</summary>
    internal static void StoreCollection()
    {
        Collection.SendUpdateEvent(Collection.Value);
        GameSave.SaveNow();
    }

    private static float Average(int[] levels) => levels is [] ? 0 : (float)levels.Average();

    private sealed class State
    {
        public readonly Signal<Action<int, string?>> CardSet = new();
        public readonly Signal<Action<string>> CardUnlocked = new(), CardUpgraded = new();
    }
}
