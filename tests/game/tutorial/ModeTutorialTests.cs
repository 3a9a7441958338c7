using System.Numerics;
using Trelvane;
using Trelvane.UI;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

public sealed class ModeTutorialTests
{
    private static readonly Dictionary<string, string[]> steps = new()
    {
        ["endless"] = ["Endless", "EndlessWordTime", "EndlessGameTime", "EndlessEnd", "EndlessSavedTime"],
        ["multiplayer"] = ["Duel", "DuelRope", "DuelCards", "DuelRank"],
        ["inventory"] =
        [
            "Cards", "CardsTap", "CardsCloseUp", "CardsMana", "CardsNextLevel", "CardsPreview", "CardsCopies",
            "CardsRarity", "CardsDeck", "CardsSwipe",
        ],
    };

    public enum Mishap { Skip, Escape, Kill }

    private static IEnumerable<string[]> AllSteps =>
        from tab in steps from step in tab.Value select (string[])[tab.Key, step];

    [Test]
    public void The_first_visits_are_explained_once() => Visit("English");

    [Test, Explicit("The same road in the other languages")]
    public void The_first_visits_are_explained_in([Values("German", "Spanish", "Arabic")] string language) =>
        Visit(language);

    [TestCase("endless", "EndlessWordTime")]
    [TestCase("inventory", "CardsMana")]
    public void A_skip_leaves_nothing_behind(string tab, string step) => Suffer(Mishap.Skip, tab, step);

    [Test, Explicit("Takes a minute")]
    public void No_mishap_at_any_step_traps_anybody(
        [Values] Mishap mishap, [ValueSource(nameof(AllSteps))] string[] at) =>
        Suffer(mishap, at[0], at[1]);

    [TestCase("EndlessGameTime", "EndlessEnd")]
    [TestCase("EndlessSavedTime", null)]
    public void An_endless_round_that_is_left_takes_the_owl_along_and_the_next_one_goes_on(string left, string? next)
    {
        using var game = Pupil.StartAfterMainTutorial();
        var pupil = new Pupil(game);
        Enter(game, "endless");
        pupil.PlayTo(left);
        GameManager.Instance.StopGame(RageQuit.Player);
        game.Run(2);
        pupil.AssertScreenIsFree();
        Enter(game, "endless");
        Assert.That(Pupil.Step, Is.EqualTo(next));
    }

    [Test]
    public void The_first_and_last_words_about_endless_rounds_leave_the_board_free()
    {
        using var game = Pupil.StartAfterMainTutorial();
        var pupil = new Pupil(game);
        Enter(game, "endless");
        pupil.DragOnScreen(game.HiddenWords()[0]);
        Assert.That((game.Figure("words"), Pupil.Step), Is.EqualTo((1, "EndlessWordTime")));
        pupil.PlayTo("EndlessSavedTime");
        Assert.That(Sight.IsFree(Sight.FindButton("pause")!), "who searches may want a pause");
        var words = game.HiddenWords();
        pupil.DragOnScreen(words[0]);
        Assert.That((EndlessTutorial.IsFinished, game.Figure("words")), Is.EqualTo((true, 2)));
        pupil.AssertScreenIsFree();
    }

    [Test]
    public void The_owl_speaks_of_the_preview_only_once_it_is_watched_and_all_cards_show()
    {
        using var game = Pupil.StartAfterMainTutorial();
        Enter(game, "inventory");
        new Pupil(game).PlayTo("CardsPreview");
        game.Click("previewButton");
        game.RunUntil(() => Pupil.Step is not null || GameManager.IsPlaying);
        Assert.That(Pupil.Step, Is.Null);
        new Pupil(game).PlayTo("CardsCopies");
        game.Run(0.6);
        Assert.That(CheeseWindow.instance.cheeseBg.rims[0].Item.IsActive, "the ring is there before the text is read");
        Assert.That((CardsTutorial.IsPreviewWatched, WildCardChooseBoard.allCards), Is.EqualTo((true, true)));
        new Pupil(game).PlayTo("CardsDeck");
        Assert.That(CheeseWindow.instance.pointer.Item.IsActiveInTree, "the hand drags a card aboard");
        new Pupil(game).PlayTo("CardsSwipe");
        Assert.That(new[] { "settingsButton", "playSaga" }.Select(button => Sight.IsFree(Sight.FindButton(button)!)),
            Is.All.True, "both bars are bright while the cards can be swiped");
    }

    [Test]
    public void Who_takes_a_card_aboard_at_once_and_turns_away_hears_the_rest_later()
    {
        using var game = Pupil.StartAfterMainTutorial();
        var pupil = new Pupil(game);
        Enter(game, "inventory");
        game.Run(1);
        var (card, hatch) = (Deck.Board.SelectedPanel!.cardPanelImage.Item, Deck.Board.dropAreas[1].Item);
        game.Do($"drag from {Pupil.PlaceOf(card)} to {Pupil.PlaceOf(hatch)}");
        Assert.That((Deck.Saved, Pupil.Step), Is.EqualTo((",Ice,", "Cards")));
        Enter(game, "multiplayer");
        pupil.PlayUntil(() => IsFinished("multiplayer"));
        Enter(game, "inventory");
        Assert.That(Pupil.Step, Is.EqualTo("Cards"));
        pupil.PlayUntil(() => IsFinished("inventory"));
        pupil.AssertScreenIsFree();
    }

    [Test]
    public void What_lies_in_the_dark_takes_no_press()
    {
        using var game = Pupil.StartAfterMainTutorial();
        PlayerCards.GetCard("Ice")!.AddCards(1);
        PlayerCards.UnlockCard("Shield");
        Enter(game, "inventory");
        var board = Core.UI.GetWindow<WildCardChooseBoard>()!;
        var first = board.currentSelectedCard;
        foreach (var (step, dark) in new[] { ("CardsTap", "defence"), ("CardsCloseUp", "upgradeButton"),
            ("CardsPreview", "upgradeButton") })
        {
            new Pupil(game).PlayTo(step);
            game.Run(1);
            var button = Sight.FindButton(dark)!;
            Assert.That(button.Get<Control>()!.State, Is.EqualTo(ControlState.Disabled), $"{dark} looks ready");
            var place = Pupil.PlaceOf(button);
            game.Do($"drag from {place} to {place}");
            game.Run(1);
        }
        Assert.That((board.currentSelectedCard, game.Coins), Is.EqualTo((first, 500)));
        game.Click("skipButton", "Skip in MessageDialog", "upgradeButton");
        Assert.That(game.Coins, Is.EqualTo(200));
    }

    [Test]
    public void Another_card_than_the_one_under_the_hand_leads_on_too()
    {
        using var game = Pupil.StartAfterMainTutorial();
        PlayerCards.UnlockCard("Mirror");
        Enter(game, "inventory");
        new Pupil(game).PlayTo("CardsTap");
        var board = Core.UI.GetWindow<WildCardChooseBoard>()!;
        var first = board.SelectedPanel;
        game.Do("drag from 930,850 to 930,850");
        game.Run(1);
        Assert.That(board.SelectedPanel, Is.Not.SameAs(first));
        var hand = Sight.CentreOf(CheeseWindow.instance.pointer.Item);
        Assert.That(HonestEye.Under<IPointerClick>(hand)?.IsWithin(board.SelectedPanel!.Item), Is.True,
            "the hand goes along");
        var rim = CheeseWindow.instance.cheeseBg.rims[0].Placement;
        Assert.That(rim.Size.Y, Is.EqualTo(board.SelectedPanel!.marks!.outline.Size.Y).Within(1), "it has grown since");
        game.Do("drag from 540,850 to 540,850");
        game.RunUntil(() => Pupil.Step == "CardsCloseUp");
    }

    [TestCase(false, false, "Duels are for glory")]
    [TestCase(true, false, "No cards on deck yet")]
    [TestCase(true, true, "Your cards come along")]
    public void The_duel_lesson_speaks_of_the_cards_that_come_along(bool ownsCard, bool isOnDeck, string text)
    {
        using var game = Pupil.StartAfterMainTutorial(ownsCard: ownsCard);
        PlayerCards.SetCardOnSlot(0, isOnDeck ? "Ice" : null);
        Enter(game, "multiplayer");
        game.Click("nextButton in TutorialHUD", "nextButton in TutorialHUD");
        game.RunUntil(() => game.Shows(text));
        game.Run(1);
        var lit = CheeseWindow.instance.cheeseBg.rims[0].Placement.Position;
        var tab = Owl.MiddleOf(MainHud.Current.inventory.Placement)();
        Assert.That(Vector3.Distance(lit, tab) < 0.01f, Is.EqualTo(ownsCard), "the tab is lit");
        if (!ownsCard) return;
        foreach (var (button, leads) in new[] { ("shop", false), ("findOpponent", false), ("inventory", true) })
        {
            TestGame.Tap(Sight.CentreOf(Sight.FindButton(button)!));
            game.Run(1);
            Assert.That(game.Shows("DuelWindow"), Is.Not.EqualTo(leads), button);
        }
    }

    [Test]
    public void The_level_that_rises_for_show_is_the_true_one_again_afterwards()
    {
        using var game = Pupil.StartAfterMainTutorial();
        var (pupil, top) = (new Pupil(game), Core.UI.GetWindow<TopHud>()!);
        Enter(game, "multiplayer");
        pupil.PlayTo("DuelRank");
        game.RunUntil(() => top.progressBar.Value > 0.5f);
        game.RunUntil(() => top.rankLabel.Text == "2");
        game.Click("nextButton in TutorialHUD");
        game.Run(1.1);
        Assert.That((top.rankLabel.Text, top.progressBar.Value), Is.EqualTo(("1", 0f)));
        game.Run(4);
        Assert.That((top.rankLabel.Text, top.progressBar.Value), Is.EqualTo(("1", 0f)));
    }

    [Test]
    public void Two_quick_clicks_turn_two_pages_and_a_gallery_that_is_closing_opens_again()
    {
        using var game = TestGame.StartInMenu();
        game.Click("settingsButton", "How to play");
        game.Run(1);
        var gallery = Core.UI.GetWindow<UniversalTutorialWindow>()!;
        gallery.NextButton();
        game.RunFrames(3);
        gallery.NextButton();
        game.Run(2);
        Assert.That(gallery.selectedFrameIndex, Is.EqualTo(2));
        gallery.SkipButton();
        game.RunFrames(2);
        gallery.Show();
        game.Run(1);
        Assert.That((gallery.IsVisible, gallery.selectedFrameIndex), Is.EqualTo((true, 0)));
    }

    [Test]
    public void The_stars_of_a_gated_world_are_explained_once()
    {
        using var game = Pupil.StartAfterMainTutorial();
        MenuTabs.HideIntro();
        SagaWindow.Current.starsCounter.Item.IsActive = true;
        for (var i = 0; i < 2; i++)
        {
            StarsTutorial.Instance.Start();
            if (i == 0) game.Click("Got it");
            new Pupil(game).AssertScreenIsFree();
        }
    }

    [Test]
    public void How_to_play_turns_through_five_pages_and_closes()
    {
        using var game = TestGame.StartInMenu();
        game.Click("settingsButton", "How to play", "nextButton");
        for (var i = 0; i < 2; i++)   // back to the first page, and no further
        {
            game.Run(1);
            game.Do("press Escape");
        }
        foreach (var page in (string[])["Words hide", "The stars drain", "A boss sits", "In an endless", "In a duel"])
        {
            game.Run(1.2);
            Assert.That(game.Shows(page), page);
            Assert.That(game.Shows("skipButton"), Is.EqualTo(page != "In a duel"));
            game.Click("nextButton");
        }
        game.RunUntil(() => !game.Shows("UniversalTutorialWindow"));
        Assert.That(game.Shows("SettingsWindow"));
        Assert.That(game.Problems, Is.Empty);
    }

    private static bool IsFinished(string tab) => tab switch
    {
        "endless" => EndlessTutorial.IsFinished,
        "multiplayer" => MultiplayerTutorial.IsFinished,
        _ => CardsTutorial.IsFinished,
    };

    private static void Enter(TestGame game, string tab)
    {
        if (!game.Shows("EndlessWindow")) game.Click($"{tab} in MainHud");
        game.Run(0.5);
        if (tab == "endless") game.Click("Play in EndlessWindow");
        game.RunUntil(() => Pupil.Step is not null || IsFinished(tab));
    }

    private static void Visit(string language)
    {
        using var game = Pupil.StartAfterMainTutorial(language);
        foreach (var tab in (string[])["multiplayer", "inventory", "endless"])
        {
            var pupil = new Pupil(game) { IsAttentive = true };
            Enter(game, tab);
            pupil.PlayUntil(() => IsFinished(tab));
            Assert.That(pupil.Heard, Is.EqualTo(steps[tab]));
            pupil.AssertScreenIsFree();
        }
        Assert.That(Timer.time, Is.EqualTo(Timer.fullTime));
        game.FindWords();
        game.Restart();
        game.RunUntil(() => game.Shows("playButton"));
        foreach (var tab in (string[])["multiplayer", "inventory"])
        {
            game.Click($"{tab} in MainHud");
            new Pupil(game).AssertScreenIsFree();
        }
    }

    private static void Suffer(Mishap mishap, string tab, string step)
    {
        using var game = Pupil.StartAfterMainTutorial(savesPromptly: mishap == Mishap.Kill);
        var pupil = new Pupil(game);
        Enter(game, tab);
        pupil.PlayTo(step);
        if (mishap == Mishap.Kill)
        {
            game.Crash();
            game.RunUntil(() => game.Shows("playButton"));
            pupil.AssertScreenIsFree();
            Enter(game, tab);
            Assert.That(Pupil.Step, Is.EqualTo(steps[tab][0]));
        }
        else if (mishap == Mishap.Escape)
        {
            game.Do("press Escape");
            game.Run(1);
            if (game.Shows("MessageDialog")) game.Click("main in MessageDialog");
            game.Run(1);
            Assert.That(Pupil.Step, Is.EqualTo(step));
        }
        else if (tab != "multiplayer") game.Click("skipButton", "Skip in MessageDialog");
        pupil.PlayUntil(() => IsFinished(tab));
        game.Run(2);
        pupil.AssertScreenIsFree();
        Assert.That(Core.UI.GetWindow<WildCardChooseBoard>()?.cardPanelList.blockSwiping, Is.Not.True);
        Assert.That(Core.UI.GetWindow<ZoomWildCardWindow>()?.closeButton.Interactable, Is.Not.False);
        var belowDeck = Core.UI.GetWindow<InventoryHud>()?.Item.GetAll<Button>();
        Assert.That(belowDeck?.All(button => button.Interactable), Is.Not.False);
    }
}
