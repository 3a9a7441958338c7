using System.Collections;
using Wordtug.Cards;
using Wordtug.Progression;

namespace Wordtug.Play;

// The opponent's three cards. It picks the next one in advance and plays it as soon as it can pay for it.
public static partial class Bot
{
    private const string Eraser = "Eraser", TutorialCard = "Ice";
    private const int CardLevels = 5, Draws = 11;
    private const float TutorialBossMana = 0.5f;

    /// <summary>The opponent has played the card that it had picked.</summary>
    public static ISignal<Action<string>> botUsedCard => Hand.UsedCard;

    public static IReadOnlyList<PlayerCard> cards => Hand.Cards;

    /// <summary>The card that the opponent saves its mana for.</summary>
    public static PlayerCard? cardToUse => Hand.Next;

    /// <summary>How full its mana is when a round begins.</summary>
    public static float botStartMana => Hand.StartMana;

    private static HandState Hand => Stage.Current.Own<HandState>();

    /// <summary>Lets the opponent feel the player's cards until the round ends, and perhaps play its own.</summary>
    public static void Start(bool cardsActive)
    {
        CardsManager.gameVersusBot = true;
        GameManager.UntilRoundEnds.Add(Stop);
        Hand.Play?.Stop();
        BotMana.StopManaRegeneration();
        BotMana.currentManaProgress = 0;   // or what a preview left would pay for an eraser
        if (!cardsActive) return;
        BotMana.RestartManaRegeneration();
        Hand.Play = GameManager.Steps.Start(PlayCards());
    }

    /// <summary>Ends the opponent's card play, and with it the filling of its mana.</summary>
    public static void Stop()
    {
        CardsManager.gameVersusBot = false;
        BotMana.StopManaRegeneration();
        Hand.Play?.Stop();
        Hand.Next = null;
    }

    /// <summary>Answers an attack with the opponent's eraser, if it has one: now, or when it can pay for it.</summary>
    public static void TryEraseNegativeEffect()
    {
        if (Hand.Cards.Find(held => held.cardID == Eraser) is not { } eraser) return;
        if (CanPay(eraser)) CardsManager.BotUseCard(eraser.cardID, eraser.level);
        else Hand.Next = eraser;
    }

    private static void DealCards(BotInfo bot, bool clearCards)
    {
        var boss = bot as Boss;
        Hand.Cards = bot switch
        {
            Boss { cardIDs: var names, cardLevels: var levels } =>
                [.. names.Zip(levels, (name, level) => new PlayerCard(name, level, 0, isAvailable: true))
                    .Take(PlayerCards.slotsCount)],
            _ when !clearCards && Hand.Cards is not [] => Hand.Cards,
            BotForMultiplayer duelist => DrawCards(duelist),
            _ => [],
        };
        Hand.StartMana = boss is null || Tutorial.IsFinished ? 0 : TutorialBossMana;
        BotMana.manaRegenerationFactor = boss?.manaRegenerationFactor ?? 1;
        Hand.Next = null;
        ChooseNextCard();
    }

    private static List<PlayerCard> DrawCards(BotForMultiplayer bot)
    {
        var (left, drawn) = (CardsManager.FilterCards(), new List<PlayerCard>());
        while (drawn.Count < PlayerCards.slotsCount && left is not [])
        {
            var luck = Dice.Luck.Value;
            var rarity = luck < bot.chanceForEpic ? Rarity.Epic
                : luck < bot.chanceForRare ? Rarity.Rare : Rarity.Normal;
            var choices = left.FindAll(card => card.group == rarity) is not [] and var alike ? alike : left;
            var card = choices[Dice.Luck.Range(0, choices.Count)];
            left.Remove(card);
            drawn.Add(new PlayerCard(card.ID, Dice.Luck.Range(0, CardLevels), 0, isAvailable: true));
        }
        return drawn;
    }

    // Rather not the same card twice, nor the eraser without a cause.
    private static void ChooseNextCard()
    {
        var (hand, last) = (Hand, Hand.Next);
        if (hand.Cards is [] || (last is null && !Tutorial.IsFinished))
        {
            hand.Next = hand.Cards.Find(held => held.cardID == TutorialCard);
            return;
        }
        for (var draw = 0; draw < Draws; draw++)
        {
            hand.Next = hand.Cards[Dice.Luck.Range(0, hand.Cards.Count)];
            if (hand.Next != last && hand.Next.cardID != Eraser) return;
        }
    }

    private static IEnumerator PlayCards()
    {
        while (true)
        {
            yield return null;
            if (cardToUse is not { } next || GameVariables.InputBlocked || !CanPay(next)) continue;
            ChooseNextCard();   // first, because what the card sets off may call for the eraser
            CardsManager.BotUseCard(next.cardID, next.level);
            Hand.UsedCard.Listeners?.Invoke(next.cardID);
        }
    }

    private static bool CanPay(PlayerCard held) => held.Card?.GetManaCost(held.level) <= BotMana.currentManaPoints;

    private sealed class HandState
    {
        public readonly Signal<Action<string>> UsedCard = new();
        public List<PlayerCard> Cards = [];
        public PlayerCard? Next;
        public Routine? Play;
        public float StartMana;
    }
}
