using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Outside;
using static Wordtug.Services.Outside.AdvertOutcome;

namespace Wordtug.Tests;

/// <summary>The videos that the menu and the boss offer, however they end.</summary>
public sealed class VideoOfferTests
{
    private TestGame game = null!;
    private IDisposable online = null!;

    public enum Offer { Coins, Hint, Chest, Endless, Duel, Boat }

    [SetUp]
    public void SetUp() => online = Network.Replace(() => true);

    [TearDown]
    public void TearDown()
    {
        var problems = game.Problems.ToArray();
        game.Dispose();
        online.Dispose();
        Assert.That(problems, Is.Empty);
    }

    [Test, Explicit("The short form is below.")]
    public void Every_offer_with_every_outcome([Values] Offer offer, [Values] AdvertOutcome outcome) =>
        An_offer_pays_once_or_not_at_all_and_can_be_taken_afterwards(offer, outcome);

    [Test, Explicit("Two of them stand with the boss's own tests.")]
    public void A_bribe_wins_the_fight_or_lets_it_go_on([Values] Provider provider, [Values] AdvertOutcome outcome)
    {
        game = TestGame.StartInMenu(outside: world => world.Choose(provider, outcome));
        game.SetRemote("restores_to_bribe", "0");
        game.PlayLevel("Tutorial-Level4");
        game.FindWords();
        game.RunUntil(() => game.Shows("Psst, Captain!"), seconds: 60);
        Watch("Deal!");

        var pays = outcome is Finish or Manual;
        if (outcome == Manual) game.Click("Keep playing");   // minimising has paused the round
        game.RunUntil(() => game.Shows(pays ? "Fast asleep" : "No video, no deal!"));
        Assert.That(game.Figure("levels"), Is.EqualTo(pays ? 1 : 0));
        if (pays) return;
        game.FindWords();
        game.RunUntil(() => game.Shows("Psst, Captain!"));
    }

    [TestCase(Offer.Coins, Manual)]
    [TestCase(Offer.Hint, NoFill)]
    [TestCase(Offer.Chest, Cancel)]
    [TestCase(Offer.Boat, Fail)]
    public void An_offer_pays_once_or_not_at_all_and_can_be_taken_afterwards(Offer offer, AdvertOutcome outcome)
    {
        game = TestGame.StartInMenu();
        game.Adverts = outcome;
        var (reach, timesPaid) = Prepare(offer);
        var isWithheld = (offer, outcome) is (Offer.Chest, NoFill);
        if (isWithheld) Assert.That(Sight.FindButton(reach()), Is.Null);
        else Watch(reach());

        if (outcome is not (Finish or Manual))
        {
            if (!isWithheld) game.Click((offer, outcome) is (Offer.Coins or Offer.Hint, NoFill) ? "Got it" : "OK");
            game.Adverts = Finish;
            game.Run(1);
            Assert.That(timesPaid(), Is.Zero);
            Watch(reach());
        }
        game.Run(2);
        game.Draw();
        Assert.That((timesPaid(), game.Shows("MessageDialog"), IsHeard()), Is.EqualTo((1, false, true)));
    }

    [Test]
    public void What_a_video_has_earned_is_kept_even_if_the_game_ends_before_it_is_closed(
        [Values(Offer.Coins, Offer.Hint, Offer.Chest, Offer.Boat)] Offer offer)
    {
        game = TestGame.StartInMenu();
        game.Adverts = Manual;
        game.Click(Prepare(offer).Reach());
        game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        game.Crash();
        game.Run(3);
        Assert.That(Prepare(offer).TimesPaid(), Is.EqualTo(1));
    }

    // Reach leads to the offer and names its button.
    private (Func<string> Reach, Func<int> TimesPaid) Prepare(Offer offer)
    {
        switch (offer)
        {
            case Offer.Coins:
                game.Click("shop");
                return (() => "video_for_coin", () => (game.Coins - 500) / 10);
            case Offer.Hint:
                var smallShop = Core.UI.GetOrLoadWindow<CoinsShopWindow>()!;
                smallShop.SetHintsSegment();
                smallShop.Show();
                return (() => "video_for_hint", () => (int)game.Figure("hints") - 3);
            case Offer.Chest:
                var chest = new Chest("chest_01", "test");
                ChestsManager.AddChest(chest);
                chest.StartHatching();
                HatchChestWindow.Show(chest);
                game.Run(1);
                return (() => "Watch", () => ChestsManager.Chests.Max(one => one?.adSpeedups ?? 0));
            case Offer.Boat:
                UnlockModeModule.Instance.IsEndlessBribed = true;
                game.Click("endless", "dot5");
                game.Run(1.5);
                return (() => "1 h free", () => game.Shows("Free for") ? 1 : 0);
            default:
                var (tab, window) = offer == Offer.Duel ? ("multiplayer", "DuelWindow") : ("endless", "EndlessWindow");
                return (() => { game.Click(tab); return "try"; }, () => game.Shows(window) ? 1 : 0);
        }
    }

    private void Watch(string button)
    {
        game.Click(button);
        if (game.Adverts == Manual) FidgetAndCollect();
        var before = GameTime.Now;
        game.RunUntil(() => !game.Shows("AdvertPanel"));
        Assert.That(GameTime.Now, Is.EqualTo(before).Within(0.05), "game time stands still");
        game.RunUntil(() => !Core.Activity.IsEntered && !game.Shows("ActivityWindow"));
    }

    private bool IsHeard()
    {
        Core.Audio.Play("CoinsCounter");
        game.RunFrames(2);
        return Stage.Current.Scenes.Lasting.Roots.SelectMany(root => root.GetAll<SoundSource>())
            .Any(source => source is { IsPlaying: true, Volume: > 0 });
    }

    // Keys must not press the button behind the panel a second time.
    private void FidgetAndCollect()
    {
        foreach (var line in (string[])["press Enter", "press Space", "minimise", "restore"]) game.Do(line);
        game.RunUntil(() => game.Shows("Your reward is ready"));
        game.Click("collect");
    }
}
