using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>The gallery that tells how to play, a page for each kind of round.</summary>
public sealed class UniversalTutorialWindow : ModalWindow, IBackRequestHandler, ISampled
{
    /// <summary>A dot for each page that there may be.</summary>
    public List<FramesDot> chooseButtons = null!;

    public Button skipButton = null!;
    public Label nextLabel = null!;
    public ScrollableList scrollableList = null!;
    public SelectorFrame selectorFrame = null!;

    public int selectedFrameIndex { get; private set; }

    public override int RenderLayer => 5;

    public override int HierarchyPower => 6;

    private bool IsOnLastPage => selectedFrameIndex >= scrollableList.entries.Count - 1;

    public void SelectFrame(int index)
    {
        selectorFrame.CenterAt(index, animated: true);
        SetFrameAndColors(index);
    }

    public void NextButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (IsOnLastPage) Hide();
        else SelectFrame(selectedFrameIndex + 1);
    }

    public void SkipButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void ProcessBackRequest()
    {
        if (selectedFrameIndex > 0) SelectFrame(selectedFrameIndex - 1);
    }

    void ISampled.ShowSample() => OpenFirstPage();

    protected override void Initialize()
    {
        base.Initialize();
        selectorFrame.SelectedEntryChanged += SelectDot;
        foreach (var (index, dot) in chooseButtons.Index()) dot.Item.Get<Button>()?.Click += _ => SelectFrame(index);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        OpenFirstPage();
    }

    protected override void OnWillHide()
    {
        PresentationManager.SetPresentationAsFinished();
        base.OnWillHide();
    }

    protected override void OnHidden()
    {
        if (Core.States.CurrentState is PresentationState) Core.States.SwitchState<MenuState>();
        base.OnHidden();
    }

    private void OpenFirstPage()
    {
        scrollableList.SetValue(WSResourcesManager.config.tutorialEntries);
        selectorFrame.CenterAt(0, animated: false);
        SetFrameAndColors(0);
    }

    private void SelectDot(object entry) => SetFrameAndColors(selectorFrame.selectedEntryIndex);

    private void SetFrameAndColors(int page)
    {
        if (page < 0) Log.Warning("selected index lesser than 0, setting 0 ");
        selectedFrameIndex = Math.Max(0, page);
        foreach (var (index, dot) in chooseButtons.Index())
        {
            dot.Item.IsActive = index < scrollableList.entries.Count;
            dot.SetSelected(index == selectedFrameIndex);
        }
        SetButtons();
    }

    private void SetButtons()
    {
        skipButton.Item.IsActive = !IsOnLastPage;
        nextLabel.SetText(IsOnLastPage ? "okText" : "nextText");
    }
}
