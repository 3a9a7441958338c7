using Wordtug.Play;

namespace Wordtug.Cards;

// Which effects run on each side. A side has one of each card at most: a second play takes the place of the first.
public static partial class CardsManager
{
    /// <summary>A card has begun on the player's side, at a level.</summary>
    public static ISignal<Action<Card, int>> EffectPlaced => Now.EffectPlaced;

    public static ISignal<Action<string>> EffectRemoved => Now.EffectRemoved;

    /// <summary>A card has begun on the opponent's side, at a level, whoever the opponent is.</summary>
    public static ISignal<Action<Card, int>> OpponentEffectPlaced => Now.OpponentEffectPlaced;

    public static ISignal<Action<string>> OpponentEffectRemoved => Now.OpponentEffectRemoved;

    /// <summary>The effects on the player's side, the oldest first.</summary>
    public static IReadOnlyList<CardEffect> currentEffectsList => Now.Effects;

    /// <summary>The effects on the computer opponent's side, the oldest first.</summary>
    public static IReadOnlyList<CardEffect> currentBotEffectsList => Now.BotEffects;

    /// <summary>The cards that run on the opponent's side, whoever the opponent is.</summary>
    public static IReadOnlyList<Card> OpponentEffects => Now.OpponentEffects;

    /// <summary>Ends every effect on the player's side.</summary>
    public static void RemoveAllEffectsFromList() => StopAll(Now.Effects);

    /// <summary>Ends every effect on the computer opponent's side.</summary>
    public static void RemoveAllBotEffectsFromList() => StopAll(Now.BotEffects);

    /// <summary>Gives a new round empty hands, and sees that no card outlives it.</summary>
    internal static void BeginRound()
    {
        Mana.ResetMana();
        BotMana.Pool.Progress = 0;
        ResetScoreMultiplier();
        GameManager.UntilRoundEnds.Add(() =>
        {
            RemoteCards.Opponent = null;
            RemoveAllEffectsFromList();
            RemoveAllBotEffectsFromList();
            foreach (var card in OpponentEffects.ToArray()) RemoveOpponentEffect(card);
        });
    }

    internal static void AddEffectToList(CardEffect effect)
    {
        var (card, side) = (effect.card, SideOf(effect));
        side.Find(older => older.card == card)?.StopEffect();
        side.Add(effect);
        if (effect.IsBotEffect)
        {
            PlaceOpponentEffect(card, effect.cardLevel);
            return;
        }
        Now.EffectPlaced.Listeners?.Invoke(card, effect.cardLevel);
        RemoteCards.Opponent?.SendEffect(card.ID, effect.cardLevel);
    }

    internal static void RemoveEffectFromList(CardEffect effect)
    {
        var card = effect.card;
        SideOf(effect).Remove(effect);
        if (effect.IsBotEffect || card.isAffectingBothPlayers) RemoveOpponentEffect(card);
        if (effect.IsBotEffect) return;
        Now.EffectRemoved.Listeners?.Invoke(card.ID);
        RemoteCards.Opponent?.SendEffectRemoved(card.ID);
    }

    internal static void PlaceOpponentEffect(Card card, int level)
    {
        RemoveOpponentEffect(card);
        Now.OpponentEffects.Add(card);
        Now.OpponentEffectPlaced.Listeners?.Invoke(card, level);
    }

    internal static void RemoveOpponentEffect(Card card)
    {
        if (Now.OpponentEffects.Remove(card)) Now.OpponentEffectRemoved.Listeners?.Invoke(card.ID);
    }

    private static List<CardEffect> SideOf(CardEffect effect) => effect.IsBotEffect ? Now.BotEffects : Now.Effects;

    private static void StopAll(List<CardEffect> side)
    {
        foreach (var effect in side.ToArray()) effect.StopEffect();
    }

    private sealed partial class State
    {
        public readonly Signal<Action<Card, int>> EffectPlaced = new(), OpponentEffectPlaced = new();
        public readonly Signal<Action<string>> EffectRemoved = new(), OpponentEffectRemoved = new();
        public readonly List<CardEffect> Effects = [], BotEffects = [];
        public readonly List<Card> OpponentEffects = [];
    }
}
