using Trelvane;
using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// Where cards leave for an opponent on another device, and where that opponent's arrive. What arrives is not trusted.
/// </summary>
public static class RemoteCards
{
    // More than any card gives.
    private const float HighestManaFactor = 5;

    /// <summary>Set by a realtime duel when it starts; the end of the round clears it.</summary>
    public static IRemoteOpponent? Opponent
    {
        get => Stage.Current.Own<State>().Opponent;
        set => Stage.Current.Own<State>().Opponent = value;
    }

    /// <summary>Lets a card of the opponent's act on the player's side.</summary>
    public static void ReceiveCard(string cardID, int level)
    {
        if (Accept(cardID) is { CrossesOver: true }) CardsManager.ApplyCard(cardID, level, isSentByOpponent: true);
    }

    /// <summary>Shows that a card has begun on the opponent's side.</summary>
    public static void ReceiveEffect(string cardID, int level)
    {
        if (Accept(cardID) is { } card) CardsManager.PlaceOpponentEffect(card, card.NearestLevel(level));
    }

    /// <summary>Shows that the opponent has played a card.</summary>
    public static void ReceiveCardType(string cardID)
    {
        if (Accept(cardID) is { } card) CardsManager.Announce(card, PlayerStatus.Opponent);
    }

    /// <summary>Lets the player's mana fill faster while it drains the opponent's.</summary>
    public static void ReceiveManaRegenerationFactor(float factor)
    {
        if (Opponent is not null && float.IsFinite(factor))
            Mana.manaRegenerationFactor = Math.Clamp(factor, 1, HighestManaFactor);
    }

    public static void ReceiveEffectRemoved(string cardID)
    {
        if (Accept(cardID) is not { } card) return;
        CardsManager.RemoveOpponentEffect(card);
        if (!card.isAffectingBothPlayers) return;
        // A wash takes the multiplier at once. A word that ends the card is yet to count, and may have crossed it.
        if (CardsManager.OpponentEffects.Any(other => other.ID == "Eraser")) CardsManager.EndSharedEffects();
        else CardsManager.currentEffectsList.FirstOrDefault(IsOtherHalf)?.StopEffect();

        bool IsOtherHalf(CardEffect own) => own.card == card && own.IsSentByOpponent;
    }

    // Messages may still be on their way when the round ends.
    private static Card? Accept(string cardID)
    {
        if (Opponent is null) return null;
        var card = CardsManager.GetCard(cardID);
        if (card is null) Log.Warning("The opponent named a card that is not in the catalogue.");
        return card;
    }

    private sealed class State
    {
        public IRemoteOpponent? Opponent;
    }
}
