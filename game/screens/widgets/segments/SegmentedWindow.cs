using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Trelvane.UI.Internal;

namespace Wordtug.Screens;

/// <summary>A window whose segments hang one below the other and scroll together.</summary>
public abstract class SegmentedWindow<T> : ModalWindow where T : Segment
{
    /// <summary>Holds the segments, below whatever its blueprint puts there.</summary>
    public SceneItem contentTransform = null!;

    public ScrollView srollView = null!;

    /// <summary>The panel that is copied for each segment.</summary>
    public SceneItem segmentSceneItem = null!;

    /// <summary>The room above a segment that was scrolled to.</summary>
    public float verticalOffset = 53;

    /// <summary>The seconds that scrolling to a segment takes.</summary>
    public float scrollTime = 0.5f;

    private readonly List<SegmentPanel<T>> segmentPanels = [];
    private string? awaitedSegment;

    /// <summary>Another segment has come to the top of the view.</summary>
    public event Action<string>? SelectedEntryChanged;

    /// <summary>The name of the segment at the top of the view; none until the window is shown.</summary>
    public string? selectedEntry { get; private set; }

    /// <summary>Updates all segments after a change of what the player owns or chose.</summary>
    public void RefreshSegments() => segmentPanels.ForEach(panel => panel.RefreshElements());

    /// <summary>Shows the window, perhaps after others, with that segment on top.</summary>
    public void Show(string segmentID)
    {
        awaitedSegment = segmentID;
        Show();
    }

    public void ScrollToSegment(string segmentID, bool isScrollAnimated)
    {
        if (segmentPanels.Find(panel => panel.segment.name == segmentID) is not { } goal)
        {
            Log.ErrorFormat("The window '{0}' has no segment '{1}' to scroll to.", Key, segmentID);
            return;
        }
        Stage.Current.Layout.ArrangeNow(contentTransform);
        var content = contentTransform.Placement;
        var lowest = Math.Max(0, content.Size.Y - contentTransform.Parent!.Placement.Size.Y);
        var place = content.AnchoredPosition with { Y = Math.Clamp(TopOf(goal) - verticalOffset, 0, lowest) };
        srollView.Velocity = Vector2.Zero;
        content.StopTweens();
        if (isScrollAnimated) content.MoveAnchoredTo(place, scrollTime).Ease(Easing.Linear);
        else CheckSelectedElement(content.AnchoredPosition = place);
    }

    protected abstract IEnumerable<T> GenerateSegments();

    protected override void Initialize()
    {
        base.Initialize();
        foreach (var segment in GenerateSegments().Where(segment => segment.enabled))
        {
            var panel = Blueprints.Clone(segmentSceneItem, contentTransform).Get<SegmentPanel<T>>()!;
            panel.Item.IsActive = true;
            panel.SetSegment(segment);
            segmentPanels.Add(panel);
        }
        srollView.Scrolled += CheckSelectedElement;
    }

    protected override void ExecuteShow(ShowCallArgs args)
    {
        base.ExecuteShow(args);
        // What is hidden has no places yet.
        if (awaitedSegment is { } segmentID && Item.IsActiveInTree) ScrollToSegment(segmentID, isScrollAnimated: false);
        awaitedSegment = null;
    }

    protected override void OnShown()
    {
        base.OnShown();
        CheckSelectedElement(contentTransform.Placement.AnchoredPosition);
    }

    // From the upper edge of the content.
    private float TopOf(SegmentPanel<T> panel) =>
        contentTransform.Placement.Rect.Max.Y - panel.Placement.LocalPosition.Y - panel.Placement.Rect.Max.Y;

    private void CheckSelectedElement(Vector2 place)
    {
        var top = segmentPanels.FindLast(panel => place.Y > TopOf(panel) - 1 - verticalOffset)?.segment.name;
        if (top is null || top == selectedEntry) return;
        selectedEntry = top;
        Guard.Each(SelectedEntryChanged, hearer => hearer(top));
    }
}
