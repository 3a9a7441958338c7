using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>A press means what the player saw: whoever presses twice, or on and on, does nothing unawares.</summary>
public sealed class SecondPressTests
{
    private const int Coins = 700, Gems = 10;

    // Under them lie a pack of coins for all gems, the tab of the cards, and in Arabic another language.
    [TestCase("Later", null, "shop", "Chests in ShopHud", "chest_00")]
    [TestCase("Got it", null, "shop", "Chests in ShopHud", "chest_02")]
    [TestCase("back", "ShopHud", "shop")]
    [TestCase("العربية", "localeFrame", "settingsButton")]
    public void A_double_click_does_what_a_click_does(string button, string? within, params string[] way)
    {
        var once = OutcomeOf(pause: null);
        foreach (var pause in (double[])[0.1, 0.45, 1])
            Assert.That(OutcomeOf(pause), Is.EqualTo(once), $"{pause} s later");

        string OutcomeOf(double? pause)
        {
            using var game = TestGame.StartInMenu();
            Core.Store.SetCurrencyCount(DefinedStrings.softCurrency, Coins);
            Core.Store.SetCurrencyCount(DefinedStrings.hardCurrency, Gems);
            game.Click(way);
            game.Run(1.5);
            var place = Sight.CentreOf(Sight.FindButton(button, within)!);
            TestGame.Tap(place);
            if (pause is { } seconds)
            {
                game.Run(seconds);
                TestGame.Tap(place);
            }
            game.Run(2.5);
            return $"{game.Coins} coins, {game.Figure("gems")} gems, {Core.Locale.ActiveLanguage?.Name}, "
                + string.Join(' ', Stage.Current.Report!.Windows);
        }
    }

    [Test]
    public void Who_clicks_on_after_a_duel_looks_for_a_rival_only_once_the_offer_was_to_be_seen()
    {
        using var game = TestGame.StartInMenu();
        UnlockModeModule.Instance.IsMultiBribed = true;
        game.Click("close in LevelInfoWindow", "multiplayer");
        game.Run(1);
        var place = Sight.CentreOf(Sight.FindButton("findOpponent")!);
        game.Click("findOpponent");
        game.RunUntil(() => GameManager.IsPlaying, seconds: 20);
        game.FindWords(4);
        game.RunUntil(() => game.Shows("You win!"));
        PressOn(game, place, "findOpponent", () => Matchmaker.Instance.Current != Matchmaker.Phase.Idle);
    }

    [Test]
    public void Who_clicks_on_after_a_level_begins_the_next_only_once_its_intro_was_to_be_seen()
    {
        using var game = TestGame.StartInMenu();
        game.PlayLevel("Tutorial-Level1");
        game.WinRound();
        game.RunUntil(() => Sight.FindButton("continueButton") is not null);
        var place = Sight.CentreOf(Sight.FindButton("continueButton")!);
        PressOn(game, place, "playButton", () => game.HiddenWords().Count > 0);
    }

    [Test]
    public void Who_clicks_on_after_leaving_an_endless_round_begins_no_other()
    {
        using var game = TestGame.StartInMenu();
        UnlockModeModule.Instance.IsEndlessBribed = true;
        game.Click("close in LevelInfoWindow", "endless", "playButton");
        game.RunUntil(() => GameManager.TakesInput, seconds: 20);
        game.Click("pause");
        game.Run(1);
        // Where the board's "Play" comes up.
        var edge = Sight.CentreOf(Sight.FindButton("Leave")!) + new Vector2(0.1f * Screen.Width, 0);
        for (var i = 0; i < 2; i++)
        {
            TestGame.Tap(edge);
            game.Run(0.8);
        }
        Assert.That(Core.States.CurrentState, Is.TypeOf<MenuState>());
    }

    [Test]
    public void Who_clicks_on_meets_the_owl_and_skips_none_of_its_words()
    {
        using var game = TestGame.StartInMenu();
        var owl = TutorialHUD.instance;
        var seenFor = new List<double>();
        var seenAt = 0.0;
        owl.ButtonNextPressed += () =>
        {
            seenFor.Add(game.Now - seenAt);
            Speak();
        };
        Speak();
        game.RunUntil(() => owl.IsVisible);
        var place = Sight.CentreOf(owl.nextButton.Item);
        game.RunUntil(() =>
        {
            if (!owl.nextButton.Item.IsActiveInTree) seenAt = game.Now;
            if (Math.Round(game.Now * 60) % 9 == 0) TestGame.Tap(place);
            return seenFor.Count == 2;
        }, seconds: 20);
        Assert.That(seenFor[0], Is.GreaterThan(1), "at first it must be noticed");
        Assert.That(seenFor[1], Is.GreaterThan(0.4));

        void Speak() =>
            owl.Show("TutorialIntroduceHint", showBackground: false, showNext: true, owlBackground: true);
    }

    [Test]
    public void A_press_on_what_goes_by_buys_nothing([Values(0.1, 0.3, 0.5)] double pause)
    {
        using var game = TestGame.StartInMenu();
        Core.Store.SetCurrencyCount(DefinedStrings.hardCurrency, Gems);
        game.Click("shop");
        game.Run(1);
        game.Click("Coins in ShopHud");
        game.Run(1.5);
        var place = Sight.CentreOf(Sight.FindButton("coins_00")!);
        game.Click("Boosters in ShopHud");
        game.Run(1.5);
        TestGame.Tap(Sight.CentreOf(Sight.FindButton("Coins", "ShopHud")!));
        game.Run(pause);
        TestGame.Tap(place);
        game.Run(1);
        Assert.That(game.Figure("gems"), Is.EqualTo(Gems));
        game.Click("coins_00");
        game.RunUntil(() => game.Figure("gems") == 0);
    }

    // Both places are known from earlier visits, and the second press is on its way before the shop is there.
    [Test]
    public void A_press_that_was_begun_before_the_shop_came_buys_nothing([Values(0.2, 0.45)] double pause)
    {
        using var game = TestGame.StartInMenu();
        Core.Store.SetCurrencyCount(DefinedStrings.softCurrency, 1500);
        game.Click("settingsButton");
        game.Run(1.5);
        var plus = Sight.CentreOf(Sight.Buttons.First(button => button.Name == "plus"));
        TestGame.Tap(plus);
        game.Run(1.5);
        var place = Sight.CentreOf(Sight.FindButton("gems_00")!);
        game.Click("back in ShopHud");
        game.Run(1.5);
        TestGame.Tap(plus);
        game.Run(pause);
        TestGame.Tap(place);
        game.Run(1);
        Assert.That(game.Coins, Is.EqualTo(1500));
    }

    [Test]
    public void A_press_on_a_good_buys_nothing_while_its_price_lies_under_the_tabs()
    {
        using var game = TestGame.StartInMenu();
        game.Click("shop");
        game.Run(1.5);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerMoved, new Vector2(Screen.Width, Screen.Height) / 2));
        Stage.Current.Input.Post(new InputEvent(InputKind.Scrolled, new Vector2(0, -2)));
        game.Run(2);
        var gems = game.Figure("gems");
        TestGame.Tap(Sight.CentreOf(Sight.FindButton("coins_00")!) + new Vector2(0, Screen.Height * 0.03f));
        game.Run(1);
        Assert.That(game.Figure("gems"), Is.EqualTo(gems));
    }

    [Test]
    public void Who_leafs_to_a_good_and_goes_there_buys_it_at_the_first_press()
    {
        using var game = TestGame.StartInMenu();
        Core.Store.SetCurrencyCount(DefinedStrings.hardCurrency, Gems);
        game.Click("shop", "Coins in ShopHud");
        game.Run(1.5);
        var place = Sight.CentreOf(Sight.FindButton("coins_00")!);
        game.Click("Boosters in ShopHud");
        game.Run(1.5);
        TestGame.Tap(Sight.CentreOf(Sight.FindButton("Coins", "ShopHud")!));
        game.Run(0.5);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerMoved, place));
        game.Run(0.4);
        TestGame.Tap(place);
        game.Run(0.1);
        Assert.That(game.Figure("gems"), Is.Zero);
    }

    [Test]
    public void A_press_that_was_meant_for_the_owl_buys_no_hint_below_her()
    {
        using var game = Pupil.StartInMenu();
        new Pupil(game).PlayTo("IntroduceBoss3");
        game.RunUntil(() => Sight.FindButton("nextButton") is not null);
        var (hint, held) = (Sight.CentreOf(Sight.FindButton("hintsIndicator")!), game.Figure("hints"));
        game.Click("nextButton in TutorialHUD");
        game.Run(0.3);
        TestGame.Tap(hint);
        game.Run(0.6);
        Assert.That(game.Figure("hints"), Is.EqualTo(held));
        game.Click("hintsIndicator");
        Assert.That(game.Figure("hints"), Is.EqualTo(held - 1));
    }

    [Test]
    public void Presses_that_are_meant_again_and_again_all_count()
    {
        using var game = TestGame.StartInMenu();
        PlayerCards.AddCards("Ice", 40);
        PlayerCards.SetCardOnSlot(0, "Ice");
        Core.Store.SetCurrencyCount(DefinedStrings.softCurrency, 200_000);
        game.OpenDeck();
        var first = Deck.Board.selectorFrame.selectedEntryIndex;
        var middle = Sight.CentreOf(Deck.Board.SelectedPanel!.Item);
        var edge = middle with { X = Screen.Width * 0.95f };
        PressAt(edge, times: 5, pause: 0.3);
        Assert.That(Deck.Board.selectorFrame.selectedEntryIndex, Is.EqualTo(first + 5), "a card for each press");
        PressAt(edge, times: 1, pause: 0.05);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerMoved, middle));
        game.Run(0.2);
        PressAt(middle, times: 1, pause: 1.2);
        Assert.That(game.Shows("ZoomWildCardWindow"), Is.False, "another card has just slid in there");
        game.OpenCard("Ice");
        PressAgain("upgradeButton", times: 14, pause: 0.35);   // away for a second after each, then new
        Assert.That(PlayerCards.GetCardLevel("Ice"), Is.EqualTo(4));

        game.Do("press Escape");
        game.Click("shop");
        game.Run(1);
        game.Click("Hints in ShopHud");
        game.Run(1);
        var before = game.Figure("hints");
        PressAgain("hints_00", times: 4, pause: 0.6);
        Assert.That(game.Figure("hints"), Is.EqualTo(before + 4 * 5));

        void PressAgain(string button, int times, double pause) =>
            PressAt(Sight.CentreOf(Sight.FindButton(button)!), times, pause);

        void PressAt(Vector2 place, int times, double pause)
        {
            for (var i = 0; i < times; i++)
            {
                TestGame.Tap(place);
                game.Run(pause);
            }
        }
    }

    // The same place all the time, until it has led somewhere.
    private static void PressOn(TestGame game, Vector2 place, string button, Func<bool> hasBegun)
    {
        const double SecondsBetween = 0.15, SecondsToSee = 1;
        var (seenAt, pressedAt) = (double.PositiveInfinity, 0.0);
        game.RunUntil(() =>
        {
            if (double.IsInfinity(seenAt) && Sight.FindButton(button) is { } found && Sight.IsFree(found))
                seenAt = game.Now;
            if (hasBegun()) return true;
            if (game.Now < pressedAt + SecondsBetween) return false;
            pressedAt = game.Now;
            TestGame.Tap(place);
            return false;
        }, seconds: 20);
        Assert.That(game.Now - seenAt, Is.GreaterThan(SecondsToSee));
    }
}
