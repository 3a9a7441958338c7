using System.Numerics;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>Shows a segment: its title, and its items in rows. Its blueprint is as high as one row needs.</summary>
public abstract class SegmentPanel<T> : FrameBehaviour where T : Segment
{
    private const int SmallCount = 3;

    /// <summary>Carries the title; a segment that stands alone needs none.</summary>
    public Label? segmentTitle;

    /// <summary>Holds the panels.</summary>
    public GridLayout layoutGroup = null!;

    /// <summary>The panel that is copied for each item.</summary>
    public SceneItem itemPanelSceneItem = null!;

    private readonly List<ItemPanel> panels = [];
    private bool initialized, wasMirrored;

    public IReadOnlyList<ItemPanel> Panels => panels;

    /// <summary>The segment that the panel shows.</summary>
    public T segment { get; set; } = null!;

    public int ElementsRows => (panels.Count - 1) / layoutGroup.columns + 1;

    public virtual void SetSegment(T segment) => Fill(segment, segment.Items.Count);

    /// <summary>Shows only the first three items, for windows without room for more.</summary>
    public virtual void SetSmallSegment(T segment) => Fill(segment, SmallCount);

    public void RefreshElements() => panels.ForEach(panel => panel.Refresh());

    public void DeactivateElements() => panels.ForEach(panel => panel.Item.IsActive = false);

    public float GetHeight() => Placement.Size.Y;

    /// <summary>Centres a last row that is not full, and leaves every panel where it then lies.</summary>
    public void DisableLayoutGroup()
    {
        if (!layoutGroup.IsWorking) return;   // its panels have no places yet, or their final ones
        var layout = Stage.Current.Layout;
        layoutGroup.centresLastRow = false;
        layout.ArrangeNow(layoutGroup.Item);
        (layoutGroup.IsOn, wasMirrored) = (false, layout.IsMirrored);
        var emptyCells = ElementsRows * layoutGroup.columns - panels.Count;
        var shift = (emptyCells > 0 ? layoutGroup.spacing.X : 0) + emptyCells * layoutGroup.cell.X / 2;
        foreach (var panel in panels.Where(panel => panel.isLastRow))
        {
            panel.SetHorizontalOffset(layoutGroup.mirrors && layout.IsMirrored ? -shift : shift);
            panel.AddHorizontalOffset();
        }
    }

    /// <summary>Lets the grid arrange the panels anew, if they were left in a language that runs otherwise.</summary>
    public void FollowWritingDirection()
    {
        if (layoutGroup.IsOn || wasMirrored == Stage.Current.Layout.IsMirrored) return;
        panels.ForEach(panel => panel.ForgetPosition());
        layoutGroup.IsOn = layoutGroup.centresLastRow = true;
    }

    /// <summary>Switches the panel on or off, as it comes into the view or leaves it; at first always on.</summary>
    public void Enable(bool enabled) => (Item.IsActive, initialized) = (enabled || !initialized, true);

    private void Fill(T shown, int count)
    {
        segment = shown;
        segmentTitle?.Text = segment.name;
        foreach (var item in segment.Items.Take(count))
        {
            var panel = Blueprints.Clone(itemPanelSceneItem, layoutGroup.Item).Get<ItemPanel>()!;
            panel.Item.IsActive = true;
            panel.Set(item);
            panels.Add(panel);
        }
        for (var i = 0; i < panels.Count; i++)
            panels[i].SetLastRow(ElementsRows > 1 && i >= layoutGroup.columns * (ElementsRows - 1));
        Placement.Size += new Vector2(0, (ElementsRows - 1) * (layoutGroup.cell.Y + layoutGroup.spacing.Y));
    }
}
