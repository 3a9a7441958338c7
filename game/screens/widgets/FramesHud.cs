using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>A row of dots that tells which entry of a list is in its frame, and which are locked.</summary>
public sealed class FramesHud : HudWindow, ISampled
{
    private const string DotBlueprint = "Blueprints/FramesDot";

    /// <summary>Holds the dots.</summary>
    public HorizontalLayout layoutGroup = null!;

    private readonly List<FramesDot> chooseDots = [];
    private SelectorFrame? frame;

    public int selectedFrameIndex { get; private set; }

    /// <summary>Shows a dot for each entry of the frame's list, and follows the frame.</summary>
    public void Show(SelectorFrame followed)
    {
        frame?.SelectedEntryChanged -= SelectDot;
        frame = followed;
        frame.SelectedEntryChanged += SelectDot;
        RefreshLocks();
        Show();
    }

    /// <summary>Asks the entries again which of them are locked.</summary>
    public void RefreshLocks()
    {
        if (frame is null) return;
        ShowDots([.. from entry in frame.scrollableList.entries select entry is not EndlessSlot { IsOpen: false }]);
        SetFrameAndColors(Math.Max(0, frame.selectedEntryIndex));   // the frame is empty until its window shows
    }

    /// <summary>Takes the padlock off the dot of the entry in the frame.</summary>
    public void UnlockDot()
    {
        chooseDots[selectedFrameIndex].SetState(true);
        SetFrameAndColors(selectedFrameIndex);
    }

    /// <summary>Scrolls the list to the entry of a dot.</summary>
    public void SelectFrame(int index) => frame?.CenterAt(index, animated: true);

    void ISampled.ShowSample()
    {
        ShowDots([true, true, true, false, false, false]);
        SetFrameAndColors(1);
    }

    private void ShowDots(List<bool> dotsStates)
    {
        while (chooseDots.Count < dotsStates.Count) AddDot(chooseDots.Count);
        for (var i = 0; i < chooseDots.Count; i++)
        {
            chooseDots[i].Item.IsActive = i < dotsStates.Count;
            if (i < dotsStates.Count) chooseDots[i].SetState(dotsStates[i]);
        }
    }

    private void AddDot(int index)
    {
        var dot = Blueprints.Build(DotBlueprint, layoutGroup.Item)!;
        dot.Name = $"dot{index + 1}";
        dot.Get<Button>()!.Click += _ => SelectFrame(index);
        chooseDots.Add(dot.Get<FramesDot>()!);
    }

    private void SelectDot(object entry) => SetFrameAndColors(frame?.selectedEntryIndex ?? 0);

    private void SetFrameAndColors(int index)
    {
        if (index < 0) Log.Warning("selected index lesser than 0, setting 0 ");
        selectedFrameIndex = Math.Max(0, index);
        for (var i = 0; i < chooseDots.Count; i++)
            chooseDots[i].SetSelected(i == selectedFrameIndex);
    }
}
