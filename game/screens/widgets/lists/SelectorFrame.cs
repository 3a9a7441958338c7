namespace Wordtug.Screens;

/// <summary>Marks one place over a <see cref="ScrollableList"/> and tells which entry lies there.</summary>
public sealed class SelectorFrame : FrameBehaviour
{
    public Placement selectorTransform = null!;
    public ScrollableList scrollableList = null!;

    private object? selectedEntry;

    /// <summary>Another entry lies in the frame; told again for new entries and whenever the frame is shown.</summary>
    public event Action<object>? SelectedEntryChanged;

    public event Action<IScrollableElement>? PanelSelected;
    public event Action<IScrollableElement>? PanelUnselected;

    /// <summary>The slot under the frame.</summary>
    public int centerIndex { get; private set; }

    /// <summary>-1 while no entry lies in the frame.</summary>
    public int selectedEntryIndex { get; private set; } = -1;

    public IScrollableElement? selectedPanel { get; private set; }

    public object? GetSelectedElement() => selectedEntry;

    /// <summary>Brings the entry that a view of the list shows into the frame.</summary>
    public void CenterAt(IScrollableElement view, bool animated)
    {
        if (IndexOf(view, scrollableList.elements) is >= 0 and var index)
            CenterAt(scrollableList.GetEntryIndexForElement(index), animated);
    }

    public void CenterAt(int index, bool animated)
    {
        GetSlot();
        scrollableList.ScrollTo(index, centerIndex, animated);
        if (!animated) CheckSelectedElement();
    }

    public void ScrollBack() => scrollableList.ScrollBack();

    public void ScrollForward() => scrollableList.ScrollForward();

    /// <summary>Finds the slot under the frame and makes it the list's central one.</summary>
    public void GetSlot() => scrollableList.centralSlot = centerIndex =
        scrollableList.GetSlotIndexAtGlobalSpacePosition(selectorTransform.Position);

    public void CheckSelectedElement()
    {
        GetSlot();
        var (entry, former) = (scrollableList.GetEntryAtSlot(centerIndex), selectedPanel);
        selectedEntryIndex = entry is null ? -1 : IndexOf(entry, scrollableList.entries);
        if (entry == selectedEntry) return;
        var panel = entry is null ? null : scrollableList.GetElementAtSlot(centerIndex);
        (selectedEntry, selectedPanel) = (entry, panel);
        if (entry is not null) SelectedEntryChanged?.Invoke(entry);
        if (former is { IsDestroyed: false })
        {
            (former as ISelectableElement)?.OnUnselect();
            PanelUnselected?.Invoke(former);
        }
        if (panel is null) return;
        (panel as ISelectableElement)?.OnSelect();
        PanelSelected?.Invoke(panel);
    }

    protected override void OnCreated()
    {
        scrollableList.ValueSet += Forget;
        UntilDestroyed.Add(() => scrollableList.ValueSet -= Forget);
    }

    protected override void OnActivated()
    {
        Forget();
        CheckSelectedElement();
    }

    protected override void OnFrame() => CheckSelectedElement();

    private static int IndexOf(object wanted, IReadOnlyList<object?> all)
    {
        for (var i = 0; i < all.Count; i++)
            if (all[i] == wanted) return i;
        return -1;
    }

    private void Forget()
    {
        GetSlot();
        selectedEntry = null;
    }
}
