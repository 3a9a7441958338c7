using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>A captain to choose from, or the player's picture in the social network.</summary>
public sealed record AvatarItem(string itemID, Rarity rarity, bool isFacebookAvatar = false) : Item
{
    public AvatarItem(bool isFacebookAvatar) : this("profilePicture", Rarity.Normal, isFacebookAvatar) { }
}

/// <summary>Captains that are shown together.</summary>
public sealed class AvatarSegment : Segment
{
    public List<AvatarItem> items = [];

    public override IReadOnlyList<Item> Items => items;
}

/// <summary>Shows a group of captains.</summary>
public sealed class AvatarSegmentPanel : SegmentPanel<AvatarSegment>
{
    /// <summary>Names the rarity that the captains share.</summary>
    public Label? rarityLabel;

    public Plate? rarityPlate;

    public override void SetSegment(AvatarSegment segment)
    {
        base.SetSegment(segment);
        segmentTitle?.SetText("chooseavatarLabel");
        rarityLabel?.SetText($"{segment.name}Captains");
        if (rarityPlate is not null)
            rarityPlate.Top = rarityPlate.Bottom = ColorsManager.ColorOf(segment.items[0].rarity);
    }
}
