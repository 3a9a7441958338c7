using Wordtug.Cards;

namespace Wordtug.Progression;

/// <summary>One thing that came out of a chest or a booster, as saves hold it.</summary>
public sealed class ChestReward
{
    public Rarity rarity;
    public Type type;
    public Card? card;

    /// <summary>A currency, a theme, the rarity of an avatar ("rareAvatar"), or "Card" for every card.</summary>
    public string rewardID = "";

    public int amount;

    /// <summary>A card that the player did not own when it was drawn.</summary>
    public bool isNew;

    public ChestReward() { }

    public ChestReward(Card card, int amount) : this(Type.Card, "Card", amount, card.group) => this.card = card;

    public ChestReward(Type type, string rewardID, int amount, Rarity rarity) =>
        (this.type, this.rewardID, this.amount, this.rarity) = (type, rewardID, amount, rarity);

    public enum Type
    {
        Card = 0,
        Currency = 1,
        Item = 2,
        Avatar = 3,
        Theme = 4,
    }

    /// <summary>What the player gets: coins are drawn in units of many.</summary>
    public int PaidAmount =>
        rewardID == DefinedStrings.softCurrency ? amount * (int)ChestRewardsManager.config.NCoin : amount;
}
