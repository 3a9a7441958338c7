namespace Wordtug.Cards;

/// <summary>One slot of the deck: a hatch that takes a dropped card and keeps the saved deck as it is shown.</summary>
public sealed class DropRectTransform : FrameBehaviour, IDrop
{
    public int index;

    /// <summary>The parent of the copy.</summary>
    public SceneItem hold = null!;

    /// <summary>The button for the card's pop-up.</summary>
    public PowerInfoButton cardInfoImage = null!;

    public Image infoMark = null!;

    /// <summary>Lights up while a card looks for a slot.</summary>
    public SceneItem invitation = null!;

    /// <summary>A copy has landed, and has pushed out another if the slot was taken.</summary>
    public event Action<DragSelectedCard, DragSelectedCard?>? ElementDropped;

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
        if (pointer.Dragged?.Get<DragSelectedCard>() is { canBeDropped: true } copy) Take(copy);
    }

    public void Take(DragSelectedCard copy)
    {
        var former = anchoredCard;
        copy.AnchorToDropArea(this, animate: true);
        ElementDropped?.Invoke(copy, former);
    }
}
