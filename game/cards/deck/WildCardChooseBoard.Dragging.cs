using System.Numerics;
using Trelvane;

namespace Wordtug.Cards;

// The way of a copy from the list into a slot, between slots, and back.
public partial class WildCardChooseBoard
{
    private const float DipSeconds = 0.45f, DipDepth = 6, ReturnSeconds = 0.25f;

    public List<DropRectTransform> dropAreas = null!;
    public Placement tug = null!;

    /// <summary>How large the copies are that lie in the slots when the board shows.</summary>
    public float droppedCardScale = 1;

    private Tween? dip;

    /// <summary>The copy that last landed in a slot, or that was released outside and has yet to go back.</summary>
    public DragSelectedCard? droppedSelectedCard { get; private set; }

    public DragSelectedCard? dragingSelectedCard
    {
        get;
        private set
        {
            field?.DiscardSelectedCard -= HandleDiscard;
            field = value;
            field?.DiscardSelectedCard += HandleDiscard;
            dropAreas.ForEach(slot => slot.invitation.IsActive = value is not null);
        }
    }

    /// <summary>Sends a copy back to its panel, or off the side of the screen on which that hangs.</summary>
    public void RemoveDragSelectedCard(DragSelectedCard copy)
    {
        var cardID = copy.playerCard.cardID;
        var beyond = IndexOf(cardID) < selectorFrame.selectedEntryIndex
            ? cardPanelList.topPosition
            : cardPanelList.bottomPosition;
        copy.BackToSlider(PanelOf(cardID)?.PicturePosition ?? beyond, ReturnSeconds);
        cardPanelList.RefreshElements();
    }

    private CardPanel? PanelOf(string? cardID) =>
        Panels.FirstOrDefault(panel => panel.displayedCardTemp is { card.ID: var shown } && shown == cardID);

    private void HandleBeginDraging(DragRectTransform dragged)
    {
        dragingSelectedCard = dragged as DragSelectedCard;
        PanelOf(dragingSelectedCard?.playerCard.cardID)?.DeactivateCircle();
        Core.Audio.PredefinedSounds.ButtonClick.Play();
    }

    private void HandleElementDropped(DragRectTransform element, int index)
    {
        if (element is not DragSelectedCard copy) return;
        var pushedOut = dropAreas[index].anchoredCard;
        (dragingSelectedCard, droppedSelectedCard) = (null, copy);
        copy.AnchorToDropArea(dropAreas[index], animate: true);
        if (pushedOut is not null) RemoveDragSelectedCard(pushedOut);
        else cardPanelList.RefreshElements();
        Core.Audio.Play("ChangeTab");
        if (dip is not { IsRunning: true }) dip = tug.Punch(new Vector3(0, -DipDepth, 0), DipSeconds, 2);
    }

    private void HandleDiscard() => droppedSelectedCard = dragingSelectedCard;

    // A slot hears of a drop before the drag ends, so a copy that is still dragged has found none.
    private void HandleEndDraging(DragRectTransform dragged)
    {
        if (dragingSelectedCard is null || droppedSelectedCard is not { } copy) return;
        (dragingSelectedCard, droppedSelectedCard) = (null, null);
        RemoveDragSelectedCard(copy);
        Now.Removed.Listeners?.Invoke();
    }

    // The board goes while a card is in the air: the deck stays as it was before the drag.
    private void CallOffDrag()
    {
        droppedSelectedCard = null;
        if (dragingSelectedCard is not { } copy) return;
        if (copy.lastParent?.GetAbove<DropRectTransform>() is { } origin)
            PlayerCards.SetCardOnSlot(origin.index, copy.playerCard.cardID);
        dragingSelectedCard = null;
        copy.Item.Destroy();
    }
}
