/*
 * Plays the deck board through the running game: building a deck by dragging, browsing and
 * filtering the list of cards, and the card windows with their upgrades. Each test starts its own
 * TestGame, and cards come from OpenDeck or straight from PlayerCards. The tests compare what is
 * saved with what the screen shows. Where a restart matters, they call Crash and then OpenDeck,
 * which waits for the main screen and opens the board again. Window and Values read the zoom
 * window, so they are used after OpenCard.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Screens;
using static Wordtug.Tests.Deck;

namespace Wordtug.Tests;

public sealed class DeckRoadTests
{
    [Test]
    public void The_deck_is_built_by_dragging_and_a_restart_keeps_it()
    {
        using var game = TestGame.StartWithPromptSaves();
        // Blink is left out on purpose of the step that drags a card that is not owned. The steps
        // build on each other, each starting from the deck that the one before left, so their
        // order matters: Ice pushes Mirror out of slot 2, and the next step can then drag Mirror
        // from the list again.
        game.OpenDeck("Mirror", "Ice", "Shield");
        (string What, Action Drag, string Deck)[] steps =
        [
            ("list to slot", () => game.DragCard("Mirror", Slot(0)), "Mirror,,"),
            ("a card of the deck has no second copy", () => game.DragCard("Mirror", Slot(1)), "Mirror,,"),
            ("a card that is not owned", () => game.DragCard("Blink", Slot(1)), "Mirror,,"),
            ("slot to slot", () => game.Drag(Slot(0), Slot(2)), ",,Mirror"),
            ("onto a taken slot", () => game.DragCard("Ice", Slot(2)), ",,Ice"),
            ("the card that was pushed out", () => game.DragCard("Mirror", Slot(1)), ",Mirror,Ice"),
            ("back onto its own slot", () => game.Drag(Slot(1), OpenSea, Slot(1)), ",Mirror,Ice"),
            ("from the list into the open", () => game.DragCard("Shield", OpenSea), ",Mirror,Ice"),
            ("from a slot into the open", () => game.Drag(Slot(2), OpenSea), ",Mirror,"),
            ("the card that came back", () => game.DragCard("Ice", Slot(0)), "Ice,Mirror,"),
            ("focus lost", () => game.Carry([Slot(0), Slot(2)], InputKind.Interrupted), "Ice,Mirror,"),
            ("slot to taken slot", () => game.Drag(Slot(0), Slot(1)), ",Ice,"),
        ];
        // In the last step Ice goes from slot 0 onto Mirror in slot 1. The two do not change
        // places: Mirror leaves the deck, which gives ",Ice,".
        foreach (var (what, drag, deck) in steps)
        {
            drag();
            // The saved deck and the visible one must agree after each step, and an empty
            // DragLayer shows that no dragged copy was left hanging.
            Assert.That((Saved, Shown, DragLayer.Item.Children.Count), Is.EqualTo((deck, deck, 0)), what);
        }
        game.Draw();
        game.Crash();
        // Called without cards, so nothing is unlocked here and the deck must come from what was
        // stored before the crash.
        game.OpenDeck();
        Assert.That((Saved, Shown), Is.EqualTo((",Ice,", ",Ice,")));
    }

    [Test]
    public void Escape_asks_nothing_while_a_card_is_in_the_air()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Blink");
        game.DragCard("Blink", Deck.Slot(0));
        // Ends with a move in place of a release, so Blink is still held over slot 1 when Escape
        // is pressed.
        game.Carry([Deck.Slot(0), Deck.Slot(1)], InputKind.PointerMoved);
        game.Do("press Escape");
        game.Run(0.6);
        // The late release completes the drag, so Escape must neither have opened the dialog nor
        // have cancelled the move from slot 0 to slot 1.
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, Deck.Slot(1)));
        game.Run(0.6);
        Assert.That((Deck.Saved, game.Shows("MessageDialog")), Is.EqualTo((",Blink,", false)));
    }

    [Test]
    public void Cards_are_counted_by_type_and_one_that_is_switched_off_stays_on_its_panel()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Blink", "Ice", "Shield", "Wand");
        var hud = Core.UI.GetWindow<InventoryHud>()!;
        // The first pair counts all cards and the second the owned ones. Wand is a help card and
        // belongs to neither count, so the four owned cards give 2 and 1.
        Assert.That((hud.offensiveCards, hud.defensiveCards, hud.playerOffensiveCards, hud.playerDefensiveCards),
            Is.EqualTo((8, 4, 2, 1)));

        var panel = Deck.Board.SelectedPanel!;
        // The card is dragged to slot 1 first with the orb off and then with it on. The second
        // drag shows that the same slot does take the card, so the empty deck before it is due to
        // the orb.
        panel.DeactivateOrb();
        game.Drag(Sight.CentreOf(panel.Item), Deck.Slot(1));
        Assert.That(Deck.Saved, Is.EqualTo(",,"));
        panel.ActivateOrb();
        game.DragCard("Blink", Deck.Slot(1));
        Assert.That(Deck.Saved, Is.EqualTo(",Blink,"));
    }

    [Test]
    public void A_card_in_the_air_stays_in_the_deck_when_the_board_goes()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Ice");
        game.DragCard("Ice", Slot(1));
        // Ice leaves slot 1 and is held over the open sea, where a release would take it out of
        // the deck.
        game.Carry([Slot(1), OpenSea], InputKind.PointerMoved);
        var carried = Board.dragingSelectedCard!.Item;
        Assert.That(Vector2.Distance(Sight.CentreOf(carried), OpenSea), Is.LessThan(1));
        // A card can be at the right place and still be invisible, if the camera does not draw the
        // layer of the canvas it hangs under.
        Assert.That(Core.UI.Camera.Sees(carried.GetAbove<Canvas>()!.Item.Layer), "it is drawn");
        MenuTabs.Open(UIManager.ActiveTab.Saga);
        game.Run(0.5);
        // This release comes after the board has gone. Taken as a drop into the open, it would
        // empty slot 1, so the deck is read again after a return to the board.
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, OpenSea));
        game.OpenDeck();
        Assert.That((Saved, Shown, DragLayer.Item.Children.Count), Is.EqualTo((",Ice,", ",Ice,", 0)));
    }

    [Test]
    public void The_list_is_swiped_filtered_and_searched_by_type([Values("English", "Arabic")] string language)
    {
        using var game = TestGame.StartInMenu(language: language);
        game.OpenDeck("Blink", "Eraser", "Wand");
        var start = Sight.CentreOf(Board.SelectedPanel!.Item);
        // In Arabic the list runs the other way, so the same third of the screen is swiped to the
        // right. The 20 frames of rest mean that the pointer has stopped before it is released.
        game.Carry([start, start + new Vector2(Screen.Width * (language == "Arabic" ? 0.33f : -0.33f), 0)],
            InputKind.PointerReleased, restFrames: 20);
        Assert.That((Selected, Saved), Is.EqualTo(("Rotate", ",,")), "a swipe that begins on a card moves the list");
        Assert.That(Slot(0).X < Slot(2).X, Is.EqualTo(language == "English"), "the slots stand as in a duel's tray");

        (string Button, string Card, CardType Type)[] presses =
        [
            ("defence", "Shield", CardType.Defence), ("help", "FirstLetter", CardType.Help),
            ("allCardsButton", "Blink", CardType.Attack), ("help", "Wand", CardType.Help),
            (language == "Arabic" ? "right" : "left", "Eraser", CardType.Defence),
        ];
        var hud = Core.UI.GetWindow<InventoryHud>()!;
        // In Arabic the arrows change roles: the right one leads back towards the first card.
        var (back, on) = language == "Arabic" ? (hud.right, hud.left) : (hud.left, hud.right);
        // The presses pass through both lists. Among all cards help leads to FirstLetter, but
        // after allCardsButton has narrowed the list to the three owned ones it leads to Wand. The
        // last press is an arrow from Wand back to Eraser, so the lit type must follow the
        // selected card and not just the type buttons.
        foreach (var (button, card, type) in presses)
        {
            game.Click(button);
            game.Run(1.2);
            Assert.That(Selected, Is.EqualTo(card), button);
            Assert.That((hud.attackBkg.IsActive, hud.defenceBkg.IsActive, hud.helpBkg.IsActive),
                Is.EqualTo((type == CardType.Attack, type == CardType.Defence, type == CardType.Help)), button);
            Assert.That((back.IsActive, on.IsActive), Is.EqualTo((card != "Blink", card != "Wand")),
                "no arrow points beyond the first or the last card");
        }

        game.Click("playSaga");
        game.OpenDeck();
        Assert.That(Board.cardPanelList.entries, Has.Count.EqualTo(3), "the filter outlives the tab");
        game.Select("Wand");
        // The first Escape leads from Wand to Eraser and must not ask anything; the second one
        // brings up the dialog.
        game.Do("press Escape");
        game.Run(0.5);
        Assert.That((Selected, game.Shows("MessageDialog")), Is.EqualTo(("Eraser", false)));
        game.Do("press Escape");
        game.RunUntil(() => game.Shows("MessageDialog"));
    }

    [Test]
    public void The_button_of_a_type_that_is_not_owned_leads_to_where_its_cards_would_hang()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Blink", "Ice", "Wand");
        // After allCardsButton the list holds the three owned cards, in the order attack, defence,
        // help. Blink and Ice are attack cards and Wand is a help card, so a defence card would
        // hang just before Wand, and that is where the button leads.
        game.Click("allCardsButton", "defence");
        game.Run(1.2);
        Assert.That(Selected, Is.EqualTo("Wand"));
    }

    [Test]
    public void A_panel_tells_a_delay_from_a_duration_and_greys_that_mark_while_its_card_is_away()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Blink", "Wand");
        Assert.That(Board.SelectedPanel!.marks!.delayCardCircle.Item.IsActive, Is.False);
        // The drop into the open puts nothing in the deck. The card is back on its panel after it,
        // so the mark must have its full colour again.
        game.DragCard("Wand", OpenSea);
        var (mark, green) = (Board.SelectedPanel.marks.delayCardCircle, CardsManager.GetCard("Wand")!.typeColorDark);
        Assert.That((mark.Item.IsActive, mark.Color), Is.EqualTo((true, green)));
        // The card is held this time, so it is away from its panel when the colour is compared.
        game.Carry([Sight.CentreOf(Board.SelectedPanel.Item), OpenSea], InputKind.PointerMoved);
        Assert.That(mark.Color, Is.Not.EqualTo(green));
    }

    [Test]
    public void Without_cards_the_own_list_is_empty_and_says_so()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck();
        // The button switches from all cards to the owned ones, of which there are none, so
        // nothing can be selected. The second press further down switches back, and Mirror is
        // selected.
        game.Click("allCardsButton", "help");
        game.Run(0.5);
        Assert.That((Selected, game.Shows("emptyNote"), game.Shows("cardPanelButton")),
            Is.EqualTo(((string?)null, true, false)));
        // The right arrow is looked up if there is no left one, so null means that neither was
        // found.
        Assert.That(Sight.FindButton("left") ?? Sight.FindButton("right"), Is.Null);
        game.Click("allCardsButton");
        Assert.That((Selected, game.Shows("emptyNote")), Is.EqualTo(("Mirror", false)));
    }

    [Test]
    public void The_card_window_unfolds_the_next_level_each_time_it_opens()
    {
        using var game = TestGame.StartInMenu();
        game.OpenDeck("Ice");
        // Done twice, because a panel that stayed unfolded after the first time would pass a
        // single check.
        for (var i = 0; i < 2; i++)
        {
            game.OpenCard("Ice");
            game.Run(0.5);
            var panel = Window.cardPanel;
            Assert.That((panel.stats.Size.Y, panel.preview.Alpha), Is.EqualTo((226f, 1f)));
            game.Do("press Escape");
            game.Run(0.1);
            // Just 0.1 s after Escape the stats are already shorter than their full 226, so the
            // next opening has something to unfold.
            Assert.That(panel.stats.Size.Y, Is.LessThan(226));
            game.Run(0.5);
        }
    }

    [Test]
    public void An_upgrade_and_its_price_survive_a_kill()
    {
        using var game = TestGame.StartInMenu();
        PlayerCards.AddCards("Ice", 1);
        PlayerCards.SetCardOnSlot(0, "Ice");
        // Exactly the price: afterwards no coins are left, while the test below is refused with
        // 299.
        Core.Store.SetCurrencyCount(300);
        game.OpenDeck();
        Assert.That((Selected, MainHud.Current.cardUpgradeAvailable.IsActive), Is.EqualTo(("Ice", true)));
        game.OpenCard("Ice");
        // Values gives the current level and then the next. After the upgrade the second pair,
        // "3.5 s 90%", must have moved to the front, and a new one follows it.
        Assert.That(Values, Is.EqualTo("3 s 100% | 3.5 s 90%"));
        game.Click("upgradeButton in ZoomWildCardWindow");
        game.Run(1.2);
        game.Draw();
        Assert.That((Values, Window.upgradeButton.IsActive), Is.EqualTo(("3.5 s 90% | 4 s 80%", false)));
        game.Do("press Escape");
        game.Run(0.5);
        // Levels are counted from 0 in PlayerCards and from 1 on the card's face, so the face says
        // 2 where GetCardLevel gives 1.
        Assert.That((Board.dropAreas[0].anchoredCard!.face.level.Text, MainHud.Current.cardUpgradeAvailable.IsActive),
            Is.EqualTo(("2", false)));
        game.Crash();
        game.OpenDeck();
        Assert.That((PlayerCards.GetCardLevel("Ice"), game.Coins), Is.EqualTo((1, 0)));
    }

    [Test]
    public void Too_few_coins_lead_to_the_shop_and_buy_nothing()
    {
        using var game = TestGame.StartInMenu();
        PlayerCards.AddCards("Ice", 1);
        Core.Store.SetCurrencyCount(299);
        game.OpenDeck();
        game.OpenCard("Ice");
        game.Click("upgradeButton in ZoomWildCardWindow");
        game.Run(1);
        // The shop opens after this message has been confirmed, and not directly from the upgrade
        // button.
        game.Click("Got it");
        game.RunUntil(() => game.Shows("CoinsShopWindow"));
        Assert.That((PlayerCards.GetCardLevel("Ice"), game.Coins), Is.EqualTo((0, 299)));
    }

    [Test]
    public void A_card_at_its_last_level_offers_nothing_however_many_copies_it_has()
    {
        using var game = TestGame.StartInMenu();
        PlayerCards.AddCards("Wand", 1000);
        // Counted from 0, this is the last level. The 1000 copies would be enough if copies alone
        // decided about an upgrade.
        PlayerCards.GetCard("Wand")!.Level = 8;
        game.OpenDeck();
        game.OpenCard("Wand");
        // There is no next level to describe, so both texts of the second row are empty and that
        // row adds just the space between them.
        Assert.That(Values, Is.EqualTo("3 s 6 |  "));
        Assert.That(new[] { "Top level", "Max", "Delay", "upgradeButton", "upgrade" }.Select(game.Shows),
            Is.EqualTo(new[] { true, true, true, false, false }));
        Assert.That(MainHud.Current.cardUpgradeAvailable.IsActive, Is.False);
    }

    [Test]
    public void The_seconds_of_a_card_are_called_what_they_are()
    {
        using var game = TestGame.StartInMenu();
        var window = Core.UI.GetOrLoadWindow<CardInfoWindow>()!;
        Assert.That(new[] { "Ice", "Wand", "Blur", "Eraser" }.Select(Heading),
            Is.EqualTo(["Duration", "Delay", "Between waves", "Ready again in"]));
        window.SetBossCard(new PlayerCard("HideWord", 0, 0, isAvailable: true));
        Assert.That(Sight.Read(window.values.duration), Is.EqualTo("6 s"), "no whole level: a found word ends it");

        // Fills the same window again for each card, so a heading that is not replaced would be
        // caught at the next card.
        string Heading(string card)
        {
            window.SetCardInfo(new PlayerCard(card, 0, 0, isAvailable: true));
            return Sight.Read(window.firstVariableName);
        }
    }

    [Test]
    public void In_test_mode_levels_are_given_and_taken()
    {
        using var game = TestGame.StartInMenu();
        WSResourcesManager.config.isTestModeEnabled = true;
        game.OpenDeck();
        game.OpenCard("Ice");
        (string Button, int Level, int Copies)[] presses =
            [("minus", -1, 0), ("plus", 0, 0), ("plus", 1, 1), ("plus", 2, 4), ("minus", 1, 1), ("minus", 0, 0)];
        // Ice is not owned at first, which counts as level -1. GetCard may then give null, so the
        // copies fall back to 0. Going up adds copies with the level, 1 and then 4, and going down
        // must take the same copies away again.
        foreach (var (button, level, copies) in presses)
        {
            game.Click($"{button}Button in ZoomWildCardWindow");
            Assert.That((PlayerCards.GetCardLevel("Ice"), PlayerCards.GetCard("Ice")?.CardsCollected ?? 0),
                Is.EqualTo((level, copies)));
        }
    }

    /// <summary>
    /// After 30 frames the release ends a hold, and the information goes with it. After 1 frame it
    /// counts as a click, and the window stays until closedBy, which is Escape or a click
    /// elsewhere.
    /// </summary>
    [TestCase(30, null), TestCase(1, "press Escape"), TestCase(1, "drag from 540,1500 to 540,1500")]
    public void A_card_tells_about_itself_while_it_is_held_or_from_a_click_to_the_next(int frames, string? closedBy)
    {
        using var game = TestGame.StartInMenu();
        PlayerCards.UnlockCard("Blink");
        PlayerCards.SetCardOnSlot(2, "Blink");
        game.OpenDeck();
        var place = Sight.CentreOf(Board.dropAreas[2].cardInfoImage.Item);
        // Ends with a move and does not settle, so the window is checked while the pointer is
        // still down.
        game.Carry([place], InputKind.PointerMoved, restFrames: frames, settleSeconds: 0);
        Assert.That((game.Shows("CardInfoWindow"), game.Shows("12/s")), Is.EqualTo((true, true)));
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, place));
        game.Run(0.5);
        Assert.That(game.Shows("CardInfoWindow"), Is.EqualTo(closedBy is not null));
        if (closedBy is not null) game.Do(closedBy);
        game.Run(0.5);
        // The input that closes the information must not also leave the board behind it.
        Assert.That((game.Shows("CardInfoWindow"), Board.IsEnabled), Is.EqualTo((false, true)));
    }

    [Test]
    public void A_boss_tells_the_card_of_its_level_as_this_voyage_plays_it()
    {
        using var game = TestGame.StartInMenu();
        var level = StoryPathConfig.Instance.GetLevel("World1-Level12")!;
        // Single throws unless the level has exactly one effect, and the one rope counted at the
        // end relies on that.
        var obstacle = level.onBoardEffects.Single();
        PlayerCards.UnlockCard(obstacle.card);
        // This is the player's own level for the same card. The window has to show the boss's
        // level, ngPlusLevel, with 1 added because players count from 1.
        PlayerCards.GetCard(obstacle.card)!.Level = 8;
        GameSave.SetWorldRepetition("World1", 1);
        var intro = Core.UI.GetWindow<LevelInfoWindow>()!;
        intro.SetLevelInfo(level.levelId, LevelInfoWindow.State.Intro);
        game.Run(1.5);
        var picture = intro.Item.GetAll<PowerInfoButton>().First(button => button.bossCards).Item;
        // The pointer stays down, because the window is read while the picture is held.
        game.Carry([Sight.CentreOf(picture)], InputKind.PointerMoved);
        Assert.That(Sight.Read(Core.UI.GetWindow<CardInfoWindow>()!.level),
            Is.EqualTo($"Level {obstacle.ngPlusLevel + 1}"));
        Assert.That(game.Shows("Whole level") && game.Shows("Beware: letters flicker to catch your eye."));
        Assert.That(intro.bossParent.bossRopes.Count(rope => rope.IsActive), Is.EqualTo(1));
    }

    private static ZoomWildCardWindow Window => Core.UI.GetWindow<ZoomWildCardWindow>()!;

    /// <summary>
    /// The first two rows, each with its seconds and its parameter, such as "3 s 100% | 3.5 s 90%".
    /// </summary>
    private static string Values => string.Join(" | ", Window.cardPanel.statsGroups.Take(2)
        .Select(row => $"{Sight.Read(row.duration)} {Sight.Read(row.parameter)}"));
}
