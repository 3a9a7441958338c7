using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Cards;

/// <summary>
/// Plays every card, whoever holds it: takes its mana, lets shields answer it, and starts its effect on the right side.
/// </summary>
public static partial class CardsManager
{
    /// <summary>The player has played a card.</summary>
    public static ISignal<Action<string>> usedCard => Now.UsedCard;

    /// <summary>Either side is playing a card; its effects follow.</summary>
    public static ISignal<Action<Card, PlayerStatus>> CardPlayed => Now.CardPlayed;

    /// <summary>An attack has reached the player's side, and what became of it.</summary>
    public static ISignal<Action<Card, AttackFate>> AttackArrived => Now.AttackArrived;

    /// <summary>Words pull the rope by one place again.</summary>
    public static ISignal<Action> ScoreMultiplierReset => Now.ScoreMultiplierReset;

    /// <summary>How many places a word of either side pulls the rope.</summary>
    public static int scoreMultiplier { get => Now.ScoreMultiplier; set => Now.ScoreMultiplier = value; }

    /// <summary>The multiplier's card has ended; it still counts for the current word.</summary>
    public static bool shouldResetScoreMultipier { get => Now.IsMultiplierSpent; set => Now.IsMultiplierSpent = value; }

    /// <summary>The opponent's words do not move the rope.</summary>
    public static bool isGuardianAngelActive { get => Now.HasAngel; set => Now.HasAngel = value; }

    /// <summary>The player's attacks go to the computer opponent.</summary>
    public static bool gameVersusBot { get => Now.IsVersusBot; set => Now.IsVersusBot = value; }

    private static State Now => Stage.Current.Own<State>();

    private static bool IsRoundOpen => GameManager.Instance.currentStatus != GameStatus.Finished;

    public static void ResetScoreMultiplier()
    {
        (scoreMultiplier, shouldResetScoreMultipier) = (1, false);
        Now.ScoreMultiplierReset.Listeners?.Invoke();
    }

    /// <summary>Plays a card of the player's at its owned level. The caller sees that there is enough mana.</summary>
    public static void UseCard(string cardID)
    {
        var (card, level) = (Find(cardID), Math.Max(0, PlayerCards.GetCardLevel(cardID)));
        GameStatistics.AddCardsUsed();
        Announce(card, PlayerStatus.Player);
        RemoteCards.Opponent?.SendCardType(cardID);
        Core.Audio.Play($"prepare{card.type}Effect");
        Mana.ConsumeMana(card.GetManaCost(level));
        if (card.CrossesOver) SendCard(cardID, level);
        if (card.StaysAtHome && !ApplyCard(cardID, level)) return;
        Now.UsedCard.Listeners?.Invoke(cardID);
    }

    /// <summary>Plays a card of the computer opponent's. On its own side every card acts at the first level.</summary>
    public static void BotUseCard(string cardID, int level)
    {
        var card = Find(cardID);
        Announce(card, PlayerStatus.Opponent);
        BotMana.ConsumeMana(card.GetManaCost(level));
        if (card.CrossesOver) ApplyCard(cardID, level);
        if (card.StaysAtHome) ApplyBotCard(cardID, 0);
    }

    /// <summary>Sends a card to the opponent's side, if the round has one.</summary>
    public static void SendCard(string cardID, int level)
    {
        if (gameVersusBot) ApplyBotCard(cardID, level);
        else RemoteCards.Opponent?.SendCard(cardID, level);
    }

    /// <summary>Lets a card act on the player's side; an attack meets the player's shields first.</summary>
    /// <param name="isSentByOpponent">An opponent on another device has played it, and shows it there already.</param>
    /// <returns>False when the card has no effect class, or the round is over.</returns>
    public static bool ApplyCard(string cardID, int level, bool isSentByOpponent = false)
    {
        var card = Find(cardID);
        if (!IsRoundOpen || card.GetEffect() is not { } played) return false;
        played.IsSentByOpponent = isSentByOpponent;
        var fate = FateOf(card, PlayersShield());
        if (card.type == CardType.Attack) Now.AttackArrived.Listeners?.Invoke(card, fate);
        if (fate == AttackFate.Lands) played.StartEffect(cardID, card.NearestLevel(level));
        else if (currentEffectsList.All(effect => effect.card != card)) RemoteCards.Opponent?.SendEffectRemoved(cardID);
        if (fate == AttackFate.Reflected) SendCard(cardID, level);
        return true;
    }

    /// <summary>Lets a card act on the computer opponent's side; an attack meets its shields first.</summary>
    public static void ApplyBotCard(string cardID, int level)
    {
        if (!IsRoundOpen) return;
        var card = Find(cardID);
        var fate = FateOf(card, BotsShield());
        if (fate == AttackFate.Lands) card.GetBotEffect().StartEffect(cardID, card.NearestLevel(level));
        else if (fate == AttackFate.Reflected) ApplyCard(cardID, level);
    }

    /// <summary>Plays a card that belongs to a level. No shield stops it.</summary>
    public static void ApplyObstacle(string cardID, int level)
    {
        var card = Find(cardID);
        Now.AttackArrived.Listeners?.Invoke(card, AttackFate.Lands);
        card.GetEffect()?.StartEffect(cardID, card.NearestLevel(level), isObstacle: true);
    }

    internal static void Announce(Card card, PlayerStatus holder) => Now.CardPlayed.Listeners?.Invoke(card, holder);

    internal static Card Find(string cardID) =>
        GetCard(cardID) ?? throw new ArgumentException($"The catalogue has no card '{cardID}'.");

    private static AttackFate FateOf(Card card, IShield? shield) =>
        card.type == CardType.Attack && shield is not null ? shield.Meet(Dice.Luck.Range(0f, 100f)) : AttackFate.Lands;

    // A shield that was raised without playing its card holds by the level that the player owns.
    private static IShield? PlayersShield() => !isMagicShieldActive && !isShieldActive ? null
        : ShieldsOf(currentEffectsList).FirstOrDefault(shield => shield.StopsEveryAttack == isMagicShieldActive)
            ?? Find(isMagicShieldActive ? "MagicShield" : "Shield").GetEffect() as IShield;

    private static IShield? BotsShield() => !Bot.isMagicShieldActive && !Bot.isShieldActive ? null
        : Find(Bot.isMagicShieldActive ? "MagicShield" : "Shield").GetBotEffect() as IShield;

    private sealed partial class State
    {
        public readonly Signal<Action<string>> UsedCard = new();
        public readonly Signal<Action<Card, PlayerStatus>> CardPlayed = new();
        public readonly Signal<Action<Card, AttackFate>> AttackArrived = new();
        public readonly Signal<Action> ScoreMultiplierReset = new();
        public int ScoreMultiplier = 1;
        public bool IsMultiplierSpent, HasAngel, IsVersusBot;
    }
}
