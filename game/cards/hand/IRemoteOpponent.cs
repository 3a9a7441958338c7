namespace Wordtug.Cards;

/// <summary>What the cards tell an opponent on another device, where <see cref="RemoteCards"/> receives it.</summary>
public interface IRemoteOpponent
{
    /// <summary>A card is to act on the opponent's side.</summary>
    void SendCard(string cardID, int level);

    /// <summary>A card has begun on this side.</summary>
    void SendEffect(string cardID, int level);

    /// <summary>The player has played a card.</summary>
    void SendCardType(string cardID);

    /// <summary>The opponent's mana is to fill at this speed.</summary>
    void SendManaRegenerationFactor(float factor);

    /// <summary>A card has ended on this side.</summary>
    void SendEffectRemoved(string cardID);
}
