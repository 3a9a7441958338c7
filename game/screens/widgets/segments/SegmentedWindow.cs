using System.Collections;
using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Trelvane.UI.Internal;

namespace Wordtug.Screens;

/// <summary>A window whose segments hang one below the other and scroll together.</summary>
public abstract class SegmentedWindow<T> : ModalWindow where T : Segment
{
    // A last segment with more rows is long enough to reach the top by itself.
    private const int MostRowsToPad = 2;

    private const float SettlingSeconds = 0.1f;

    /// <summary>Holds the segments, below whatever its blueprint puts there.</summary>
    public SceneItem contentTransform = null!;

    public ScrollView srollView = null!;

    /// <summary>The panel that is copied for each segment.</summary>
    public SceneItem segmentSceneItem = null!;

    /// <summary>The seconds that scrolling to a segment takes.</summary>
    public float scrollTime = 0.5f;

    /// <summary>Keeps track of the segment at the top of the view.</summary>
    public bool checkSelectedElement = true;

    /// <summary>Switches segments off while they are far outside the view.</summary>
    public bool disableUnvisibleSegments;

    /// <summary>How far a segment may lie above the view and below it before it is switched off.</summary>
    public float minimumVisiblePos, maxVisiblePos;

    /// <summary>What the window shows; those that are not enabled are removed before it is laid out.</summary>
    protected List<T> segments = [];

    private readonly List<SegmentPanel<T>> segmentPanels = [];
    private string? awaitedSegment;
    private Routine? scrolling;

    /// <summary>Another segment has come to the top of the view.</summary>
    public event Action<string>? SelectedEntryChanged;

    /// <summary>How far below the window's upper edge a segment lies that was scrolled to.</summary>
    public virtual float verticalOffset => 53;

    /// <summary>The name of the segment at the top of the view; none until the window is shown.</summary>
    public string? selectedEntry { get; private set; }

    /// <summary>Updates all segments after a change of what the player owns or chose.</summary>
    public virtual void RefreshSegments() => segmentPanels.ForEach(panel => panel.RefreshElements());

    private Placement Content => contentTransform.Placement;

    private float Scrolled => Content.AnchoredPosition.Y;

    private float ViewHeight => contentTransform.Parent!.Placement.Size.Y;

    /// <summary>Shows the window, perhaps after others, with that segment on top.</summary>
    public void Show(string segmentID)
    {
        ScrollToSegment(segmentID, isScrollAnimated: false);
        Show();
    }

    /// <summary>A hidden window has no places yet: it keeps the wish, and opens at that segment.</summary>
    public void ScrollToSegment(string segmentID, bool isScrollAnimated)
    {
        awaitedSegment = Item.IsActiveInTree ? null : segmentID;
        if (awaitedSegment is not null) return;
        if (segmentPanels.Find(panel => panel.segment.name == segmentID) is not { } goal)
        {
            Log.ErrorFormat("The window '{0}' has no segment '{1}' to scroll to.", Key, segmentID);
            return;
        }
        Arrange();
        var lowest = Math.Max(0, Content.Size.Y - ViewHeight);
        var place = Content.AnchoredPosition with { Y = Math.Clamp(ScrollPlaceOf(goal), 0, lowest) };
        srollView.Velocity = Vector2.Zero;
        scrolling?.Stop();
        if (isScrollAnimated)
        {
            scrolling = Core.FrameBehaviourHost.StartRoutine(ScrollEnumerator(place));
            return;
        }
        Content.AnchoredPosition = place;
        FollowScrolling();
    }

    /// <summary>Moves the content evenly to a place, also if the window is hidden meanwhile.</summary>
    public IEnumerator ScrollEnumerator(Vector2 targetPosition)
    {
        var start = Content.AnchoredPosition;
        for (var elapsed = 0f; elapsed < scrollTime; elapsed += GameTime.Delta)
        {
            Content.AnchoredPosition = Vector2.Lerp(start, targetPosition, elapsed / scrollTime);
            yield return null;
        }
        Content.AnchoredPosition = targetPosition;
    }

    /// <summary>Finds the segment at the top of the view, and tells when it is another than before.</summary>
    public void CheckSelectedElement()
    {
        SegmentPanel<T>? top = null;
        foreach (var panel in segmentPanels)
            if (Scrolled > ScrollPlaceOf(panel) - 1) top = panel;
        if (top is null || top.segment.name == selectedEntry) return;
        selectedEntry = top.segment.name;
        OnSelectedEntryChanged(selectedEntry);
    }

    public void DisableUnvisibleSegments()
    {
        foreach (var panel in segmentPanels)
        {
            var (top, height) = (TopOf(panel), panel.GetHeight());
            panel.Enable(Scrolled <= top + height + minimumVisiblePos && Scrolled >= top - height - maxVisiblePos);
        }
    }

    public void OnSelectedEntryChanged(string? newValue)
    {
        if (newValue is not null) SelectedEntryChanged?.Invoke(newValue);
    }

    /// <summary>Fills <see cref="segments"/>; a window that leaves it out has none.</summary>
    protected virtual void InitSegments() { }

    // Does nothing: a panel takes its segment itself.
    protected virtual void SetSegment(SegmentPanel<T> segmentPanel, int index) { }

    protected override void Initialize()
    {
        base.Initialize();
        InitSegments();
        segments.RemoveAll(segment => !segment.enabled);
        segmentPanels.AddRange(segments.Select(AddPanel));
        srollView.Scrolled += _ => FollowScrolling();
        UntilDestroyed.Add(() => scrolling?.Stop());
    }

    protected override void ExecuteShow(ShowCallArgs args)
    {
        base.ExecuteShow(args);
        if (!Item.IsActiveInTree) return;
        if (awaitedSegment is { } segmentID) ScrollToSegment(segmentID, isScrollAnimated: false);
        else Arrange();
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        foreach (var panel in segmentPanels) panel.FollowWritingDirection();
        Core.FrameBehaviourHost.InvokeAfterRealtime(DisableLayoutGroups, SettlingSeconds);
    }

    protected override void OnShown()
    {
        base.OnShown();
        selectedEntry = null;
        FollowScrolling();
    }

    // Each panel lies at the top of a place of its own, which has the room below it and stays while it is switched off.
    private SegmentPanel<T> AddPanel(T segment)
    {
        var room = new SceneItem(segment.name + "Segment", contentTransform) { Layer = Item.Layer };
        var panel = Blueprints.Clone(segmentSceneItem, room).Get<SegmentPanel<T>>()!;
        panel.Enable(true);
        panel.SetSegment(segment);
        var (size, top) = (panel.Placement.Size, new Vector2(0.5f, 1));
        room.Placement.Size = size + new Vector2(0, segment.segmentOffset);
        panel.Placement.Anchor(top, top, top, Vector2.Zero, size);
        return panel;
    }

    // The content reaches a whole view below the top of a short last segment, so that it can be scrolled to.
    private void Arrange()
    {
        Stage.Current.Layout.ArrangeNow(contentTransform);
        if (segmentPanels is not [.., { ElementsRows: <= MostRowsToPad } last]) return;
        var missing = TopOf(last) + ViewHeight - Content.Size.Y;
        if (missing < 1) return;
        RoomOf(last).Size += new Vector2(0, missing);
        Stage.Current.Layout.ArrangeNow(contentTransform);
    }

    private static Placement RoomOf(SegmentPanel<T> panel) => panel.Item.Parent!.Placement;

    // From the upper edge of the content.
    private float TopOf(SegmentPanel<T> panel) =>
        Content.Rect.Max.Y - RoomOf(panel).LocalPosition.Y - RoomOf(panel).Rect.Max.Y;

    // The view begins below the window's upper edge.
    private float ScrollPlaceOf(SegmentPanel<T> panel) =>
        TopOf(panel) - srollView.Placement.OffsetMax.Y - verticalOffset;

    private void DisableLayoutGroups()
    {
        if (!IsDestroyed) segmentPanels.ForEach(panel => panel.DisableLayoutGroup());
    }

    private void FollowScrolling()
    {
        if (checkSelectedElement) CheckSelectedElement();
        if (disableUnvisibleSegments) DisableUnvisibleSegments();
    }
}
