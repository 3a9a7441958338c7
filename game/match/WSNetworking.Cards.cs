using ExponeaEvents;
using Wordtug.Cards;

namespace Wordtug.Play;

// The cards that cross between the two sides.
public sealed partial class WSNetworking : IRemoteOpponent
{
    public void SendCard(string cardID, int level)
    {
        Send(MatchMessage.Card, cardID, level);
        RemoteCards.ReceiveEffect(cardID, level);   // shown at once; a shield over there takes it back
    }

    public void SendEffect(string cardID, int level) => Send(MatchMessage.Effect, cardID, level);

    public void SendCardType(string cardID) => Send(MatchMessage.CardType, cardID);

    public void SendManaRegenerationFactor(float factor) => Send(MatchMessage.ManaRegenerationFactor, factor);

    public void SendEffectRemoved(string cardID) => Send(MatchMessage.EffectRemoved, cardID);

    /// <summary>Sends nothing: no message carries a bonus.</summary>
    public void SendBonusItemID(string bonusItem) { }

    private static Card? CardAt(string cardID, int level) =>
        CardsManager.GetCard(cardID) is { } card && card.NearestLevel(level) == level ? card : null;

    private bool TakeCard(MatchMessage message, object? first, object? second)
    {
        switch (message, first, second)
        {
            case (MatchMessage.Card, string cardID, int level) when CardAt(cardID, level) is { CrossesOver: true }:
                RemoteCards.ReceiveCard(cardID, level);
                ExponeaWrapper.AddOpponentCardUseCount(cardID);
                return true;
            case (MatchMessage.Effect, string cardID, int level) when CardAt(cardID, level) is { } card:
                RemoteCards.ReceiveEffect(cardID, level);
                if (card.type != CardType.Attack) ExponeaWrapper.AddOpponentCardUseCount(cardID);
                return true;
            case (MatchMessage.CardType, string cardID, _) when CardsManager.GetCard(cardID) is not null:
                RemoteCards.ReceiveCardType(cardID);
                return true;
            case (MatchMessage.EffectRemoved, string cardID, _) when CardsManager.GetCard(cardID) is not null:
                RemoteCards.ReceiveEffectRemoved(cardID);
                return true;
            case (MatchMessage.ManaRegenerationFactor, float factor, _):
                RemoteCards.ReceiveManaRegenerationFactor(factor);
                return true;
            case (MatchMessage.Card or MatchMessage.Effect, string, int)
                or (MatchMessage.CardType or MatchMessage.EffectRemoved, string, _):
                Refuse(message);
                return true;
            default:
                return false;
        }
    }
}
