/*
 * Covers the opponent's side of card play: what attacks do to the computer, how it pays for and
 * plays its own cards, the row of icons for its effects, and a remote opponent in its place. One
 * game serves all tests, and a new duel begins before each. Become gives the computer a hand of
 * cards and stills its search for words, so that its card play alone is seen. Peer acts as the
 * remote side and notes the messages it gets, in order.
 */
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using static Wordtug.Tests.CardPlay;

namespace Wordtug.Tests.Cards;

public sealed class OpponentCardsTests
{
    private TestGame game = null!;

    [OneTimeSetUp]
    public void StartGame() => game = TestGame.StartInMenu();

    [OneTimeTearDown]
    public void EndGame() => game.Dispose();

    [SetUp]
    public void BeginDuel() => game.DuelWith();

    [Test]
    public void Attacks_slow_the_computer_and_a_second_one_takes_the_place_of_the_first()
    {
        // Removes whatever else changes the speed, so that the product below comes from the
        // attacks alone.
        Bot.speedModifiers.Clear();
        CardsManager.SendCard("Mirror", 0);
        CardsManager.SendCard("Mirror", 5);
        CardsManager.SendCard("Rotate", 0);
        // One factor for Mirror and one for Rotate give 0.6. If the first Mirror had stayed beside
        // the second, a third factor would make the speed lower still.
        Assert.That(Bot.botWordSearchingSpeed, Is.EqualTo(0.75 * 0.8).Within(1e-5));
        Assert.That(GameWindow.Current.opponentCurrentEffectsIndicator.CardIDs, Is.EqualTo(["Mirror", "Rotate"]));

        CardsManager.BotUseCard("Eraser", 0);
        game.Run(0.5);
        Assert.That((Bot.botWordSearchingSpeed, OnOpponent.Length, game.Shows("Storm")), Is.EqualTo((1f, 0, false)));
    }

    [Test]
    public void The_storm_gathers_when_the_attack_has_arrived_unless_that_was_erased_on_the_way([Values] bool isErased)
    {
        CardsManager.SendCard("Mirror", 0);
        game.Run(0.4);
        Assert.That(game.Shows("Storm"), Is.False);
        // The attack is under way at 0.4 seconds and has arrived by 0.8. Erasing it in between
        // must also cancel the storm that would have followed.
        if (isErased) CardsManager.BotUseCard("Eraser", 0);
        game.Run(0.4);
        Assert.That(game.Shows("Storm"), Is.EqualTo(!isErased));
    }

    [Test]
    public void An_icon_leaves_when_its_time_is_over_even_if_nobody_tells_of_the_end()
    {
        var row = GameWindow.Current.opponentCurrentEffectsIndicator;
        // The row is filled directly, with no effect behind the icons, so no call to RemoveEffect
        // will come. Magnifier's 5 seconds are over at 5.8; Blur is still there and moves up to
        // the first place.
        row.SetPlaceForEffect("Magnifier", 0);
        row.SetPlaceForEffect("Blur", 0);
        game.Run(5.8);
        var left = row.Item.GetAll<EffectIndicator>().Single();
        Assert.That((left.cardId, left.Placement.LocalPosition),
            Is.EqualTo(("Blur", row.playerEffectTransformArray[0].LocalPosition)));
    }

    [Test]
    public void A_delayed_card_keeps_its_place_while_its_ring_runs_out()
    {
        var row = GameWindow.Current.opponentCurrentEffectsIndicator;
        row.SetPlaceForEffect("FirstLetter", 8);
        row.SetPlaceForEffect("Blur", 0);
        game.Run(2.5);
        var blur = row.Item.GetAll<EffectIndicator>().Last().Placement;
        // The end of the effect does not free its place at once: 0.6 seconds later Blur is still
        // in the second place, and after 0.4 more it stands in the first.
        row.RemoveEffect("FirstLetter");
        game.Run(0.6);
        Assert.That(blur.LocalPosition, Is.EqualTo(row.playerEffectTransformArray[1].LocalPosition));
        game.Run(0.4);
        Assert.That(blur.LocalPosition, Is.EqualTo(row.playerEffectTransformArray[0].LocalPosition));
    }

    [Test]
    public void More_cards_than_places_share_the_last_one()
    {
        foreach (var attack in CardsManager.FilterCards(type: CardType.Attack)) CardsManager.SendCard(attack.ID, 8);
        game.Run(1);
        var row = GameWindow.Current.opponentCurrentEffectsIndicator;
        var places = row.playerEffectTransformArray;
        // Eight attacks meet six places, so the seventh and eighth also stand at index 5.
        Assert.That(row.Item.GetAll<EffectIndicator>().Select(icon => icon.Placement.LocalPosition.X),
            Is.EqualTo(((int[])[0, 1, 2, 3, 4, 5, 5, 5]).Select(slot => places[slot].LocalPosition.X)).Within(0.1f));
    }

    [Test]
    public void In_a_duel_the_computer_holds_three_cards_and_plays_none()
    {
        // A full bar takes 35 seconds, so the 0 mana below cannot come from too short a wait.
        game.Run(36);
        Assert.That(Bot.cards.Select(held => held.cardID).Distinct().Count(), Is.EqualTo(3));
        Assert.That((BotMana.currentManaPoints, OnPlayer.Length, OnOpponent.Length), Is.EqualTo((0, 0, 0)));
    }

    [Test]
    public void With_card_play_on_it_plays_each_card_when_it_can_pay_and_never_the_same_twice()
    {
        Become(2, 0, "Mirror", "Rotate", "Eraser");
        var played = new List<string>();
        using var listening = Bot.botUsedCard.Listen(played.Add);

        game.Run(5.1);   // three points take 5.25 s at twice the speed
        Assert.That(played, Is.Empty);
        // At three points a card, the plays fall at about 5.25, 10.5 and 15.75 seconds, and a
        // fourth would need 21. The first effect lasts 10 seconds and is over by now, so the two
        // on the player come from the second and third play.
        game.Run(11);
        Assert.That(played, Has.Count.EqualTo(3));
        Assert.That(played[1], Is.Not.EqualTo(played[0]).And.Not.EqualTo(played[2]));
        Assert.That(OnPlayer, Is.EquivalentTo(["Mirror", "Rotate"]));
    }

    [Test]
    public void Resumed_mana_fills_once_however_often_it_is_resumed()
    {
        Mana.StopManaRegeneration();
        Mana.currentManaProgress = 0;
        var told = new List<int>();
        using var listening = BotMana.manaPointsChanged.Listen(told.Add);
        // Resumes both bars twice. One point takes 3.5 seconds, so 7.2 seconds give 2 points; a
        // second regeneration running beside the first would give 4.
        for (var i = 0; i < 2; i++)
        {
            Mana.ResumeManaRegeneration();
            BotMana.ResumeManaRegeneration();
        }
        game.Run(7.2);
        Assert.That((Mana.currentManaPoints, string.Join(' ', told)), Is.EqualTo((2, "1 2")));
    }

    [Test]
    public void It_answers_an_attack_with_its_eraser_as_soon_as_it_can_pay()
    {
        Become(1, 0, "Wand", "Eraser");
        CardsManager.SendCard("Mirror", 8);
        // Just short of the 10.5 seconds that the Eraser's three points take, so Mirror must still
        // be there. At level 8 it does not end by itself so early.
        game.Run(10.3);
        Assert.That(OnOpponent, Is.EqualTo(["Mirror"]));
        // The Eraser is paid at 10.5 seconds and three more points are there at 21, before this
        // wait ends at 21.3. Ice is therefore answered within SendCard itself, and the mana is
        // back at 0. The Wand's eight points are out of reach throughout.
        game.Run(11);
        CardsManager.SendCard("Ice", 8);
        Assert.That((OnOpponent.Length, Bot.isIceActive, BotMana.currentManaPoints), Is.EqualTo((0, false, 0)));
    }

    [Test]
    public void Its_wand_finds_a_word_its_angel_stops_the_players_and_its_magic_shield_every_attack()
    {
        CardsManager.BotUseCard("Wand", 8);
        game.Run(6.1);
        // A word of the computer pulls the score below zero.
        Assert.That(TugOfWar.CurrentScore, Is.EqualTo(-1));

        CardsManager.BotUseCard("GuardianAngel", 0);
        CardsManager.BotUseCard("MagicShield", 0);
        game.FindWords();
        // The shield returns some attacks and blocks the others, so it takes many to see both.
        // Several returned Blinks still count as one effect on the player.
        for (var i = 0; i < 20; i++) CardsManager.SendCard("Blink", 0);
        Assert.That(TugOfWar.CurrentScore, Is.EqualTo(-1));
        Assert.That((Bot.isMagicShieldActive, Bot.isShieldActive), Is.EqualTo((true, false)));
        Assert.That(OnOpponent.Concat(OnPlayer), Is.EqualTo(["GuardianAngel", "MagicShield", "Blink"]));
    }

    [Test]
    public void Its_magic_shield_holds_also_when_no_card_raised_it()
    {
        // Sets the flag without a card, as the player's counterpart in the shield tests does.
        Bot.isMagicShieldActive = true;
        CardsManager.SendCard("Blink", 0);
        Assert.That(OnOpponent, Is.Empty);
    }

    [Test]
    public void A_remote_opponent_is_told_of_every_card_and_can_send_only_what_crosses_over()
    {
        game.DuelAtLevel(2, "Mirror");
        var peer = new Peer();
        (CardsManager.gameVersusBot, RemoteCards.Opponent) = (false, peer);

        game.PlayCard("Mirror");
        // Wand helps the one who plays it, so it is ignored when it comes from outside. ManaDrain
        // is accepted in spite of its impossible level and is over within 10.1 seconds, like one
        // of level 0.
        RemoteCards.ReceiveCard("Wand", 0);
        RemoteCards.ReceiveCard("ManaDrain", -7);
        RemoteCards.ReceiveEffect("Mirror", 99);
        RemoteCards.ReceiveManaRegenerationFactor(float.NaN);
        Assert.That(OnPlayer.Concat(OnOpponent), Is.EqualTo(["ManaDrain", "Mirror"]));

        game.Run(10.1);
        RemoteCards.ReceiveEffectRemoved("Mirror");
        // The factor is back at exactly 1 after the drain, so the NaN received before has left no
        // trace.
        Assert.That((OnOpponent.Length, Mana.manaRegenerationFactor), Is.EqualTo((0, 1f)));
        // Factors are noted as hundredths: 300 stands for a factor of 3 as ManaDrain begins, 100
        // for the return to 1 as it ends.
        Assert.That(peer.Told, Is.EqualTo(
            ["played Mirror", "card Mirror 2", "mana 300", "mana 100", "ended ManaDrain"]));
    }

    [Test]
    public void An_upgraded_card_of_any_opponent_lasts_as_long_as_at_its_level([Values] bool isRemote)
    {
        if (isRemote)
        {
            RemoteCards.Opponent = new Peer();
            RemoteCards.ReceiveCard("Mirror", 4);
        }
        else
        {
            Become(2, 4, "Mirror");
            game.RunUntil(() => OnPlayer is not []);
            Bot.Stop();   // or it would play the card again
        }
        // Mirror lasts 10 seconds at level 0 and 14 at level 4. The checks at 13.8 and 14.2
        // enclose that end.
        game.Run(13.8);
        Assert.That(OnPlayer, Is.EqualTo(["Mirror"]));
        game.Run(0.4);
        Assert.That(OnPlayer, Is.Empty);
    }

    [Test]
    public void Its_mana_fills_again_after_it_has_paid_but_not_into_a_round_without_cards()
    {
        BotMana.currentManaPoints = 10;
        CardsManager.BotUseCard("GuardianAngel", 3);   // 7, and 8 before it was upgraded
        // Paying 7 of 10 leaves 3, and one more point comes after 3.5 seconds.
        game.Run(3.6);
        Assert.That(BotMana.currentManaPoints, Is.EqualTo(4));
        // The last hundredth of the bar takes 0.35 seconds, so half a second fills it.
        BotMana.currentManaProgress = 0.99f;
        game.Run(0.5);
        Assert.That(BotMana.currentManaPoints, Is.EqualTo(10));
        game.PlayDuel();
        Assert.That((BotMana.currentManaPoints, BotMana.isRegenerating), Is.EqualTo((0, false)));
    }

    /// <summary>
    /// Puts the computer in play with these cards, all at the same level. A speed factor of 0 makes
    /// the whole product 0, so it finds no words that would move the score or end an effect.
    /// </summary>
    private static void Become(float manaFactor, int cardLevel, params string[] cards)
    {
        int[] levels = [.. cards.Select(_ => cardLevel)];
        Bot.Initialize(new Boss { cardIDs = cards, cardLevels = levels, manaRegenerationFactor = manaFactor });
        Bot.speedModifiers["asleep"] = 0;
        Bot.Start(cardsActive: true);
    }

    private sealed class Peer : IRemoteOpponent
    {
        public List<string> Told { get; } = [];

        public void SendCard(string cardID, int level) => Told.Add($"card {cardID} {level}");

        public void SendEffect(string cardID, int level) => Told.Add($"began {cardID} {level}");

        public void SendCardType(string cardID) => Told.Add($"played {cardID}");

        public void SendManaRegenerationFactor(float factor) => Told.Add($"mana {(int)(factor * 100)}");

        public void SendEffectRemoved(string cardID) => Told.Add($"ended {cardID}");
    }
}
