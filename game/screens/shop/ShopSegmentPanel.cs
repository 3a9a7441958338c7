namespace Wordtug.Screens;

/// <summary>Shows goods of one kind under their sign.</summary>
public sealed class ShopSegmentPanel : SegmentPanel<ShopSegment>
{
    public override void SetSegment(ShopSegment segment)
    {
        base.SetSegment(segment);
        WriteTitle();
    }

    public override void SetSmallSegment(ShopSegment segment)
    {
        base.SetSmallSegment(segment);
        WriteTitle();
    }

    private void WriteTitle() => segmentTitle?.SetText($"{segment.name.ToLowerInvariant()}Button");
}
