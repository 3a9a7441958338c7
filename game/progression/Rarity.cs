namespace Wordtug.Progression;

/// <summary>How rare an avatar or a card is.</summary>
public enum Rarity
{
    Normal = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}
