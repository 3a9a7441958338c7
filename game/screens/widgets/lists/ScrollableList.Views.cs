using System.Numerics;

namespace Wordtug.Screens;

// Building the views, moving them from one end to the other, and scaling them.
public partial class ScrollableList
{
    private const int MostRowsPerFrame = 25;

    // A length that is a whole number of elements, but for rounding, counts as that number.
    private const float Slack = 0.001f;

    private readonly List<IScrollableElement> views = [];
    private readonly List<Placement> drawingOrder = [];
    private float singleElementSecondarySize;

    // The row of entries that the first view shows.
    private int firstRow;

    /// <summary>The views, from the start of the list to its end.</summary>
    public IReadOnlyList<IScrollableElement> elements => views;

    /// <summary>The distance between two rows.</summary>
    public float singleElementSize { get; private set; }

    /// <summary>Views in a row.</summary>
    public int secondarySize { get => grid ? field : 1; set; } = 1;

    public int slotsCount { get; private set; }

    /// <summary>The first slot inside the list's rectangle.</summary>
    public int firstSlotIndex => additionalVisibleElements;

    public int lastSlotIndex => slotsCount - additionalVisibleElements - 1;

    /// <summary>The entry index of the first view.</summary>
    public int currentFirst => firstRow * secondarySize;

    private int Rows => views.Count / secondarySize;

    public void SetElement(IScrollableElement view, int entryIndex) => view.DisplayValue(GetEntryAtIndex(entryIndex));

    private void Resize(int axis, float unit)
    {
        if (resizeMode == ResizeMode.None) return;
        var length = Placement.Size[axis];
        var count = Math.Max(1, length / unit);
        var isCut = resizeMode is ResizeMode.Cut or ResizeMode.CenteredCut;
        var growth = Vector2.Zero;
        growth[axis] = (isCut ? MathF.Floor(count + Slack) : MathF.Ceiling(count - Slack)) * unit - length;
        var isCentred = resizeMode is ResizeMode.CenteredCut or ResizeMode.CenteredExtend;
        var lowShare = isCentred ? 0.5f : axis;   // the far end is the right one, or the lower one
        Placement.OffsetMin -= growth * lowShare;
        Placement.OffsetMax += growth * (1 - lowShare);
    }

    private void GenerateElements()
    {
        foreach (var view in views) view.Item.Destroy();
        views.Clear();
        elementBlueprint.IsActive = false;
        PrepareContent();
        topShift = bottomShift = Vector3.Zero;
        secondarySize = Math.Max(1, (int)MathF.Ceiling(Across(Placement.Size) / singleElementSecondarySize - Slack));
        slotsCount = (int)MathF.Ceiling(Along(Placement.Size) / singleElementSize - Slack)
            + 2 * additionalVisibleElements;
        firstRow = staticList ? 0 : -additionalVisibleElements - 1;
        var count = staticList ? entries.Count : (slotsCount + 2) * secondarySize;
        for (var i = 0; i < count; i++)
            views.Add(CreateElement(SecondaryIndex(i)));
        drawingOrder.Clear();
        drawingOrder.AddRange(views.Select(view => view.Placement));
        PlaceViews();
        AdjustElements();
    }

    private void PrepareContent()
    {
        var (min, max) = grid ? (0, 1) : (Across(content.AnchorMin), Across(content.AnchorMax));
        content.Anchor(Point(StartEdge, min), Point(StartEdge, max), Point(StartEdge, 0.5f), Vector2.Zero,
            grid ? Vector2.Zero : content.SizeDelta);
    }

    private IScrollableElement CreateElement(int column)
    {
        var item = Blueprints.Clone(elementBlueprint, content.Item);
        var (place, size) = (item.Placement, elementBlueprint.Placement.Size);
        if (grid)
        {
            var across = singleElementSecondarySize * (0.5f + column);
            place.Anchor(Vector2.UnitY, Vector2.UnitY, place.Pivot, Point(0, IsVertical ? across : -across), size);
        }
        else
        {
            place.Anchor(Point(StartEdge, Across(place.AnchorMin)), Point(StartEdge, Across(place.AnchorMax)),
                place.Pivot, Vector2.Zero, Point(Along(size), Across(place.SizeDelta)));
        }
        item.IsActive = true;
        return item.Get<IScrollableElement>()
            ?? throw new InvalidOperationException($"The views of '{Item.Name}' need an IScrollableElement.");
    }

    private void PlaceViews()
    {
        for (var i = 0; i < views.Count; i++)
        {
            var place = views[i].Placement;
            var distance = FirstRowDistance + (firstRow + AdjustIndexForGrid(i)) * singleElementSize - FoldedLength;
            place.AnchoredPosition = Point(Forward * distance, Across(place.AnchoredPosition));
        }
    }

    // A row changes ends only when it is a whole slot beyond its resting place, so a trembling finger moves none.
    private void Recycle()
    {
        if (staticList) return;
        var slot = SlotOfView(0) - PlaceOfSlot(-1) - 1;
        var rows = slot <= -2 ? (int)(-1 - slot) : slot >= 0 ? -(int)(slot + 1) : 0;
        if (rows == 0) return;
        rows = Math.Clamp(rows, -MostRowsPerFrame, MostRowsPerFrame);
        ShiftRows(rows);
        var moved = Math.Min(Math.Abs(rows) * secondarySize, views.Count);
        var first = rows > 0 ? views.Count - moved : 0;
        for (var i = first; i < first + moved; i++) SetElement(views[i], currentFirst + i);
    }

    // Turning the ring of views keeps every entry that stays on the view that it had.
    private void ShiftRows(int rows)
    {
        firstRow += rows;
        var turn = Wrap(rows * secondarySize, views.Count);
        views.Reverse(0, turn);
        views.Reverse(turn, views.Count - turn);
        views.Reverse();
        PlaceViews();
    }

    private void AdjustElements()
    {
        if (centralSlot == -1 || (selectedElementScaleFactor == 1 && unselectedElementScaleFactor == 1)) return;
        float farthest = Math.Max(centralSlot, slotsCount - centralSlot);
        for (var i = 0; i < views.Count; i++)
        {
            var nearness = 1 - Math.Min(1, Math.Abs(PlaceOfSlot(centralSlot) - SlotOfView(i)) / farthest);
            views[i].Placement.LocalScale = new Vector3(
                float.Lerp(unselectedElementScaleFactor, selectedElementScaleFactor, MathF.Pow(nearness, scaleCurve)));
        }
        DrawLargestLast();
    }

    // An insertion sort: stable, free of garbage, and done in one pass on most frames.
    private void DrawLargestLast()
    {
        for (var i = 1; i < drawingOrder.Count; i++)
            for (var j = i; j > 0 && drawingOrder[j - 1].LocalScale.X > drawingOrder[j].LocalScale.X; j--)
                (drawingOrder[j - 1], drawingOrder[j]) = (drawingOrder[j], drawingOrder[j - 1]);
        for (var i = 0; i < drawingOrder.Count; i++)
            if (drawingOrder[i].Item.SiblingIndex != i) drawingOrder[i].Item.SiblingIndex = i;
    }
}
