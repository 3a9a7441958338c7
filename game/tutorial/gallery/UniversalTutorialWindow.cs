using Trelvane;
using Trelvane.UI;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>The gallery that tells how to play, a page for each kind of round.</summary>
public sealed class UniversalTutorialWindow : ModalWindow, IBackRequestHandler, ISampled
{
    private const float ReopenSeconds = 0.2f;

    /// <summary>A dot for each page that there may be.</summary>
    public List<FramesDot> chooseButtons = null!;

    public Button skipButton = null!, nextButton = null!;
    public ScrollableList scrollableList = null!;
    public SelectorFrame selectorFrame = null!;

    public int selectedFrameIndex { get; private set; }

    public override int RenderLayer => 5;

    public override int HierarchyPower => 6;

    private bool IsOnLastPage => selectedFrameIndex >= scrollableList.entries.Count - 1;

    /// <summary>Opens the gallery; one that is still closing, a moment later.</summary>
    public void Show()
    {
        if (IsHiding) Core.FrameBehaviourHost.InvokeAfterRealtime(ActualShow, ReopenSeconds);
        else ActualShow();
    }

    /// <summary>Opens the gallery at once. Its dots are set as it begins to show.</summary>
    public void ActualShow() => base.Show();

    public void SelectDot(object entry) => SetFrameAndColors();

    /// <summary>Fits dots and buttons to the page in the middle.</summary>
    public void SetFrameAndColors() => ShowPage(selectorFrame.selectedEntryIndex);

    public void SetButtons()
    {
        skipButton.Item.IsActive = !IsOnLastPage;
        nextButton.Item.GetAll<Label>(alsoInactive: true).First().SetText(IsOnLastPage ? "okText" : "nextText");
    }

    public void SelectFrame(int index)
    {
        selectorFrame.CenterAt(index, animated: true);
        ShowPage(index);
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
        // Opened from the settings it is in the menu already, which would load anew and lose them.
        if (Core.States.CurrentState is PresentationState) Core.States.SwitchState<MenuState>();
        base.OnHidden();
    }

    private void OpenFirstPage()
    {
        scrollableList.SetValue(WSResourcesManager.config.tutorialEntries);
        selectorFrame.CenterAt(0, animated: false);
        ShowPage(0);
    }

    private void ShowPage(int page)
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
}
