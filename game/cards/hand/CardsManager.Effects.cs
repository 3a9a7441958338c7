using Wordtug.Play;

namespace Wordtug.Cards;

// Which effects run on each side. A side has one of each card at most: a second play takes the place of the first.
public static partial class CardsManager
{
    /// <summary>A card has ended on the player's side.</summary>
    public static ISignal<Action<string>> EffectRemoved => Now.EffectRemoved;

    /// <summary>A card has begun on the opponent's side, at a level, whoever the opponent is.</summary>
    public static ISignal<Action<Card, int>> OpponentEffectPlaced => Now.OpponentEffectPlaced;

    public static ISignal<Action<string>> OpponentEffectRemoved => Now.OpponentEffectRemoved;

    /// <summary>The opponent is to be marked as under attack, or no longer.</summary>
    public static ISignal<Action<bool>> OffensiveEffectSet => Now.OffensiveEffectSet;

    /// <summary>The effects on the player's side, the oldest first.</summary>
    public static IReadOnlyList<CardEffect> currentEffectsList => Now.Effects;

    /// <summary>The effects on the computer opponent's side, the oldest first.</summary>
    public static IReadOnlyList<CardEffect> currentBotEffectsList => Now.BotEffects;

    /// <summary>The cards that run on the opponent's side, whoever the opponent is.</summary>
    public static IReadOnlyList<Card> OpponentEffects => Now.OpponentEffects;

    public static bool isShieldActive { get => Now.HasShield; set => Now.HasShield = value; }

    public static bool isMagicShieldActive { get => Now.HasMagicShield; set => Now.HasMagicShield = value; }

    /// <summary>Ends every effect on the player's side.</summary>
    public static void RemoveAllEffectsFromList() => StopAll(Now.Effects);

    /// <summary>Ends every effect on the computer opponent's side.</summary>
    public static void RemoveAllBotEffectsFromList() => StopAll(Now.BotEffects);

    /// <summary>Ends what acts on both sides, for one has washed it off, and lets words count once again.</summary>
    internal static void EndSharedEffects()
    {
        foreach (var effect in (CardEffect[])[.. Now.Effects, .. Now.BotEffects])
            if (effect.card.isAffectingBothPlayers) effect.StopEffect();
        ResetScoreMultiplier();
    }

    public static void SetOffensiveEffectOnOpponent(bool enabled) => Now.OffensiveEffectSet.Listeners?.Invoke(enabled);

    /// <summary>Gives a new round empty hands, and sees that no card outlives it.</summary>
    internal static void BeginRound()
    {
        Mana.Empty();
        Mana.ResetMana();
        BotMana.currentManaProgress = 0;
        ResetScoreMultiplier();
        GameManager.UntilRoundEnds.Add(() =>
        {
            RemoteCards.Opponent = null;
            RemoveAllEffectsFromList();
            RemoveAllBotEffectsFromList();
            foreach (var card in OpponentEffects.ToArray()) RemoveOpponentEffect(card);
        });
    }

    public static void AddEffectToList(CardEffect effect)
    {
        Replace(Now.Effects, effect);
        if (!effect.IsSentByOpponent) RemoteCards.Opponent?.SendEffect(effect.card.ID, effect.cardLevel);
    }

    public static void RemoveEffectFromList(CardEffect effect)
    {
        var card = effect.card;
        if (!Now.Effects.Remove(effect)) return;
        var isReplaced = Now.Effects.Exists(newer => newer.card == card);
        if (card.isAffectingBothPlayers && !isReplaced) RemoveOpponentEffect(card);
        Now.EffectRemoved.Listeners?.Invoke(card.ID);
        if (!isReplaced) RemoteCards.Opponent?.SendEffectRemoved(card.ID);
    }

    public static void AddBotEffectToList(CardEffect effect)
    {
        Replace(Now.BotEffects, effect);
        PlaceOpponentEffect(effect.card, effect.cardLevel);
    }

    public static void RemoveBotEffectFromList(CardEffect effect)
    {
        if (Now.BotEffects.Remove(effect)) RemoveOpponentEffect(effect.card);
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

    private static IEnumerable<IShield> ShieldsOf(IEnumerable<CardEffect> side) =>
        side.Where(effect => effect.IsActive).OfType<IShield>();

    private static void Replace(List<CardEffect> side, CardEffect effect)
    {
        var older = side.Find(other => other.card == effect.card);
        side.Add(effect);
        older?.StopEffect();
    }

    private static void StopAll(List<CardEffect> side)
    {
        foreach (var effect in side.ToArray()) effect.StopEffect();
    }

    private sealed partial class State
    {
        public readonly Signal<Action<Card, int>> OpponentEffectPlaced = new();
        public readonly Signal<Action<string>> EffectRemoved = new(), OpponentEffectRemoved = new();
        public readonly Signal<Action<bool>> OffensiveEffectSet = new();
        public readonly List<CardEffect> Effects = [], BotEffects = [];
        public readonly List<Card> OpponentEffects = [];
        public bool HasShield, HasMagicShield;
    }
}
