using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Trelvane.UI.Internal;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Cards;

/// <summary>The deck board: the cards hang on a line, and are dragged into the three hatches of the tug.</summary>
public partial class WildCardChooseBoard : StandardWindow, IBackRequestHandler, ISampled
{
    private const float SwaySeconds = 0.5f, SwayDepth = 4;

    // The second card has a neighbour on either side.
    private const int FirstSelected = 1;

    public ScrollableList cardPanelList = null!;
    public SelectorFrame selectorFrame = null!;

    /// <summary>The rope with all that hangs on it.</summary>
    public Placement washingLine = null!;

    /// <summary>Stands in for a list without cards.</summary>
    public SceneItem emptyNote = null!;

    /// <summary>Places for the tutorial to point at.</summary>
    public Placement swipeFrom = null!, swipeTo = null!, middleDropPoint = null!;

    private readonly Endings untilHidden = new();
    private Tween? sway;

    /// <summary>Whether the list shows the whole catalogue, or only the owned cards. The screen follows it.</summary>
    public static bool allCards
    {
        get => Now.AllCards.Value;
        set => Now.AllCards.Value = value;
    }

    public static ISignal<Action> OnUserWildCardRemovedFromDrop => Now.Removed;

    /// <summary>The whole catalogue, as the list was last filled: attack, defence, help.</summary>
    public List<CardTemp> cardsList { get; private set; } = [];

    /// <summary>The owned ones among them.</summary>
    public List<CardTemp> playerCardList { get; private set; } = [];

    /// <summary>The entry in the middle of the list; none in an empty list.</summary>
    public CardTemp? currentSelectedCard { get; private set; }

    public CardPanel? SelectedPanel => selectorFrame.selectedPanel as CardPanel;

    private static State Now => Stage.Current.Own<State>();

    private static InventoryHud? Hud => Core.UI.GetOrLoadWindow<InventoryHud>();

    private IEnumerable<CardPanel> Panels => cardPanelList.elements.OfType<CardPanel>();

    private List<CardTemp> ShownCards => allCards ? cardsList : playerCardList;

    private bool IsMirrored => cardPanelList.Placement.LocalScale.X < 0;

    /// <summary>
    /// Fills the list by the filter, and selects a card to upgrade or else the one that was selected.
    /// </summary>
    public void SetCardScroll()
    {
        cardsList = [.. CardsManager.cardsConfig.cards.Select(EntryOf).Order()];
        playerCardList = cardsList.FindAll(entry => PlayerCards.IsCardAvailable(entry.card.ID));
        SetStakePanel();
        var wanted = currentSelectedCard?.card;
        currentSelectedCard = null;
        cardPanelList.SetValue(ShownCards);
        emptyNote.IsActive = ShownCards is [];
        if (wanted is not null) SetSelectedCard(wanted, animate: false);
        else if (ShownCards.Count > FirstSelected) selectorFrame.CenterAt(FirstSelected, animated: false);
        selectorFrame.CheckSelectedElement();
        RefreshHud();
    }

    /// <summary>Brings a card to the middle, if the list has it.</summary>
    public void SetSelectedCard(Card card, bool animate)
    {
        if (IndexOf(card.ID) is >= 0 and var index) selectorFrame.CenterAt(index, animate);
    }

    /// <summary>Brings the entry at a place of the list to the middle, or else the last one.</summary>
    public void ScrollToEntry(int index)
    {
        if (ShownCards is not []) selectorFrame.CenterAt(Math.Min(index, ShownCards.Count - 1), animated: true);
    }

    public void ScrollRight() => Scroll(isForward: !IsMirrored);

    public void ScrollLeft() => Scroll(isForward: IsMirrored);

    public void EnableCardButtons(bool enable)
    {
        foreach (var button in Panels.SelectMany(panel => panel.Item.GetAll<Button>(alsoInactive: true)))
            button.Interactable = enable;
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
        if (selectorFrame.selectedEntryIndex > FirstSelected) ScrollToEntry(FirstSelected);
        else WordsearchUtil.ShowExitGamePopup();
    }

    /// <summary>Suggests an upgrade: a card that is ready for one becomes the selected card.</summary>
    public virtual void SetStakePanel()
    {
        var readyID = PlayerCards.GetUpgradeableCardID();
        if (CardsTutorial.IsFinished && playerCardList.Find(entry => entry.card.ID == readyID) is { } ready)
            currentSelectedCard = ready;
    }

    public void SelectPanel(IScrollableElement view)
    {
        if (view is not CardPanel { displayedCardTemp: { } entry } panel) return;
        (panel.isSelected, currentSelectedCard) = (true, entry);
        if (panel.Item.Parent is { } line) panel.Item.SiblingIndex = line.Children.Count - 1;
        RefreshHud();
        if (!IsVisible) return;
        Core.Audio.Play("ChangeTab");
        if (sway is not { IsRunning: true }) sway = washingLine.Punch(new Vector3(0, -SwayDepth, 0), SwaySeconds, 2);
    }

    public static void UnselectPanel(IScrollableElement view) => (view as CardPanel)?.isSelected = false;

    public void ShowSample() => SetCardScroll();

    /// <summary>Hides at once, and without bringing back the tab that was open before.</summary>
    public void MakeWayForPreview() =>
        Hide(new HideCallArgs { SkipTransition = true, SkipQueue = true, TriggerHierarchyEvents = false });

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
        foreach (var slot in dropAreas)
        {
            slot.Refresh();
            slot.anchoredCard?.rectTransform.LocalScale = new Vector3(droppedCardScale);
        }
        SetCardScroll();
        if (GameSave.previewedCard is { } previewed) SetSelectedCard(previewed, animate: false);
        GameSave.previewedCard = null;
        Now.AllCards.ValueChanged += Refill;
        untilHidden.Add(() => Now.AllCards.ValueChanged -= Refill);
        untilHidden.Add(DragRectTransform.BeginDragging.Listen(HandleBeginDraging));
        untilHidden.Add(DragRectTransform.EndDragging.Listen(HandleEndDraging));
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

    private int IndexOf(string cardID) => ShownCards.FindIndex(entry => entry.card.ID == cardID);

    private void RefreshHud()
    {
        var place = currentSelectedCard is { } selected ? IndexOf(selected.card.ID) : -1;
        Hud?.Refresh(currentSelectedCard?.card.type, hasBefore: place > 0, hasAfter: place < ShownCards.Count - 1);
    }

    private void Scroll(bool isForward)
    {
        if (ShownCards is [] || cardPanelList.blockSwiping) return;
        if (isForward) cardPanelList.ScrollForward();
        else cardPanelList.ScrollBack();
    }

    private sealed class State
    {
        public readonly SmartProperty<bool> AllCards = new(true);
        public readonly Signal<Action> Removed = new();
    }
}
