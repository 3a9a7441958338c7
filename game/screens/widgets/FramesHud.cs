using Trelvane;
using Trelvane.UI;

namespace Wordtug.Screens;

/// <summary>A row of dots that tells which screen of a row is in the middle, and which are locked.</summary>
public sealed class FramesHud : HudWindow, ISampled
{
    private const string DotBlueprint = "Blueprints/FramesDot";

    /// <summary>Holds the dots.</summary>
    public HorizontalLayout layoutGroup = null!;

    private readonly List<FramesDot> chooseDots = [];

    public int selectedFrameIndex { get; private set; }

    /// <param name="dotsStates">For each screen whether it is unlocked.</param>
    /// <param name="selected">The one in the middle.</param>
    public void Show(IReadOnlyList<bool> dotsStates, int selected)
    {
        while (chooseDots.Count < dotsStates.Count)
            chooseDots.Add(Blueprints.Build(DotBlueprint, layoutGroup.Item)!.Get<FramesDot>()!);
        for (var i = 0; i < chooseDots.Count; i++)
        {
            chooseDots[i].Item.IsActive = i < dotsStates.Count;
            if (i < dotsStates.Count) chooseDots[i].SetState(dotsStates[i]);
        }
        SelectDot(selected);
        Show();
    }

    public void SelectDot(int index)
    {
        if (index < 0) Log.Warning("selected index lesser than 0, setting 0 ");
        selectedFrameIndex = Math.Max(0, index);
        for (var i = 0; i < chooseDots.Count; i++)
            chooseDots[i].SetSelected(i == selectedFrameIndex);
    }

    /// <summary>Shows the dot of the screen in the middle as unlocked.</summary>
    public void UnlockDot()
    {
        chooseDots[selectedFrameIndex].SetState(true);
        SelectDot(selectedFrameIndex);
    }

    void ISampled.ShowSample() => Show([true, true, true, false, false, false], 1);
}
