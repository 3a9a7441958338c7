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

    /// <summary>Shows a dot for each entry of the frame's list, with a padlock where that is locked.</summary>
    public void Show(SelectorFrame followed) => ActualShow(followed, StatesOf(followed));

    /// <summary>Shows a dot for each entry of the frame's list, and follows the frame.</summary>
    /// <param name="dotsStates">Which entries are unlocked; those beyond its end are.</param>
    public void ActualShow(SelectorFrame followed, bool[] dotsStates)
    {
        frame?.SelectedEntryChanged -= SelectDot;
        frame = followed;
        frame.SelectedEntryChanged += SelectDot;
        ShowDots(frame, dotsStates);
        Show();
    }

    /// <summary>Asks the entries again which of them are locked.</summary>
    public void RefreshLocks()
    {
        if (frame is not null) ShowDots(frame, StatesOf(frame));
    }

    /// <summary>Takes the padlock off the dot of the entry in the frame.</summary>
    public void UnlockDot()
    {
        chooseDots[selectedFrameIndex].SetState(true);
        Mark(selectedFrameIndex);
    }

    /// <summary>Scrolls the list to the entry of a dot; the first dot has the number 1.</summary>
    public void SelectFrame(int number) => frame?.CenterAt(number - 1, animated: true);

    public void SelectDot(object entry) => SetFrameAndColors();

    /// <summary>Marks the dot of the entry that is in the frame.</summary>
    public void SetFrameAndColors()
    {
        var index = frame?.selectedEntryIndex ?? 0;
        if (index < 0) Log.Warning("selected index lesser than 0, setting 0 ");
        Mark(index);
    }

    void ISampled.ShowSample()
    {
        LayDots(6, [true, true, true, false, false, false]);
        Mark(1);
    }

    private static bool[] StatesOf(SelectorFrame frame) =>
        [.. from entry in frame.scrollableList.entries select entry is not EndlessSlot { IsOpen: false }];

    private void ShowDots(SelectorFrame followed, bool[] dotsStates)
    {
        LayDots(followed.scrollableList.entries.Count, dotsStates);
        Mark(followed.selectedEntryIndex);   // without a warning: the frame is empty until its window shows
    }

    private void LayDots(int count, bool[] dotsStates)
    {
        while (chooseDots.Count < count) AddDot(chooseDots.Count + 1);
        for (var i = 0; i < chooseDots.Count; i++)
        {
            chooseDots[i].Item.IsActive = i < count;
            chooseDots[i].SetState(i >= dotsStates.Length || dotsStates[i]);
        }
    }

    private void AddDot(int number)
    {
        var dot = Blueprints.Build(DotBlueprint, layoutGroup.Item)!;
        dot.Name = $"dot{number}";
        dot.Get<Button>()!.Click += _ => SelectFrame(number);
        chooseDots.Add(dot.Get<FramesDot>()!);
    }

    private void Mark(int index)
    {
        selectedFrameIndex = Math.Max(0, index);
        for (var i = 0; i < chooseDots.Count; i++)
            chooseDots[i].SetSelected(i == selectedFrameIndex);
    }
}
