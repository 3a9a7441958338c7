/*
 * Plays the player's cards through the tray and checks what they cost, on which side and how long
 * they act, how a slot cools down, and how the mana bar fills, rests and empties. Pressing a slot
 * spends mana and starts an effect, which then shows up in OnPlayer, OnOpponent or both. Mana
 * progress runs from 0 to 1 in 35 seconds and stands for ten points, and tests set it directly to
 * skip the wait. The game is shared, so each test begins with a duel of its own.
 */
using System.Numerics;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using static Wordtug.Tests.CardPlay;

namespace Wordtug.Tests.Cards;

public sealed class TrayTests
{
    private TestGame game = null!;

    private static DragUsedCard FirstCard => GameWindow.Current.cardsTray.cards[0];

    [OneTimeSetUp]
    public void StartGame() => game = TestGame.StartInMenu();

    [OneTimeTearDown]
    public void EndGame() => game.Dispose();

    [TearDown]
    public void NothingWentWrong() => Assert.That(game.Problems, Is.Empty);

    // Without an end, the card lasts until a word is found.
    [TestCase("Blink", 2, false, true, 10, 10)]
    [TestCase("Mirror", 3, false, true, 10, 10)]
    [TestCase("Rotate", 3, false, true, 10, 10)]
    [TestCase("HideWord", 3, false, true, 6, 6)]
    [TestCase("Blur", 4, false, true, 3, null)]
    [TestCase("Spotlight", 5, false, true, 8, 8)]
    [TestCase("Ice", 6, false, true, 3, 3)]
    [TestCase("ManaDrain", 4, false, true, 10, 10)]
    [TestCase("Shield", 3, true, false, 12, 12)]
    [TestCase("Eraser", 3, false, false, 5, 0)]
    [TestCase("MagicShield", 6, true, false, 10, 10)]
    [TestCase("GuardianAngel", 8, true, false, 9, 9)]
    [TestCase("FirstLetter", 4, true, false, 4, null)]
    [TestCase("Magnifier", 5, true, false, 5, 5)]
    [TestCase("Xray", 5, true, false, 4, 4)]
    [TestCase("DoubleScore", 4, true, true, 4, null)]
    [TestCase("Wand", 8, true, false, 6, 6)]
    // Upgraded, with the level counted from 0.
    [TestCase("Mirror", 3, false, true, 14, 14, 4)]
    [TestCase("Shield", 3, true, false, 18, 18, 4)]
    [TestCase("GuardianAngel", 7, true, false, 10, 10, 3)]
    public void A_card_costs_its_mana_cools_down_and_acts_on_its_side_for_its_time(
        string card, int cost, bool onPlayer, bool onOpponent, int coolDown, int? end, int level = 0)
    {
        game.DuelAtLevel(level, card);
        game.PlayCard(card);
        // The card is paid from a full bar of 10: GuardianAngel leaves 2 at level 0, where it
        // costs 8, and 3 at level 3, where it costs 7.
        Assert.That(game.Figure("mana"), Is.EqualTo(10 - cost));

        // The checks lie 0.3 seconds on either side of the end of the cool-down, for Mirror at 9.7
        // and 10.3 seconds.
        game.Run(coolDown - 0.3);
        Assert.That((OnPlayer.Contains(card), OnOpponent.Contains(card)), Is.EqualTo((onPlayer, onOpponent)));
        Assert.That((FirstCard.content.State, game.Shows("durationCircle")), Is.EqualTo((CardState.Busy, true)));
        Assert.That(GameWindow.Current.opponentCurrentEffectsIndicator.CardIDs, Is.EqualTo(OnOpponent));

        game.Run(0.6);
        // Null marks the cards that wait for a word. With a number, the effect must be gone by now
        // without one.
        if (end is null)
        {
            Assert.That(OnPlayer.Concat(OnOpponent), Is.Not.Empty);
            // These cards outlast their cool-down. The slot is free again while the effect waits,
            // except for DoubleScore, which keeps it until a word is found.
            Assert.That(FirstCard.isCooledDown, Is.EqualTo(card != "DoubleScore"));
            game.FindWords();
            game.Run(0.1);
        }
        Assert.That(OnPlayer.Concat(OnOpponent), Is.Empty);
        Assert.That(FirstCard.isCooledDown);
        // One count for each of the three slots; the card was played once, from the first.
        Assert.That(GameManager.Instance.currentScenario!.GameResults.playerCardsUseCount, Is.EqualTo([1, 0, 0]));
    }

    [Test]
    public void A_card_that_waits_is_free_again_when_a_found_word_ends_it()
    {
        game.DuelWith("FirstLetter");
        game.PlayCard("FirstLetter");
        // Well before the 4 seconds of the cool-down, so it is the found word that frees the slot.
        game.Run(1);
        game.FindWords();
        game.Run(0.1);
        Assert.That((OnPlayer.Length, FirstCard.isCooledDown), Is.EqualTo((0, true)));
    }

    [TestCase(70, true)]
    [TestCase(400, false)]
    public void A_press_that_slips_plays_the_card_unless_it_leaves_it(int slip, bool isPlayed)
    {
        game.DuelWith("Shield");
        Mana.currentManaProgress = 1;
        game.Run(1);
        var home = Sight.CentreOf(FirstCard.Item);
        // Sight measures height from the bottom and the drag command from the top of a screen 1920
        // high, so y is turned over. Taking the slip from y then moves the finger up.
        var (x, y) = ((int)home.X, 1920 - (int)home.Y);
        game.Do($"drag from {x},{y} to {x},{y - slip}");
        game.Run(0.5);
        // A slip of 70 stays on the card and counts as a press; one of 400 leaves it and plays
        // nothing. In both cases the card must be back home.
        Assert.That((OnPlayer.Length, Sight.CentreOf(FirstCard.Item)), Is.EqualTo((isPlayed ? 1 : 0, home)));
    }

    [Test]
    public void A_card_cannot_be_played_without_its_mana_twice_or_while_cards_are_off()
    {
        game.DuelWith("Eraser");
        // Two points, one short of what the Eraser costs.
        Mana.currentManaProgress = 0.2f;
        FirstCard.CardButton();
        Assert.That((FirstCard.content.State, Mana.currentManaPoints), Is.EqualTo((CardState.TooDear, 2)));

        // Three points are just enough, so here it is the switch alone that keeps the card from
        // being played.
        Mana.currentManaProgress = 0.3f;
        GameVariables.cardsEnabled = false;
        FirstCard.CardButton();
        Assert.That((FirstCard.content.State, Mana.currentManaPoints), Is.EqualTo((CardState.Ready, 3)));

        GameVariables.cardsEnabled = true;
        game.PlayCard("Eraser");
        // The bar still holds 7, enough for a second Eraser, so the refusal comes from the
        // cool-down.
        FirstCard.CardButton();
        Assert.That(Mana.currentManaPoints, Is.EqualTo(7));
    }

    [Test]
    public void A_pause_holds_mana_effects_and_cool_downs_and_the_next_round_begins_afresh()
    {
        game.DuelWith("Wand", "Ice");
        game.PlayCard("Wand");
        game.PlayCard("Ice");
        game.Run(1);
        game.Do("press Escape");
        var before = (Mana.currentManaProgress, FirstCard.durationCircle.Value);
        // Longer than the 6 seconds of Wand and the 3 of Ice, so both would be gone if the pause
        // did not hold them.
        game.Run(10);
        Assert.That((Mana.currentManaProgress, FirstCard.durationCircle.Value), Is.EqualTo(before));
        Assert.That(OnPlayer.Concat(OnOpponent), Is.EqualTo(["Wand", "Ice"]));
        game.Click("Keep playing");

        game.DuelWith();
        Assert.That(OnPlayer.Concat(OnOpponent), Is.Empty);
        Assert.That((FirstCard.isCooledDown, Mana.currentManaPoints), Is.EqualTo((true, 0)));
    }

    [Test]
    public void Mana_fills_in_35_seconds_at_any_frame_rate([Values(30, 144)] int framesPerSecond)
    {
        game.DuelWith();
        Mana.currentManaProgress = 0;
        var frames = 0;
        // The limit ends the loop if mana stalls. The slowest good run needs 35 times 144, or 5040
        // frames.
        for (; Mana.currentManaPoints < 10 && frames < 6000; frames++) Stage.Current.Frame(1.0 / framesPerSecond);

        Assert.That((double)frames / framesPerSecond, Is.EqualTo(35).Within(0.05));
        Assert.That(GameWindow.Current.cardsTray.manaIndicator.manaPanels.Select(panel => panel.full.IsActive),
            Has.Exactly(10).True);
    }

    [Test]
    public void A_full_bar_rests_until_a_card_empties_the_panels_that_it_costs()
    {
        game.DuelWith("Mirror");
        Mana.currentManaProgress = 1;
        Assert.That(Mana.isRegenerating, Is.False);
        FirstCard.CardButton();
        // Mirror costs three points, so the last three panels are emptied and the first seven stay
        // full.
        Assert.That(GameWindow.Current.cardsTray.manaIndicator.manaPanels.Select(panel => panel.filling.Value),
            Is.EqualTo([1, 1, 1, 1, 1, 1, 1, 0, 0, 0]));
        Assert.That(Mana.isRegenerating);
    }

    [Test]
    public void A_reset_empties_only_the_bar_and_points_that_were_set_follow_the_progress_again()
    {
        game.DuelWith("Mirror");
        var panels = GameWindow.Current.cardsTray.manaIndicator.manaPanels;
        Mana.currentManaProgress = 0.55f;
        Mana.ResetMana();
        // Resetting clears the panels but not the progress of 0.55, which still counts as 5
        // points.
        Assert.That((panels.Sum(panel => panel.filling.Value), Mana.currentManaPoints), Is.EqualTo((0f, 5)));

        // Overrides the points but not the progress behind them. At 2 Mirror is too dear; a moment
        // later the points follow 0.55 again, and the fifth panel is full.
        Mana.currentManaPoints = 2;
        Assert.That(FirstCard.content.State, Is.EqualTo(CardState.TooDear));
        game.Run(0.1);
        Assert.That((FirstCard.content.State, panels[4].filling.Value), Is.EqualTo((CardState.Ready, 1f)));
    }

    [Test]
    public void A_slot_writes_cost_and_level_of_its_card_and_nothing_without_one()
    {
        game.DuelWith();
        var mark = FirstCard.cardInfoImage = new SceneItem("mark", FirstCard.Item).Add<Image>();
        FirstCard.SetCard(new PlayerCard("Wand", 3, 0, isAvailable: true), 0);
        // Level 3 is shown as 4, since levels count from 0. The Wand costs 7 there instead of 8.
        Assert.That((FirstCard.content.manaCost.Text, FirstCard.content.level.Text), Is.EqualTo(("7", "4")));
        Assert.That(mark.Picture, Is.Not.Null);
        FirstCard.SetCard(null, 0);
        // Even a slot that is made active cannot be dragged while it holds no card.
        FirstCard.MakeActive(true);
        Assert.That((FirstCard.content.manaCost.Text, FirstCard.canBeDragged), Is.EqualTo(("", false)));
        // The slot outlives this test, so the borrowed mark is detached before its item is
        // destroyed.
        FirstCard.cardInfoImage = null;
        mark.Item.Destroy();
    }

    [Test]
    public void A_card_grows_fades_in_and_glides_back_into_its_slot()
    {
        game.DuelWith("Ice");
        var (face, home) = (FirstCard.content, Sight.CentreOf(FirstCard.content.Item));
        // Puts the face where a drag would have left it, on the drag layer and away from its slot,
        // so that RevertDrag has a way to go.
        DragLayer.Move(face.Item, DragLayer.Item);
        face.Placement.AnchoredPosition += new Vector2(200, 500);
        FirstCard.PrepareToDrag(face.picture.Picture);
        FirstCard.AlphaTo(1, 1);
        FirstCard.MakeCardBigger();
        FirstCard.RevertDrag();
        game.Run(0.5);
        // Halfway through a fade of one second the alpha is about half, so it rises evenly from 0.
        Assert.That(face.picture.Alpha, Is.EqualTo(0.5).Within(0.05));
        Assert.That((face.picture.Placement.LocalScale.X, face.Item.Parent), Is.EqualTo((1.5f, FirstCard.Item)));
        Assert.That(Vector2.Distance(Sight.CentreOf(face.Item), home), Is.LessThan(1));
        FirstCard.MakeCardSmaller();
        game.Run(0.6);
        Assert.That(face.picture.Placement.LocalScale.X, Is.EqualTo(1));
    }

    [Test]
    public void Only_a_duel_with_cards_has_the_tray()
    {
        game.DuelWith("Ice");
        Assert.That(game.Shows("cardsTray"));
        // A betting scheme without cards must hide the tray and also stop the mana, which would
        // otherwise fill unseen.
        game.PlayDuel(WSResourcesManager.multiplayerConfig.bettingSchemes.First(scheme => !scheme.isCardsActive).ID);
        Assert.That((game.Shows("cardsTray"), Mana.isRegenerating), Is.EqualTo((false, false)));
        game.PlayLevel("Tutorial-Level4");
        Assert.That(game.Shows("cardsTray"), Is.False);
    }
}
