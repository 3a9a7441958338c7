using Wordtug.Play;

namespace Wordtug.Cards;

/// <summary>
/// One play of a card on the computer opponent's side. It sees no board, so a card only changes the pace of its search,
/// unless the card has a class of the name that <see cref="Card.botEffectTypeName"/> gives.
/// </summary>
public class BotEffect : CardEffect
{
    /// <summary>In how many cases of a hundred the opponent's shields work, at any level.</summary>
    protected const float ShieldChance = 65;

    public sealed override bool IsBotEffect => true;

    protected override void MakeEffectActive(float parameter)
    {
        Bot.speedModifiers[card.ID] =
            card.botWordSearchingSpeedModifier + card.botWordSearchingAdditionalSpeedModifierForEveryLevel * cardLevel;
        if (card.type != CardType.Attack) return;
        Bot.TryEraseNegativeEffect();
        Bot.AddSearchingTime(card.botWordSearchingTimeAdded);
    }

    protected override void MakeEffectInactive() => Bot.speedModifiers.Remove(card.ID);
}
