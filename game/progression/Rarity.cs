namespace Wordtug.Progression;

/// <summary>How seldom a captain or a card is won.</summary>
public enum Rarity
{
    Normal = 0,
    Rare = 1,
    Epic = 2,
    Legendary = 3,
}
