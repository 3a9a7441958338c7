using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;
using Wordtug.Services.Outside;

namespace Wordtug.Tests;

/// <summary>The buttons that offer a video, however it ends and whoever provides it.</summary>
public sealed class AdvertRoadTests
{
    private TestGame game = null!;

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test, Explicit("The short form is below.")]
    public void Every_provider_with_every_outcome([Values] Provider provider,
        [Values(AdvertOutcome.Finish, AdvertOutcome.Cancel, AdvertOutcome.Fail, AdvertOutcome.NoFill)]
        AdvertOutcome outcome) => Each_video_pays_once_or_not_at_all_and_the_screen_answers(provider, outcome);

    [TestCase(Provider.IronSource, AdvertOutcome.Finish)]
    [TestCase(Provider.IronSource, AdvertOutcome.NoFill)]
    [TestCase(Provider.MoPub, AdvertOutcome.Fail)]
    [TestCase(Provider.Huawei, AdvertOutcome.Cancel)]
    public void Each_video_pays_once_or_not_at_all_and_the_screen_answers(Provider provider, AdvertOutcome outcome)
    {
        game = TestGame.StartInMenu(outside: world => world.Choose(provider, outcome));
        var pays = outcome == AdvertOutcome.Finish;
        Core.Store.SetCurrencyCount(DefinedStrings.hintCurrency, 0);
        Core.Store.SetCurrencyCount(DefinedStrings.softCurrency, 0);
        game.Click("Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        game.Run(1);

        Watch("Hint", pays);
        Assert.That(GameManager.Instance.currentScenario!.GameResults.hintsUsed, Is.EqualTo(pays ? 1 : 0));

        game.Run(game.Figure("time"));
        game.RunUntil(() => game.Shows("Time’s up!"));
        Watch("More time", pays);
        if (!pays) game.Click("Replay");
        game.RunUntil(() => game.HiddenWords().Count > 0 && !game.Shows("Time’s up!"));

        foreach (var word in game.HiddenWords()) game.DragAcross(word);
        game.RunUntil(() => game.Shows("for a short video"));
        Watch("doubleRewardsButton", pays);
        if (!pays) game.Click("Continue");
        game.RunUntil(() => Core.States.CurrentState is MenuState);
        game.Run(3);
        Assert.That(game.Coins, pays ? Is.AnyOf(300, 450, 600, 750) : Is.EqualTo(150));
        Assert.That(game.Problems, Is.Empty);
    }

    [Test]
    public void An_interstitial_comes_between_a_level_and_the_menu()
    {
        game = TestGame.StartInMenu(outside: world => world.Settings = OutsideSettings.Read());
        game.SetRemote("interstitial_active", "TRUE", "game_ads_starts_after_level", "0",
            "interstitial_freq_levels", "1", "interstitial_freq_seconds", "1");
        game.Click("Play in LevelInfoWindow");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        foreach (var word in game.HiddenWords()) game.DragAcross(word);
        game.RunUntil(() => game.Shows("Continue"));
        game.Click("Continue");
        game.RunUntil(() => game.Shows("AdvertPanel"));
        game.Run(0.8);
        game.Draw();
        game.Run(1.3);
        game.Click("collect");
        game.RunUntil(() => Core.States.CurrentState is MenuState);
        Assert.That(game.Events, Does.Contain("""ad {"ad_type":"interstitial","ad_location":"level_end"}"""));
    }

    private void Watch(string button, bool pays)
    {
        game.Click(button);
        var time = game.Figure("time");
        game.RunUntil(() =>
        {
            if (Core.Activity.IsEntered) Assert.That(game.Figure("time"), Is.EqualTo(time), "the clock stands still");
            return !game.Shows("ActivityWindow") && !Core.Activity.IsEntered;
        });
        if (pays) return;
        game.RunUntil(() => game.Shows("Hold on!"));
        game.Click("OK");
        game.RunUntil(() => !game.Shows("Hold on!"));
    }
}
