namespace Wordtug.Engine;

/// <summary>Tells the group above what its item wants, whatever its other components say.</summary>
public sealed class LayoutHint : FrameBehaviour
{
    /// <summary>Fixed sizes; less than 0 leaves them to the other components.</summary>
    public float width = -1, height = -1;

    /// <summary>Takes spare room in a row or a column, as much as its share among its neighbours.</summary>
    public float share;

    /// <summary>Whether the group above ignores this item and leaves it where it stands.</summary>
    public bool isLeftOut;

    protected override void OnActivated() => Stage.Current.Layout.Request(this);

    protected override void OnDeactivated() => Stage.Current.Layout.Request(this);
}
