namespace Wordtug.Engine;

/// <summary>
/// Leaves its item's children where their blueprint put them, but on the other side in languages that run from right
/// to left.
/// </summary>
public sealed class MirrorLayout : LayoutGroup
{
    private readonly HashSet<SceneItem> turned = [];

    protected override float Measure(int axis) => Placement.Size[axis] - padding.Both(axis);

    protected override void Arrange(int axis, float room)
    {
        var isMirrored = mirrors && Stage.Current.Layout.IsMirrored;
        foreach (var member in Members)
            if (isMirrored ? turned.Add(member) : turned.Remove(member)) Turn(member.Placement);
    }

    private static void Turn(Placement place)
    {
        var (min, max, pivot, at) = (place.AnchorMin, place.AnchorMax, place.Pivot, place.AnchoredPosition);
        place.Anchor(min with { X = 1 - max.X }, max with { X = 1 - min.X }, pivot with { X = 1 - pivot.X },
            at with { X = -at.X }, place.SizeDelta);
    }
}
