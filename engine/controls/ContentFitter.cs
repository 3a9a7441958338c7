namespace Wordtug.Engine;

/// <summary>Gives its item the size that its content prefers.</summary>
public sealed class ContentFitter : FrameBehaviour
{
    public bool width, height;

    internal bool Fits(int axis) => IsOn && (axis == 0 ? width : height);

    internal void Fit(int axis)
    {
        if (!Fits(axis)) return;
        var size = Placement.Size;
        size[axis] = LayoutSystem.PreferredSize(Item, axis) ?? size[axis];
        Placement.Size = size;
    }

    protected override void OnActivated() => Stage.Current.Layout.Request(this);
}
