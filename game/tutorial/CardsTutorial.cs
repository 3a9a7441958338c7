using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>Shows the deck board, the card window and a preview on the first visit with an attack card.</summary>
public sealed class CardsTutorial() : ModeTutorial<CardsTutorial>("Cards", stepKind: "card", skipKind: "cards")
{
    private const int OpenCard = 2, FirstCloseUp = 3, LastCloseUp = 6, AfterPreview = 7, TakeAboard = 9;

    private bool isPreviewWatched;

    /// <summary>A card's preview has been watched since the game was started.</summary>
    public static bool IsPreviewWatched { get => Now.isPreviewWatched; set => Now.isPreviewWatched = value; }

    protected override IReadOnlyList<TutorialStep> Steps => WSResourcesManager.tutorialConfig.cardsTutorialSteps;

    private static WildCardChooseBoard? Board => Core.UI.GetWindow<WildCardChooseBoard>();

    private static ZoomWildCardWindow? Zoom => Core.UI.GetWindow<ZoomWildCardWindow>();

    private bool IsCloseUp => stepIndex is >= FirstCloseUp and <= LastCloseUp;

    public static void UnlockButtonsAndPanels()
    {
        EnableCloseUp(true);
        Core.UI.GetWindow<InventoryHud>()?.EnableButtons(true);
        Board?.cardPanelList.blockSwiping = false;
        Board?.EnableCardButtons(true);
    }

    public static void Handle_PreviewButtonPressed()
    {
        WildCardChooseBoard.allCards = true;
        Zoom?.closeButton.Interactable = true;
        Zoom?.previewButtonPressed -= Handle_PreviewButtonPressed;
    }

    public static void SelectorFrame_SelectedEntryChanged(object entry) => HandleNext();

    protected override bool SaysOk(TutorialStep step) => !step.autoTriggerNextStep;

    protected override bool IsInPlace(TutorialStep step) => GameManager.Instance.IsBetweenRounds
        && (IsCloseUp ? IsInFront(Zoom) : IsInFront(Board) && Zoom is null or { IsHidden: true });

    // Only the player can open the card window again.
    protected override void Withdraw()
    {
        if (IsCloseUp) ShowStep(OpenCard);
        else Offer(Step);   // the next step builds on this one
    }

    protected override void Behave()
    {
        Owl.UntilStepEnds.Add(UnlockButtonsAndPanels);
        if (IsCloseUp && Zoom is { } zoom) ShowCloseUp(zoom);
        else if (Board is { SelectedPanel: { } panel } board) ShowBoard(board, panel);
    }

    private static void EnableCloseUp(bool enable)
    {
        if (Zoom is not { } zoom) return;
        zoom.closeButton.Interactable = zoom.previewButton.Interactable = enable;
        zoom.upgradeButton.Get<Control>()?.Interactable = enable;
    }

    private void ShowStep(int number)
    {
        stepIndex = number - 1;
        ShowNextStep();
    }

    private void ShowBoard(WildCardChooseBoard board, CardPanel panel)
    {
        board.cardPanelList.blockSwiping = true;
        board.EnableCardButtons(stepIndex is OpenCard or TakeAboard);
        // Bright cards look ready: whoever drags one aboard at once may do so.
        if (!Cheese.IsDimmed) Cheese.IsOnlyForLooking = false;
        switch (stepIndex)
        {
            case OpenCard:
                Hud.ResetHole();
                PointAtSelected(board, panel);
                AwaitCardButton(board);
                Core.UI.GetWindow<InventoryHud>()?.EnableButtons(false);
                break;
            case AfterPreview:
                Hud.ResetHole();
                Hud.Frame(panel.progress.Placement, margin: 8);
                break;
            case 8:
                Hud.Frame(panel.cardGroupPlate.Placement);
                break;
            case TakeAboard:
                ShowWayAboard(board, panel);
                break;
            case 10:
                AskForSwipe(board);
                break;
        }
    }

    // A click on a neighbour selects that one.
    private static void PointAtSelected(WildCardChooseBoard board, CardPanel panel)
    {
        Point(panel);
        board.selectorFrame.PanelSelected += Point;
        Owl.UntilStepEnds.Add(() => board.selectorFrame.PanelSelected -= Point);

        static void Point(IScrollableElement panel)
        {
            if ((panel as CardPanel)?.marks is not { } marks) return;
            Hud.Frame(marks.outline, margin: 0);
            // At the foot of the card, where the hand hides none of it.
            Cheese.pointer.ShowPoint(marks.infoButton.Placement, isBeside: true);
        }
    }

    // On every panel, for any can be the selected one by then, which alone tells of a click.
    private static void AwaitCardButton(WildCardChooseBoard board)
    {
        foreach (var panel in board.cardPanelList.Item.GetAll<CardPanel>(alsoInactive: true))
        {
            panel.cardButtonPressed += HandleNext;
            Owl.UntilStepEnds.Add(() => panel.cardButtonPressed -= HandleNext);
        }
    }

    // Whoever has done it needs no hand.
    private static void ShowWayAboard(WildCardChooseBoard board, CardPanel panel)
    {
        if (panel.dragSelectedCard is null) return;
        Cheese.pointer.Animate(panel.cardPanelImage.Placement, board.middleDropPoint);
        Owl.UntilStepEnds.Add(DragRectTransform.BeginDragging.Listen(_ => Cheese.pointer.Enable(false)));
    }

    private static void AskForSwipe(WildCardChooseBoard board)
    {
        WildCardChooseBoard.allCards = true;   // one card alone cannot be swiped away
        board.cardPanelList.blockSwiping = false;
        Hud.RemoveHoles();
        if (Stage.Current.Layout.IsMirrored) Cheese.pointer.Animate(board.swipeTo, board.swipeFrom);
        else Cheese.pointer.Animate(board.swipeFrom, board.swipeTo);
        board.selectorFrame.SelectedEntryChanged += SelectorFrame_SelectedEntryChanged;
        Owl.UntilStepEnds.Add(() => board.selectorFrame.SelectedEntryChanged -= SelectorFrame_SelectedEntryChanged);
    }

    private void ShowCloseUp(ZoomWildCardWindow zoom)
    {
        EnableCloseUp(false);   // what cannot be pressed yet must not look as if it could
        switch (stepIndex)
        {
            case FirstCloseUp:
                Hud.HideHole();
                break;
            case 4:
                Hud.ResetHole();
                if (zoom.cardPanel.manaCostLabel.Item.Parent is { } drop) Hud.Frame(drop.Placement, margin: 8);
                break;
            case 5:
                Hud.Frame(zoom.cardPanel.nextLevel.Placement);
                break;
            case LastCloseUp:
                zoom.previewButton.Interactable = true;
                Hud.Frame(zoom.previewButton.Placement);
                Cheese.pointer.ShowPoint(zoom.previewButton.Placement, isBeside: true);
                zoom.previewButtonPressed += Handle_PreviewButtonPressed;
                Owl.UntilStepEnds.Add(() => zoom.previewButtonPressed -= Handle_PreviewButtonPressed);
                break;
        }
    }
}
