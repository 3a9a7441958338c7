using System.Numerics;

namespace Wordtug.Cards;

/// <summary>One slot of the deck: a hatch that takes a dropped card and keeps the saved deck as it is shown.</summary>
public sealed class DropRectTransform : FrameBehaviour, IDrop
{
    private const float LandingSeconds = 0.15f;

    public int index;

    /// <summary>Whether the slot takes in what is dropped on it, or only tells of it.</summary>
    public bool parentingDroppedObject = true;

    /// <summary>Where in the slot a dropped element comes to lie, and how large.</summary>
    public Vector2 onDropPosition;

    public float fixedScale = 1;

    /// <summary>The parent of the copy.</summary>
    public SceneItem hold = null!;

    /// <summary>The button for the card's pop-up.</summary>
    public PowerInfoButton cardInfoImage = null!;

    public Image infoMark = null!;

    /// <summary>Lights up while a card looks for a slot.</summary>
    public SceneItem invitation = null!;

    /// <summary>An element has been dropped here; with the slot's index.</summary>
    public event Action<DragRectTransform, int>? ElementDropped;

    /// <summary>The copy in the slot; the saved deck follows it at once.</summary>
    public DragSelectedCard? anchoredCard
    {
        get;
        set
        {
            field = value;
            cardInfoImage.Item.IsActive = value is not null;
            infoMark.Picture = value?.playerCard.Card?.cardInfoSprite;
            if (PlayerCards.currentCards.ElementAtOrDefault(index) != value?.playerCard.cardID)
                PlayerCards.SetCardOnSlot(index, value?.playerCard.cardID);
        }
    }

    /// <summary>Shows the card that the saved deck has on this slot.</summary>
    public void Refresh()
    {
        cardInfoImage.slotNumber = index;
        var card = PlayerCards.GetCardOnSlot(index) is { Card: not null } owned ? owned : null;
        if (card is not null && card == anchoredCard?.playerCard)
        {
            anchoredCard.Refresh();
            return;
        }
        anchoredCard?.Item.Destroy();
        if (card is null) anchoredCard = null;
        else DragSelectedCard.Create(card, hold).AnchorToDropArea(this, animate: false);
    }

    public void OnDrop(PointerEvent pointer)
    {
        if (pointer.Dragged?.Get<DragRectTransform>() is { canBeDragged: true } element) Take(element);
    }

    public void Take(DragRectTransform element)
    {
        if (parentingDroppedObject && element.canBeDropped)
        {
            DragLayer.Move(element.Item, hold);
            element.rectTransform.LocalScale = new Vector3(fixedScale);
            element.rectTransform.MoveAnchoredTo(onDropPosition, LandingSeconds).InRealTime();
        }
        ElementDropped?.Invoke(element, index);
    }
}
