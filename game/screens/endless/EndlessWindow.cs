using Trelvane;
using Trelvane.Localization;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>The endless tab: a row of boats, one for each kind of endless round.</summary>
public sealed class EndlessWindow : StandardWindow, IBackRequestHandler
{
    public ScrollableList endlessSlotPanelsList = null!;
    public SelectorFrame endlessSlotPanelsSelectorFrame = null!;

    private SelectorFrame Frame => endlessSlotPanelsSelectorFrame;

    /// <summary>Shows all boats anew, whatever the level.</summary>
    public void RefreshPanels(int level = 0) => endlessSlotPanelsList.RefreshElements();

    /// <summary>A boat has come to the middle, where the list draws it largest and on top.</summary>
    public void SelectPanel(IScrollableElement panel)
    {
        if (IsVisible) Core.Audio.Play("ChangeTab");
    }

    public void ProcessBackRequest()
    {
        if (!EndlessTutorial.IsFinished) return;
        if (Frame.selectedEntryIndex > 0) Frame.CenterAt(0, animated: true);
        else WordsearchUtil.ShowExitGamePopup();
    }

    protected override void Initialize()
    {
        base.Initialize();
        endlessSlotPanelsList.SetValue(WSResourcesManager.endlessConfig.endlessSlots);
        Frame.PanelSelected += SelectPanel;
        var texts = Core.Locale;
        texts.LanguageChanged += Translate;
        UntilDestroyed.Add(() => texts.LanguageChanged -= Translate);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        Frame.CenterAt(GameSave.lastEndlessPanel, animated: false);
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        GameSave.lastEndlessPanel = Math.Max(0, Frame.selectedEntryIndex);
    }

    private void Translate(ILanguage language) => RefreshPanels();
}
