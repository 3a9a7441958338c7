/*
 * Builds the skip offer and the ship's clock anew inside a running endless round and drives them
 * by hand. The offer follows the gems in the store and the words skipped so far, and the clock
 * follows the static Timer, so each test first brings that state to known values.
 */
using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

/// <summary>What lies around the board of an endless round.</summary>
public sealed class IndicatorsTests
{
    private TestGame game = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        game.Do("click Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_skipped_word_costs_gems_and_the_next_one_more()
    {
        // The price rises with each skipped word, so the count has to start from zero for the
        // numbers below.
        SkipManager.ResetSkippedWords();
        var gems = Core.Store.GetCurrencyCount(DefinedStrings.hardCurrency);
        // Brings the gems to exactly 5, whatever was held; the amount added may be negative.
        Core.Store.AddCurrency(DefinedStrings.hardCurrency, 5 - gems);
        var offer = Build<SkipWordIndicator>("SkipOffer");
        offer.Show();
        game.Run(1);
        game.Click("Skip word");
        // The first skip costs 2 of the 5 gems. The 3 left are below the next price of 4, so the
        // button goes off.
        Assert.That((offer.hintsAvailable.Text, offer.hintsCost.Text), Is.EqualTo(("3", "4")));
        Assert.That(offer.skipButton.Interactable, Is.False);
        offer.Hide();
        // 12 gems would pay for it, but an offer on its way out must not sell.
        Core.Store.AddCurrency(DefinedStrings.hardCurrency, 9);
        Assert.That(offer.skipButton.Interactable, Is.False, "while it leaves");
        game.Run(0.5);
        offer.Show();
        Assert.That(offer.skipButton.Interactable);
        game.Run(3);
        Assert.That(offer.Item.IsActive);   // the earlier wish to leave is void
        Stage.Current.Layout.IsMirrored = true;
        game.RunFrames(1);
        Assert.That(Sight.CentreOf(offer.hintsCost.Item).X, Is.LessThan(Sight.CentreOf(offer.skipButton.Item).X));
        offer.Hide();
        game.Run(3);
        Assert.That(offer.Item.IsActive, Is.False);
    }

    [Test]
    public void The_clock_shows_what_a_quick_word_wins_back()
    {
        var clock = Build<TimerIndicator>("ShipsClock");
        clock.SetFull();
        Timer.StartCountdownTimer(30, _ => { });
        game.Run(10.1);
        Timer.StartSingleWordTimer(10, _ => { });
        Timer.PauseMasterTimer();
        game.Run(4);
        // The countdown stands at 30 - 10.1 = 19.9 and is shown without its fraction.
        Assert.That(clock.timeLeftLabel.Text, Is.EqualTo("19"));
        Assert.That(clock.wordTimeImage.Value, Is.EqualTo(0.6f).Within(0.02f));
        Timer.AddSavedTime(1);
        Timer.StopSingleWordTimer();
        game.Run(0.5);
        // The ring is caught halfway from 0.6 to 0 while its seconds fly over.
        Assert.That(clock.wordTimeImage.Value, Is.EqualTo(0.3f).Within(0.03f));
        game.Run(1);
        // The 6 seconds left of the word's 10 are added to 19.9, which makes 25.9 of 30.
        Assert.That(clock.fullTimeMask.Value, Is.EqualTo(25.9f / 30).Within(0.02f));
        Assert.That((clock.wordTimeImage.Value, clock.secondTime.Item.IsActive), Is.EqualTo((0f, false)));
    }

    [Test]
    public void A_round_with_one_clock_begins_with_an_empty_ring_for_the_word()
    {
        var clock = Build<TimerIndicator>("ShipsClock");
        clock.SetFull();
        clock.SetVisualProgress(0.4f);
        clock.AddTimeToSecondTimer(0.6f);
        clock.SetOneClockFull();
        Assert.That((clock.fullTimeMask.Value, clock.wordTimeImage.Value, clock.secondTime.Item.IsActive),
            Is.EqualTo((1f, 0f, false)));
    }

    /// <summary>
    /// Hangs the part under the current game window, so a round must be running.
    /// </summary>
    private static T Build<T>(string name) where T : FrameBehaviour =>
        Blueprints.Build("Blueprints/" + name, GameWindow.Current.Item)!.Get<T>()!;
}
