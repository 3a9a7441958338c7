namespace Wordtug.Engine;

/// <summary>Arranges its item's children from left to right.</summary>
public sealed class HorizontalLayout() : LineLayout(0);

/// <summary>Arranges its item's children from top to bottom.</summary>
public sealed class VerticalLayout() : LineLayout(1);

/// <summary>Arranges its item's children one after another.</summary>
public abstract class LineLayout(int line) : LayoutGroup
{
    public float spacing;
    public ChildSize childWidth, childHeight;

    protected override float Measure(int axis)
    {
        var (sum, longest) = (0f, 0f);
        foreach (var member in Members)
        {
            var length = Wanted(member, axis);
            sum += length;
            longest = Math.Max(longest, length);
        }
        if (axis != line) return longest;
        return (SizeAlong(axis) == ChildSize.Fill ? longest * Members.Count : sum) + Gaps;
    }

    protected override void Arrange(int axis, float room)
    {
        if (axis == line) ArrangeAlong(axis, room - Gaps);
        else ArrangeAcross(axis, room);
    }

    private float Gaps => spacing * Math.Max(0, Members.Count - 1);

    private ChildSize SizeAlong(int axis) => axis == 0 ? childWidth : childHeight;

    private void ArrangeAcross(int axis, float room)
    {
        foreach (var member in Members)
        {
            var length = SizeAlong(axis) switch
            {
                ChildSize.Fill => room,
                ChildSize.Preferred => Math.Min(room, Wanted(member, axis)),
                _ => Wanted(member, axis),
            };
            Place(member, axis, (room - length) * Alignment(axis), length);
        }
    }

    private void ArrangeAlong(int axis, float room)
    {
        var (spare, shares, yielding) = (room, 0f, 0f);
        foreach (var member in Members)
        {
            spare -= Wanted(member, axis);
            shares += Share(member);
            if (Yields(member, axis)) yielding += Wanted(member, axis);
        }
        var fills = SizeAlong(axis) == ChildSize.Fill;
        var start = fills || shares > 0 || (spare < 0 && yielding > 0) ? 0 : spare * Alignment(axis);
        foreach (var member in Members)
        {
            var length = Wanted(member, axis);
            if (fills) length = room / Members.Count;
            else if (spare > 0 && shares > 0) length += spare * Share(member) / shares;
            else if (spare < 0 && Yields(member, axis)) length = Math.Max(0, length + spare * length / yielding);
            Place(member, axis, start, length);
            start += length + spacing;
        }
    }

    private static float Share(SceneItem member) => member.Get<LayoutHint>() is { IsOn: true } hint ? hint.share : 0;

    // What told a fixed size keeps it.
    private bool Yields(SceneItem member, int axis) =>
        SizeAlong(axis) == ChildSize.Preferred && LayoutSystem.FixedSize(member, axis) is null
        && LayoutSystem.PreferredSize(member, axis) is not null;

    private float Wanted(SceneItem member, int axis) => SizeAlong(axis) switch
    {
        ChildSize.Keep when member.Get<ContentFitter>()?.Fits(axis) != true => member.Placement.Size[axis],
        ChildSize.Fill => LayoutSystem.PreferredSize(member, axis) ?? 0,
        _ => LayoutSystem.PreferredSize(member, axis) ?? member.Placement.Size[axis],
    };
}
