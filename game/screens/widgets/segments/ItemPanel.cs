namespace Wordtug.Screens;

/// <summary>Shows one item of a segment; by itself it shows nothing.</summary>
public class ItemPanel : FrameBehaviour
{
    private float horizontalOffset;
    private float? baseHorizontalPosition;

    /// <summary>Whether it lies in the last of several rows.</summary>
    public bool isLastRow { get; set; }

    public virtual void Set(Item item) { }

    /// <summary>Updates the panel after a change of what the player owns or chose.</summary>
    public virtual void Refresh() { }

    public void SetLastRow(bool isLastRow) => this.isLastRow = isLastRow;

    /// <summary>Notes a shift to the side, counted from where the panel lay at the first call.</summary>
    public void SetHorizontalOffset(float offset)
    {
        baseHorizontalPosition ??= Placement.AnchoredPosition.X;
        horizontalOffset = offset;
    }

    /// <summary>The next shift counts from where the panel lies then.</summary>
    public void ForgetPosition() => baseHorizontalPosition = null;

    /// <summary>Moves the panel by that shift; a second call moves it no further.</summary>
    public void AddHorizontalOffset()
    {
        if (baseHorizontalPosition is { } x)
            Placement.AnchoredPosition = Placement.AnchoredPosition with { X = x + horizontalOffset };
    }
}
