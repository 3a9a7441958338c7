using System.Numerics;
using Trelvane;

namespace Wordtug.Cards;

// The way of a copy from the list into a slot, between slots, and back.
public sealed partial class WildCardChooseBoard
{
    private const float DipSeconds = 0.45f, DipDepth = 6;

    public List<DropRectTransform> dropAreas = null!;
    public Placement tug = null!;

    private Tween? dip;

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
        copy.BackToSlider(
            Panels.FirstOrDefault(panel => panel.displayedCardTemp?.card.ID == cardID)?.PicturePosition ?? beyond);
        cardPanelList.RefreshElements();
    }

    private void HandleBeginDraging(DragRectTransform dragged)
    {
        dragingSelectedCard = dragged as DragSelectedCard;
        Core.Audio.PredefinedSounds.ButtonClick.Play();
    }

    private void HandleElementDropped(DragSelectedCard copy, DragSelectedCard? pushedOut)
    {
        dragingSelectedCard = null;
        if (pushedOut is not null) RemoveDragSelectedCard(pushedOut);
        else cardPanelList.RefreshElements();
        Core.Audio.Play("ChangeTab");
        if (dip is not { IsRunning: true }) dip = tug.Punch(new Vector3(0, -DipDepth, 0), DipSeconds, 2);
    }

    private void HandleDiscard()
    {
        if (dragingSelectedCard is not { } copy) return;
        dragingSelectedCard = null;
        RemoveDragSelectedCard(copy);
        Now.Removed.Listeners?.Invoke();
    }

    // The board goes while a card is in the air: the deck stays as it was before the drag.
    private void CallOffDrag()
    {
        if (dragingSelectedCard is not { } copy) return;
        if (copy.lastParent?.GetAbove<DropRectTransform>() is { } origin)
            PlayerCards.SetCardOnSlot(origin.index, copy.playerCard.cardID);
        dragingSelectedCard = null;
        copy.Item.Destroy();
    }
}
