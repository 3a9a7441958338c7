namespace Wordtug.Cards;

/// <summary>A card with the picture that a list shows for it. Attack sorts first, then defence, then help.</summary>
public sealed record CardTemp(Card card, Picture? sprite) : IComparable<CardTemp>
{
    private int Rank => card.type switch
    {
        CardType.Attack => 0,
        CardType.Defence => 1,
        _ => 2,
    };

    public int CompareTo(CardTemp? other) => other is null ? 1 : Rank.CompareTo(other.Rank);
}
