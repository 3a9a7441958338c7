namespace Wordtug.Cards;

/// <summary>The player's mana and the three cards of the deck, on the quay of a duel.</summary>
public sealed class CardsTray : FrameBehaviour
{
    public ManaIndicator manaIndicator = null!;

    /// <summary>One for each slot of the deck.</summary>
    public List<DragUsedCard> cards = null!;

    /// <summary>Shows the tray with the deck as it is now, or hides it.</summary>
    public void SetActive(bool enable)
    {
        Item.IsActive = enable;
        SetCardsOnSlots();
    }

    /// <summary>A hidden tray holds no cards, so that none of them is heard.</summary>
    public void SetCardsOnSlots()
    {
        for (var slot = 0; slot < cards.Count; slot++)
        {
            cards[slot].SetCard(Item.IsActive ? PlayerCards.GetCardOnSlot(slot) : null, slot);
            cards[slot].RefreshCardOnStart();
        }
    }

    public void RefreshCards(int points)
    {
        foreach (var card in cards) card.RefreshCard(points);
    }

    protected override void OnActivated() => UntilDeactivated.Add(Mana.manaPointsChanged.Listen(RefreshCards));
}
