using Trelvane;

namespace Wordtug.Cards;

/// <summary>Finds a card's effect classes by their names, so that a new card is entered in no list.</summary>
public static class CardEffects
{
    extension(Card card)
    {
        /// <summary>A new effect for the player's side; none when the card has no class.</summary>
        public CardEffect? GetEffect()
        {
            if (Create(card.effectTypeName) is { } effect) return effect;
            Log.Error($"Card named {card.ID} Effect is unavailable! "
                + "Check card name property or CardEffect type name for typos");
            return null;
        }

        /// <summary>A new effect for the computer opponent's side; most cards take the plain one.</summary>
        public CardEffect GetBotEffect()
        {
            if (Create(card.botEffectTypeName) is { } effect) return effect;
            Log.Info($"Card named {card.ID} Bot Effect is unavailable! "
                + "Check card name property or CardEffect type name for typos");
            return new BotEffect();
        }
    }

    private static CardEffect? Create(string name)
    {
        var root = typeof(CardEffect);
        return root.Assembly.GetType($"{root.Namespace}.{name}") is { IsAbstract: false } type
            && type.IsSubclassOf(root) ? (CardEffect?)Activator.CreateInstance(type) : null;
    }
}
