using System.Numerics;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>The row of cards that run on one side.</summary>
public sealed class CurrentEffectsIndicator : FrameBehaviour
{
    private const string Blueprint = "Blueprints/EffectIndicator";
    private const float FlightSeconds = 0.5f, MoveUpSeconds = 0.2f;

    // An attack's icon has all but landed by then.
    private const float ArrivalSeconds = 0.45f;

    // The ring of a delayed card runs out before it fades.
    private const float DelayedLeaveSeconds = 0.7f;

    /// <summary>The places of the row. What finds none shares the last one.</summary>
    public List<Placement> playerEffectTransformArray = null!;

    /// <summary>Where attacks fly in from.</summary>
    public Placement queue = null!;

    /// <summary>It is the player's row. Only the other one marks the opponent as under attack.</summary>
    public bool playerList;

    private readonly List<EffectIndicator> indicatorsList = [];

    /// <summary>The card that was placed last.</summary>
    public PlayerCard? currentPlayerCard { get; private set; }

    /// <summary>The cards that the row shows as running, in its order.</summary>
    public IEnumerable<string> CardIDs => indicatorsList.Where(one => !one.IsLeaving).Select(one => one.cardId);

    public bool CheckIfAnyOffensivePowerIsActive() =>
        CardIDs.Any(cardID => CardsManager.GetCard(cardID)?.type == CardType.Attack);

    public void SetPlaceForEffect(string cardID, int level)
    {
        currentPlayerCard = new PlayerCard(cardID, level, 0, isAvailable: true);
        if (currentPlayerCard.Card is not { } card
            || Blueprints.Build(Blueprint, Item)?.Get<EffectIndicator>() is not { } indicator)
            return;
        var place = PlaceOf(indicatorsList.Count);
        indicatorsList.Add(indicator);
        indicator.SetCardId(cardID);
        indicator.SetEffectImage(card.smallEffectSprite);
        indicator.SetTimeLeftCircleColor(card.typeColorLight, card.typeColorDark);
        if (card.type == CardType.Attack) FlyIn(indicator, place);
        else indicator.PopUp(place);
        indicator.SetTimeLeftProgress(
            card.effectDuration[level], card.isDurationDelay, card.isStoppedByWordFound, FreeSlot);
    }

    /// <summary>Fades a card's indicators, and closes the gap.</summary>
    public void RemoveEffect(string cardID)
    {
        foreach (var ended in indicatorsList.FindAll(one => one.cardId == cardID && !one.IsLeaving))
        {
            ended.Remove();
            if (ended.delay) GameManager.Steps.After(Wait.RealSeconds(DelayedLeaveSeconds), () => FreeSlot(ended));
            else FreeSlot(ended);
        }
        if (!CheckIfAnyOffensivePowerIsActive()) MarkOpponent(false);
    }

    public void RemoveAllEffects()
    {
        indicatorsList.ForEach(indicator => indicator.Remove());
        indicatorsList.Clear();
        MarkOpponent(false);
    }

    /// <summary>Takes an indicator out of the row; the later ones move up.</summary>
    public void FreeSlot(EffectIndicator indicator)
    {
        if (indicatorsList.IndexOf(indicator) is not (>= 0 and var gap)) return;
        indicatorsList.RemoveAt(gap);
        for (var i = gap; i < indicatorsList.Count; i++)
            if (!indicatorsList[i].IsDestroyed) indicatorsList[i].MoveUp(PlaceOf(i), MoveUpSeconds);
    }

    private void FlyIn(EffectIndicator indicator, Vector3 place)
    {
        indicator.SetEffect(true);
        indicator.FlyIn(queue.LocalPosition, place, FlightSeconds);
        GameManager.Steps.After(Wait.RealSeconds(ArrivalSeconds), () =>
        {
            if (!indicator.IsDestroyed) indicator.SetEffect(false);
            if (!indicator.IsLeaving) MarkOpponent(true);
        });
    }

    private void MarkOpponent(bool isAttacked)
    {
        if (!playerList) CardsManager.SetOffensiveEffectOnOpponent(isAttacked);
    }

    private Vector3 PlaceOf(int index) =>
        playerEffectTransformArray[Math.Min(index, playerEffectTransformArray.Count - 1)].LocalPosition;
}
