namespace Wordtug.Cards;

/// <summary>A card that the player owns, as saves hold it. Each change is stored with the collection.</summary>
public sealed class PlayerCard
{
    public bool isAvailable;
    public string cardID = "";

    /// <summary>Counted from 0.</summary>
    public int level;

    /// <summary>Since the card was won, on all levels together.</summary>
    public int cardsCollected;

    public PlayerCard() { }

    public PlayerCard(string cardID, int level, int cardsCollected, bool isAvailable) =>
        (this.cardID, this.level, this.cardsCollected, this.isAvailable) = (cardID, level, cardsCollected, isAvailable);

    /// <summary>None when the card has been taken out of the catalogue.</summary>
    public Card? Card => CardsManager.GetCard(cardID);

    public int Level { get => level; set => Store(ref level, value); }

    public int CardsCollected { get => cardsCollected; set => Store(ref cardsCollected, value); }

    /// <summary>The copies that must have been collected in all to leave the level.</summary>
    public int CardsToNextLevel => CardsManager.GetCardsNeededToLevelUp(level);

    /// <summary>A card that got its level without the copies is given them first.</summary>
    public int CardsCollectedOnCurrentLevel
    {
        get
        {
            CardsCollected = Math.Max(cardsCollected, CardsToThisLevel);
            return cardsCollected - CardsToThisLevel;
        }
    }

    public int CardsToCollectToLevelUpOnCurrentLevel => CardsToNextLevel - CardsToThisLevel;

    public float CurrentLevelProgress => Math.Min(1, UnlimitedProgress);

    public bool IsCardReadyToUpgrade => cardsCollected >= CardsToNextLevel;

    public bool IsCardMaximized => level >= CardsManager.cardsConfig.maximumLevel;

    public bool IsMaximumCardCopiesAmountAchieved => cardsCollected >= CardsManager.cardsCopiesOnMaxLevel;

    public bool IsCardStillUpgradable => !IsCardMaximized && !IsMaximumCardCopiesAmountAchieved;

    /// <summary>A level that takes no copies is complete.</summary>
    internal float UnlimitedProgress => CardsToCollectToLevelUpOnCurrentLevel is > 0 and var needed
        ? (float)CardsCollectedOnCurrentLevel / needed
        : 1;

    private int CardsToThisLevel => CardsManager.GetCardsNeededToLevelUp(level - 1);

    public void AddCards(int amount) =>
        CardsCollected = Math.Min(cardsCollected + amount, CardsManager.cardsCopiesOnMaxLevel);

    public void RemoveCards(int amount) => CardsCollected = Math.Max(0, cardsCollected - amount);

    /// <summary>Levels up when there are enough copies. The caller sees to price and highest level.</summary>
    public void TryLevelUp()
    {
        if (IsCardReadyToUpgrade) LevelUp();
    }

    public void LevelUp()
    {
        Level++;
        PlayerCards.OnCardUpgraded(cardID);
    }

    private void Store(ref int number, int value)
    {
        if (number == value) return;
        number = value;
        if (PlayerCards.GetCard(cardID) == this) PlayerCards.StoreCollection();
    }
}
