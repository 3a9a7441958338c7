namespace Wordtug.Screens;

/// <summary>A captain to choose from.</summary>
public sealed record AvatarItem(string itemID, Rarity rarity) : Item;

/// <summary>Captains that are shown together.</summary>
public sealed class AvatarSegment : Segment
{
    public List<AvatarItem> items = [];

    public override IReadOnlyList<Item> Items => items;
}

/// <summary>Shows a group of captains.</summary>
public sealed class AvatarSegmentPanel : SegmentPanel<AvatarSegment>;
