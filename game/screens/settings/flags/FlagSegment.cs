namespace Wordtug.Screens;

/// <summary>A country to choose from, by its code of three letters.</summary>
public sealed record FlagItem(string countryCode) : Item;

/// <summary>The countries whose codes begin with one letter.</summary>
public sealed class FlagSegment : Segment
{
    public List<FlagItem> items = [];

    public override IReadOnlyList<Item> Items => items;
}

/// <summary>Shows the countries of one letter.</summary>
public sealed class FlagSegmentPanel : SegmentPanel<FlagSegment>;
