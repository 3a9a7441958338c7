using System.Numerics;

namespace Wordtug.Engine;

/// <summary>How large a group makes its children.</summary>
public enum ChildSize
{
    /// <summary>As large as they are.</summary>
    Keep,
    /// <summary>As large as they want to be; texts give way when the room is too small.</summary>
    Preferred,
    /// <summary>All alike, so that they fill the room.</summary>
    Fill,
}

/// <summary>Arranges the children of its item. Switched off, it leaves them where they are.</summary>
public abstract class LayoutGroup : FrameBehaviour, ILayoutElement
{
    public Margins padding;

    /// <summary>Where the children stand when there is room to spare.</summary>
    public TextAlign align = TextAlign.TopLeft;

    /// <summary>Runs from right to left in languages that do.</summary>
    public bool mirrors = true;

    private readonly List<SceneItem> members = [];
    private Vector2 arrangedSize;

    public float PreferredWidth { get; private set; }

    public float PreferredHeight { get; private set; }

    /// <summary>The children that take part, in order.</summary>
    protected IReadOnlyList<SceneItem> Members => members;

    public void MeasureWidth()
    {
        members.Clear();
        foreach (var child in Item.Children)
            if (child.IsActiveInTree && child.Get<LayoutHint>() is not { IsOn: true, isLeftOut: true })
                members.Add(child);
        PreferredWidth = Measure(0) + padding.Both(0);
    }

    public void MeasureHeight() => PreferredHeight = Measure(1) + padding.Both(1);

    internal void Arrange(int axis)
    {
        Arrange(axis, Placement.Size[axis] - padding.Both(axis));
        arrangedSize = Placement.Size;
    }

    /// <summary>The length that the members want along an axis: 0 is the width, 1 the height.</summary>
    protected abstract float Measure(int axis);

    protected abstract void Arrange(int axis, float room);

    /// <summary>Which part of the spare room lies before the members.</summary>
    protected float Alignment(int axis) => (axis == 0 ? (int)align % 3 : (int)align / 3) / 2f;

    /// <summary>Puts a child at a distance from the left or upper edge, inside the padding.</summary>
    protected void Place(SceneItem child, int axis, float start, float length)
    {
        start += padding.Start(axis);
        if (axis == 0 && mirrors && Stage.Current.Layout.IsMirrored) start = Placement.Size.X - start - length;
        var place = child.Placement;
        var (min, max, at, delta) = (place.AnchorMin, place.AnchorMax, place.AnchoredPosition, place.SizeDelta);
        min[axis] = max[axis] = axis;   // the left edge is 0, the upper one 1
        delta[axis] = length;
        at[axis] = axis == 0 ? start + place.Pivot.X * length : -start - (1 - place.Pivot.Y) * length;
        if ((min, max, at, delta) != (place.AnchorMin, place.AnchorMax, place.AnchoredPosition, place.SizeDelta))
            place.Anchor(min, max, place.Pivot, at, delta);
    }

    protected override void OnActivated() => Stage.Current.Layout.Request(this);

    protected override void OnRectChanged()
    {
        if (Placement.Size != arrangedSize) Stage.Current.Layout.Request(this);
    }
}
