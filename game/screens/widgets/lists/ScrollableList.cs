namespace Wordtug.Screens;

/// <summary>
/// Shows any number of entries in the <see cref="ScrollView"/> of its item with a few views, which are used again as
/// they leave the screen. Slots are the fixed places that the views pass and come to rest on.
/// </summary>
/// <remarks>
/// For a carousel, make the list one element wide and ask for <see cref="additionalVisibleElements"/>: then the first
/// and the last entry can rest in the middle too.
/// </remarks>
public partial class ScrollableList : FrameBehaviour
{
    /// <summary>The item that is copied for each view; it has an <see cref="IScrollableElement"/>.</summary>
    public SceneItem elementBlueprint = null!;

    public ScrollMode scrollMode = ScrollMode.Vertical;
    public ResizeMode resizeMode = ResizeMode.Cut;

    /// <summary>Room between two views.</summary>
    public float gap;

    /// <summary>Shifts all views up, or to the right.</summary>
    public float offset;

    /// <summary>A step other than 0 is the distance of two rows, and the first one then lies at initPos.</summary>
    public float step, initPos;

    /// <summary>Slots before and after those inside the list's rectangle.</summary>
    public int additionalVisibleElements;

    public bool loop;

    /// <summary>A row holds as many views as fit across the list.</summary>
    public bool grid;

    /// <summary>Every entry keeps a view of its own.</summary>
    public bool staticList;

    /// <summary>The slot on which views are largest; -1 for no scaling.</summary>
    public int centralSlot = -1;

    public float selectedElementScaleFactor = 1, unselectedElementScaleFactor = 1, scaleCurve = 1;

    private bool isScrollForwadEnabled, isScrollBackEnabled;

    public event Action? Initialized;
    public event Action? ValueSet;
    public event Action? ScrollForwardEnabled;
    public event Action? ScrollForwardDisabled;
    public event Action? ScrollBackEnabled;
    public event Action? ScrollBackDisabled;

    public enum ScrollMode { Horizontal = 0, Vertical = 1 }

    /// <summary>How the list's rectangle is brought to a whole number of elements.</summary>
    public enum ResizeMode { None = 0, Cut = 1, Extend = 2, CenteredCut = 3, CenteredExtend = 4 }

    public IReadOnlyList<object?> entries { get; private set; } = [];

    /// <summary>Whether the views are built, which the first entries bring about.</summary>
    public bool initiated { get; private set; }

    public Placement content => View.content.Placement;

    private ScrollView View => field ??= Item.Get<ScrollView>()
        ?? throw new InvalidOperationException($"The list '{Item.Name}' needs a ScrollView on its item.");

    /// <summary>Shows a copy of the entries from their start.</summary>
    public void SetValue(IEnumerable<object?> values) => SetValue(values.ToList());

    /// <summary>Shows the entries from their start. The list is kept, not copied, and never changed.</summary>
    public void SetValue(IReadOnlyList<object?>? values)
    {
        if (values is null) return;
        entries = values;
        if (!initiated) Init();
        else if (staticList && entries.Count != views.Count) GenerateElements();
        SetContentSize();
        ScrollTo(0, firstSlotIndex, animate: false);
        if (staticList) RefreshElements();
        ValueSet?.Invoke();
        CheckIsScrollingEnabled(alsoUnchanged: true);
    }

    public virtual void Clear() => SetValue(new List<object?>());

    /// <summary>Shows every view's entry again, after entries have changed in place.</summary>
    public void RefreshElements()
    {
        for (var i = 0; i < views.Count; i++) SetElement(views[i], currentFirst + i);
    }

    public void ScrollTo(int index, bool setTargetIndexInTheMiddleOfTheList, bool animate) =>
        ScrollTo(setTargetIndexInTheMiddleOfTheList ? index - slotsCount / 2 : index, 0, animate);

    /// <summary>Brings an entry to a slot. A list that is not on the screen jumps there.</summary>
    public void ScrollTo(int index, int slotIndex, bool animate)
    {
        if (!initiated) return;
        if (animate && IsWorking)
        {
            AnimatedScrollTo(index, slotIndex);
            return;
        }
        StopSnaping();
        View.Velocity = default;
        Travel = TravelFor(index, slotIndex);
        if (!staticList)
        {
            ShiftRows(AdjustIndexForGrid(index) - slotIndex - 1 - firstRow);
            RefreshElements();
        }
        CheckIsScrollingEnabled(alsoUnchanged: false);
    }

    public void AnimatedScrollTo(int index, int slotIndex) => StartSnaping(TravelFor(index, slotIndex), scrollingSpeed);

    public bool CanScrollForward() =>
        loop || AdjustIndexForGrid(GetEntryIndexAtSlot(lastSlotIndex)) < AdjustIndexForGrid(entries.Count - 1);

    public bool CanScrollBack() => loop || AdjustIndexForGrid(GetEntryIndexAtSlot(firstSlotIndex)) > 0;

    public void ScrollForward() => ScrollTo(
        CanScrollForward() ? GetEntryIndexAtSlot(lastSlotIndex) + secondarySize : entries.Count - 1,
        lastSlotIndex, animate: true);

    public void ScrollBack() => ScrollTo(
        CanScrollBack() ? GetEntryIndexAtSlot(firstSlotIndex) - secondarySize : 0, firstSlotIndex, animate: true);

    protected override void OnActivated() => CheckIsScrollingEnabled(alsoUnchanged: true);

    protected override void OnFrame()
    {
        if (!initiated) return;
        Move();
        Recycle();
        CheckIsScrollingEnabled(alsoUnchanged: false);
        AdjustElements();
    }

    protected override void OnDeactivated() => Enter(Phase.Free);

    protected override void OnDestroyed()
    {
        entries = [];
        views.Clear();
    }

    private void Init()
    {
        initiated = true;
        Rebuild();
        View.Scrolled += _ => OnValueChanged();
        Initialized?.Invoke();
    }

    private void Rebuild()
    {
        var size = elementBlueprint.Placement.Size;
        singleElementSize = step != 0 ? step : Along(size) + gap;
        singleElementSecondarySize = Across(size) + gap;
        Resize(Axis, singleElementSize);
        if (grid) Resize(1 - Axis, singleElementSecondarySize);
        GenerateElements();
        (View.horizontal, View.vertical) = (!IsVertical, IsVertical);
        View.wheelStep = 0;   // the wheel moves whole rows
        if (loop) View.ends = ScrollEnds.Unrestricted;
    }

    private void CheckIsScrollingEnabled(bool alsoUnchanged)
    {
        var (forward, back) = (CanScrollForward(), CanScrollBack());
        var (isForwardNew, isBackNew) = (forward != isScrollForwadEnabled, back != isScrollBackEnabled);
        (isScrollForwadEnabled, isScrollBackEnabled) = (forward, back);
        if (isForwardNew || alsoUnchanged) (forward ? ScrollForwardEnabled : ScrollForwardDisabled)?.Invoke();
        if (isBackNew || alsoUnchanged) (back ? ScrollBackEnabled : ScrollBackDisabled)?.Invoke();
    }
}
