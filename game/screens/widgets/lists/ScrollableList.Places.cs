using System.Numerics;

namespace Wordtug.Screens;

// Where slots, views and entries are. All of it follows from one number, the travel, so it holds for both directions
// and while a window's transition scales the list.
public partial class ScrollableList
{
    // The content is folded back by this many rounds of all views, which keeps its coordinates small.
    private const int screensCount = 10;

    private int foldedScreensCount;

    // How far the two ends of the slots were moved from where they were built.
    private Vector3 topShift, bottomShift;

    /// <summary>The position that the content would have if it were long enough for all entries.</summary>
    public Vector2 contentAnchoredPosition
    {
        get => PositionOf(Travel);
        set => Travel = -Forward * Along(value);
    }

    /// <summary>The content's real position along the list.</summary>
    public float contentOffset => Along(content.AnchoredPosition);

    /// <summary>Whether the content, as it is folded, reaches to the last entry.</summary>
    public bool isLastScreen => views.Count * (screensCount * (foldedScreensCount + 1) + 2) >= entries.Count;

    /// <summary>The place one step before the first slot, in the world.</summary>
    public Vector3 topPosition
    {
        get => GetSlotPosition(-1);
        set => topShift = Placement.ToLocal(value) - LocalPositionOf(-1);
    }

    /// <summary>The place one step after the last slot, in the world.</summary>
    public Vector3 bottomPosition
    {
        get => GetSlotPosition(slotsCount);
        set => bottomShift = Placement.ToLocal(value) - LocalPositionOf(slotsCount);
    }

    private bool IsVertical => scrollMode == ScrollMode.Vertical;

    private int Axis => IsVertical ? 1 : 0;

    // Later entries lie below, or to the right.
    private int Forward => IsVertical ? -1 : 1;

    // As an anchor: the top, or the left.
    private int StartEdge => IsVertical ? 1 : 0;

    private float FirstRowDistance => step != 0 ? Forward * initPos : singleElementSize / 2 + Forward * offset;

    private float FoldedLength => foldedScreensCount * screensCount * Rows * singleElementSize;

    private float LongestTravel => Math.Max(0, LengthOf(entries.Count) - Along(Placement.Size));

    // How far the list has been scrolled from its first entry.
    private float Travel
    {
        get => -Forward * contentOffset + FoldedLength;
        set
        {
            var folds = staticList ? 0 : Math.Max(0, (int)(value / (Rows * singleElementSize)) - 1) / screensCount;
            var isRefolded = folds != foldedScreensCount;
            foldedScreensCount = folds;
            content.AnchoredPosition = PositionOf(value - FoldedLength);
            View.AcceptPlace();
            if (!isRefolded) return;
            PlaceViews();
            SetContentSize();
            if (phase == Phase.Dragged && finger is not null) View.OnBeginDrag(finger);   // goes on from the new place
        }
    }

    /// <summary>The row of an entry.</summary>
    public int AdjustIndexForGrid(int index) => (index - SecondaryIndex(index)) / secondarySize;

    /// <summary>The column of an entry.</summary>
    public int SecondaryIndex(int index) => Wrap(index, secondarySize);

    public object? GetEntryAtIndex(int index)
    {
        if (loop && entries.Count > 0) index = Wrap(index, entries.Count);
        return index >= 0 && index < entries.Count ? entries[index] : null;
    }

    public int GetEntryIndexForElement(int viewIndex) => initiated ? viewIndex + currentFirst : -1;

    public object? GetEntryForElement(int viewIndex) => GetEntryAtIndex(GetEntryIndexForElement(viewIndex));

    public int GetElementIndexAtSlot(int slot) => NearestView(PlaceOfSlot(slot));

    public IScrollableElement? GetElementAtSlot(int slot) => views is [] ? null : views[GetElementIndexAtSlot(slot)];

    public int GetEntryIndexAtSlot(int slot) => GetEntryIndexForElement(GetElementIndexAtSlot(slot));

    public object? GetEntryAtSlot(int slot) => GetEntryForElement(GetElementIndexAtSlot(slot));

    public int GetSlotIndexAtGlobalSpacePosition(Vector3 globalPosition) =>
        Nearest((SlotAt(globalPosition) - PlaceOfSlot(0)) / (PlaceOfSlot(1) - PlaceOfSlot(0)), slotsCount);

    public int GetElementIndexAtGlobalSpacePosition(Vector3 globalPosition) => NearestView(SlotAt(globalPosition));

    public object? GetEntryAtGlobalSpacePosition(Vector3 globalPosition, bool returnValueWhileScrolling) =>
        views is [] || (!returnValueWhileScrolling && View.Velocity.X != 0)
            ? null
            : GetEntryForElement(GetElementIndexAtGlobalSpacePosition(globalPosition));

    public Vector3 GetSlotPosition(int slot) => Placement.ToWorld(GetSlotLocalPosition(slot));

    public Vector3 GetSlotLocalPosition(int slot) => LocalPositionOf(slot) + ShiftOf(slot);

    /// <summary>Where an entry is now, on the screen or beyond it, seen from the list's pivot.</summary>
    public Vector3 GetLocalPositionForElementAtIndex(int index) =>
        LocalPositionOf(SlotOfRow(AdjustIndexForGrid(index)));

    public Vector2 GetContentAnchoredPositionForEntry(int index, int slotIndex) =>
        PositionOf(TravelFor(index, slotIndex));

    private static int Wrap(int index, int count) => (index % count + count) % count;

    // The lower one of two that are equally near; -1 of none.
    private static int Nearest(float place, int count) =>
        Math.Min(Math.Max(0, (int)MathF.Ceiling(place - 0.5f)), count - 1);

    private float Along(Vector2 point) => point[Axis];

    private float Across(Vector2 point) => point[1 - Axis];

    private Vector2 Point(float along, float across) => IsVertical ? new(across, along) : new(along, across);

    private Vector2 PositionOf(float travel) => Point(-Forward * travel, Across(content.AnchoredPosition));

    private float TravelFor(int index, int slot) =>
        singleElementSize * (firstSlotIndex + AdjustIndexForGrid(index) - slot);

    private Vector3 ShiftOf(int slot) => Vector3.Lerp(topShift, bottomShift, (slot + 1f) / (slotsCount + 1));

    // Counted in the slots as they were built, like the places of the views.
    private float PlaceOfSlot(int slot) => slot + Forward * ShiftOf(slot)[Axis] / singleElementSize;

    private float SlotOfRow(int row) => firstSlotIndex + row - Travel / singleElementSize;

    private float SlotOfView(int viewIndex) => SlotOfRow(firstRow + AdjustIndexForGrid(viewIndex));

    private int NearestView(float slot) => views is []
        ? -1
        : Nearest(slot - SlotOfView(0), AdjustIndexForGrid(views.Count - 1) + 1) * secondarySize;

    private float SlotAt(Vector3 globalPosition) =>
        Forward * (Placement.ToLocal(globalPosition) - LocalPositionOf(0))[Axis] / singleElementSize;

    private Vector3 LocalPositionOf(float slot)
    {
        var (rect, view) = (Placement.Rect, elementBlueprint.Placement);
        var corner = rect.Min + rect.Size * Point(StartEdge, Across(view.AnchorMin + view.AnchorMax) / 2);
        var distance = FirstRowDistance + (slot - firstSlotIndex) * singleElementSize;
        return new Vector3(corner + Point(Forward * distance, 0), 0);
    }

    private float LengthOf(int entryCount) => singleElementSize * (AdjustIndexForGrid(entryCount - 1) + 1);

    private void SetContentSize()
    {
        var length = staticList || isLastScreen
            ? LengthOf(entries.Count) - FoldedLength
            : LengthOf(views.Count * (screensCount + 2));
        content.Size = Point(Math.Max(Along(Placement.Size), length), Across(content.Size));
    }
}
