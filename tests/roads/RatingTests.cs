using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class RatingTests
{
    [TestCase("Later", false)]
    [TestCase("Rate Wordtug", true)]
    public void The_offer_follows_its_level_and_both_answers_lead_on(string answer, bool hasRated)
    {
        using var game = TestGame.StartInMenu(
            outside: world => world.Settings = world.Settings with { StorePage = "https://store.example/app" });
        game.SetRemote("rate_us_active", "TRUE", "rate_us_popup_starts_after_level", "1");
        game.Click("playButton");
        game.NextWord();
        game.WinRound();
        game.RunUntil(() => game.Shows("continueButton"), seconds: 20);
        game.Click("continueButton");
        game.RunUntil(() => game.Shows("Enjoying the ride?"));
        game.Draw();
        game.Click(answer);
        game.RunUntil(() => game.Shows("Level 2") && Core.States.CurrentState is MenuState, seconds: 20);
        Assert.That((GameSave.WasRateUs, game.OpenedAddresses.Count), Is.EqualTo((hasRated, hasRated ? 1 : 0)));
    }

    // One level is won at each end, and the offer begins after the second.
    [TestCase("TRUE", "3", "2", "2 5")]
    [TestCase("TRUE", "2", "9", "2 4 6 8")]
    [TestCase("TRUE", "2", "many", "2")]
    [TestCase("true", "2", "9", "")]
    public void The_offer_keeps_its_pace(string active, string interval, string most, string levels)
    {
        using var game = TestGame.StartInMenu();
        game.SetRemote("rate_us_active", active, "rate_us_popup_starts_after_level", "2",
            "rate_us_popup_interval", interval, "rate_us_popup_max_per_session", most);
        Assert.That(string.Join(' ', Enumerable.Range(1, 9).Where(IsOfferedAfter)), Is.EqualTo(levels));
        GameSave.WasRateUs = true;
        Assert.That(IsOfferedAfter(10), Is.False);

        static bool IsOfferedAfter(int level)
        {
            GameSave.AddLevelCompleted($"{level}");
            return RatingPace.Current.CountLevelEnd();
        }
    }

    [Test]
    public void Over_a_level_the_offer_takes_back_and_answers_once()
    {
        using var game = TestGame.StartInMenu();
        var closed = 0;
        Core.UI.GetWindow<RateMeWindow>()!.Show(() => closed++);
        game.Run(1);
        game.Do("press Escape");
        game.Run(1);
        Assert.That((closed, GameSave.WasRateUs), Is.EqualTo((1, false)));
        Assert.That(Core.UI.GetWindow<LevelInfoWindow>()!.IsEnabled);
    }
}
