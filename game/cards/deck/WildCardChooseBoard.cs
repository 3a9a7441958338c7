using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>The deck board: the cards hang on a line, and are dragged into the three hatches of the tug.</summary>
public sealed partial class WildCardChooseBoard : StandardWindow, IBackRequestHandler, ISampled
{
    private const float SwaySeconds = 0.5f, SwayDepth = 4;

    public ScrollableList cardPanelList = null!;
    public SelectorFrame selectorFrame = null!;

    /// <summary>The rope with all that hangs on it.</summary>
    public Placement washingLine = null!;

    /// <summary>Stands in for a list without cards.</summary>
    public SceneItem emptyNote = null!;

    /// <summary>Places for the tutorial to point at.</summary>
    public Placement swipeFrom = null!, swipeTo = null!, middleDropPoint = null!;

    private readonly Endings untilHidden = new();
    private List<CardTemp> shownCards = [];
    private Tween? sway;

    /// <summary>Whether the list shows the whole catalogue, or only the owned cards. The screen follows it.</summary>
    public static bool allCards
    {
        get => Now.AllCards.Value;
        set => Now.AllCards.Value = value;
    }

    public static ISignal<Action> OnUserWildCardRemovedFromDrop => Now.Removed;

    /// <summary>The entry in the middle of the list; none in an empty list.</summary>
    public CardTemp? currentSelectedCard { get; private set; }

    public CardPanel? SelectedPanel => selectorFrame.selectedPanel as CardPanel;

    private static State Now => Stage.Current.Own<State>();

    private static InventoryHud? Hud => Core.UI.GetOrLoadWindow<InventoryHud>();

    private IEnumerable<CardPanel> Panels => cardPanelList.elements.OfType<CardPanel>();

    private bool IsMirrored => cardPanelList.Placement.LocalScale.X < 0;

    /// <summary>
    /// Fills the list by the filter, and selects a card to upgrade or else the one that was selected.
    /// </summary>
    public void SetCardScroll()
    {
        SetStakePanel();
        var wanted = currentSelectedCard?.card;
        currentSelectedCard = null;
        shownCards =
        [
            .. CardsManager.cardsConfig.cards.Where(card => allCards || PlayerCards.IsCardAvailable(card.ID))
                .Select(EntryOf).Order(),
        ];
        cardPanelList.SetValue(shownCards);
        emptyNote.IsActive = shownCards is [];
        if (wanted is not null) SetSelectedCard(wanted, animate: false);
        selectorFrame.CheckSelectedElement();
        Hud?.Refresh(currentSelectedCard?.card.type);
    }

    /// <summary>Brings a card to the middle, if the list has it.</summary>
    public void SetSelectedCard(Card card, bool animate)
    {
        if (IndexOf(card.ID) is >= 0 and var index) selectorFrame.CenterAt(index, animate);
    }

    /// <summary>Brings the first card of a type to the middle, if the list has one.</summary>
    public void ScrollToType(CardType type)
    {
        if (shownCards.Find(entry => entry.card.type == type) is { } first) SetSelectedCard(first.card, animate: true);
    }

    public void ScrollRight() => Scroll(isForward: !IsMirrored);

    public void ScrollLeft() => Scroll(isForward: IsMirrored);

    public void EnableInfoButtons(bool enable)
    {
        foreach (var panel in Panels) panel.cardPanelButton.Interactable = enable;
    }

    /// <summary>Draws the cards of the list and of the deck anew.</summary>
    public void RefreshCurrentPanel()
    {
        dropAreas.ForEach(slot => slot.Refresh());
        cardPanelList.RefreshElements();
    }

    public void StartGameButton()
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        Hide();
    }

    public void GoToStoreForHints() => MenuTabs.OpenShop(ShopConfig.Hints);

    public void ProcessBackRequest()
    {
        // A dialog would cover the slots, and the card in the air would be lost to the deck.
        if (dragingSelectedCard is not null || !Tutorial.IsFinished
            || (!CardsTutorial.IsFinished && PlayerCards.IsAnyCardOfTypeAvailable(CardType.Attack)))
            return;
        if (selectorFrame.selectedEntryIndex > 0) selectorFrame.CenterAt(0, animated: true);
        else WordsearchUtil.ShowExitGamePopup();
    }

    public void ShowSample() => SetCardScroll();

    protected override void Initialize()
    {
        base.Initialize();
        selectorFrame.PanelSelected += SelectPanel;
        selectorFrame.PanelUnselected += UnselectPanel;
        dropAreas.ForEach(slot => slot.ElementDropped += HandleElementDropped);
    }

    protected override void OnWillShow()
    {
        base.OnWillShow();
        cardPanelList.Placement.LocalScale = new Vector3(Stage.Current.Layout.IsMirrored ? -1 : 1, 1, 1);
        dropAreas.ForEach(slot => slot.Refresh());
        SetCardScroll();
        if (GameSave.previewedCard is { } previewed) SetSelectedCard(previewed, animate: false);
        GameSave.previewedCard = null;
        Now.AllCards.ValueChanged += Refill;
        untilHidden.Add(() => Now.AllCards.ValueChanged -= Refill);
        untilHidden.Add(DragRectTransform.BeginDragging.Listen(HandleBeginDraging));
        untilHidden.Add(ZoomWildCardWindow.HiddenZoomWildCardWindow.Listen(RefreshCurrentPanel));
        // A booster may be bought and opened over the board.
        untilHidden.Add(PlayerCards.CardUnlocked.Listen(_ => SetCardScroll()));

        void Refill(bool _) => SetCardScroll();
    }

    protected override void OnEnabled()
    {
        base.OnEnabled();
        cardPanelList.RefreshElements();
    }

    protected override void OnWillHide()
    {
        base.OnWillHide();
        untilHidden.EndAll();
        CallOffDrag();
    }

    private static CardTemp EntryOf(Card card) =>
        new(card, PlayerCards.IsCardAvailable(card.ID) ? card.mediumSprite : card.mediumSpriteInactive);

    // Suggests an upgrade.
    private void SetStakePanel()
    {
        if (CardsTutorial.IsFinished && CardsManager.GetCard(PlayerCards.GetUpgradeableCardID()) is { } ready)
            currentSelectedCard = EntryOf(ready);
    }

    private int IndexOf(string cardID) => shownCards.FindIndex(entry => entry.card.ID == cardID);

    private void Scroll(bool isForward)
    {
        if (shownCards is [] || cardPanelList.blockSwiping) return;
        if (isForward) cardPanelList.ScrollForward();
        else cardPanelList.ScrollBack();
    }

    private void SelectPanel(IScrollableElement view)
    {
        if (view is not CardPanel { displayedCardTemp: { } entry } panel) return;
        (panel.isSelected, currentSelectedCard) = (true, entry);
        Hud?.Refresh(entry.card.type);
        if (!IsVisible) return;
        Core.Audio.Play("ChangeTab");
        if (sway is not { IsRunning: true }) sway = washingLine.Punch(new Vector3(0, -SwayDepth, 0), SwaySeconds, 2);
    }

    private static void UnselectPanel(IScrollableElement view) => (view as CardPanel)?.isSelected = false;

    private sealed class State
    {
        public readonly SmartProperty<bool> AllCards = new(true);
        public readonly Signal<Action> Removed = new();
    }
}
