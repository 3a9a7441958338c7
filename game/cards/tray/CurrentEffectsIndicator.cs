using System.Numerics;

namespace Wordtug.Cards;

/// <summary>The row of cards that run on one side.</summary>
public sealed class CurrentEffectsIndicator : FrameBehaviour
{
    private const string Blueprint = "Blueprints/EffectIndicator";
    private const float FlightSeconds = 0.5f, MoveUpSeconds = 0.2f;

    /// <summary>The places of the row. What finds none shares the last one.</summary>
    public List<Placement> slot = null!;

    /// <summary>Where attacks fly in from.</summary>
    public Placement queue = null!;

    private readonly List<EffectIndicator> indicatorsList = [];

    /// <summary>The cards that the row shows, in its order.</summary>
    public IEnumerable<string> CardIDs => indicatorsList.Select(indicator => indicator.cardId);

    public bool CheckIfAnyOffensivePowerIsActive() =>
        indicatorsList.Exists(indicator => CardsManager.GetCard(indicator.cardId)?.type == CardType.Attack);

    public void SetPlaceForEffect(Card card, int level)
    {
        if (Blueprints.Build(Blueprint, Item)?.Get<EffectIndicator>() is not { } indicator) return;
        var place = PlaceOf(indicatorsList.Count);
        indicatorsList.Add(indicator);
        indicator.SetCardId(card.ID);
        indicator.SetEffectImage(card.smallEffectSprite);
        indicator.SetTimeLeftCircleColor(card.typeColorLight);
        indicator.SetTimeLeftProgress(card.effectDuration[level], card.isDurationDelay, card.isStoppedByWordFound);
        if (card.type == CardType.Attack) indicator.FlyIn(queue.LocalPosition, place, FlightSeconds);
        else indicator.PopUp(place);
    }

    /// <summary>Fades a card's indicator, and closes the gap.</summary>
    public void RemoveEffect(string cardID)
    {
        if (indicatorsList.Find(indicator => indicator.cardId == cardID) is not { } ended) return;
        ended.Remove();
        FreeSlot(ended);
    }

    public void RemoveAllEffects()
    {
        indicatorsList.ForEach(indicator => indicator.Remove());
        indicatorsList.Clear();
    }

    private void FreeSlot(EffectIndicator indicator)
    {
        var gap = indicatorsList.IndexOf(indicator);
        indicatorsList.RemoveAt(gap);
        for (var i = gap; i < indicatorsList.Count; i++)
            indicatorsList[i].MoveUp(PlaceOf(i), MoveUpSeconds);
    }

    private Vector3 PlaceOf(int index) => slot[Math.Min(index, slot.Count - 1)].LocalPosition;
}
