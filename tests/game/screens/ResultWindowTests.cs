/*
 * Feeds the result window of a round directly through its setters, without playing a round to its
 * end. SetUp starts a round from the menu and waits for words on the board; each test then hands
 * the window points, a finished level or a lost boss fight, and reads the outcome from the screen.
 */
using System.Globalization;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class ResultWindowTests
{
    private TestGame game = null!;

    private static ResultWindow Window => Core.UI.GetWindow<ResultWindow>()!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    /// <summary>
    /// Against 500, the cases 0, 300 and 480 stand for three degrees of falling short, and 500
    /// shows that equalling the high score already counts as a new one.
    /// </summary>
    [TestCase(0, 500, "Empty nets!")]
    [TestCase(300, 500, "Nice tow!")]
    [TestCase(480, 500, "So close!")]
    [TestCase(500, 500, "New high score!")]
    [TestCase(12345, 500, "New high score!")]
    public void An_endless_result_is_measured_by_the_high_score(int points, int highscore, string verdict)
    {
        GameSave.Highscore = highscore;
        Window.SetEndlessBettingResult(null, points, 0);
        game.RunUntil(() => game.Shows(verdict), seconds: 3);
        Assert.That(game.Shows("evening"), Is.EqualTo(points == 0));
        Assert.That(game.Shows("Try again"), Is.False, "endless rounds are still locked");
        game.Click("Back");
        game.RunUntil(() => game.Shows("Level 1") && !game.Shows("ResultWindow"));
    }

    [Test]
    public void Doubled_rewards_are_only_shown()
    {
        // Both are read first because the labels are overwritten in place: a prize of 50 must then
        // read 100, with the coins unchanged.
        var (window, coins) = (Core.UI.GetWindow<LevelInfoWindow>()!, game.Coins);
        var amounts = window.intro.prizes.ConvertAll(label => int.Parse(label.Text, CultureInfo.InvariantCulture));
        Window.SetFinishedLevel(window.CurrentLevelID);
        Window.DoubleRewards();
        Assert.That(window.intro.prizes.Select(label => label.Text), Is.EqualTo(amounts.Select(one => $"{2 * one}")));
        Assert.That(game.Coins, Is.EqualTo(coins));
    }

    [Test]
    public void A_lost_boss_fight_is_told_for_a_moment()
    {
        Window.SetGameOverResult();
        game.Run(0.5);
        Assert.That(game.Shows("Overboard!"));
        game.Run(2);
        Assert.That(game.Shows("ResultWindow"), Is.False);
    }

    [Test]
    public void A_key_brings_the_points_and_a_lost_boss_fight_to_their_end()
    {
        Window.SetEndlessBettingResult(null, points: 300, 0);
        game.Run(0.5);
        // The key must bring the verdict within 0.3 seconds, where the endless test allows 3.
        game.Do("press Space");
        game.RunUntil(() => game.Shows("New high score!"), seconds: 0.3);
        Window.HideWithoutTransition();
        Window.SetGameOverResult();
        game.Do("press Space");
        game.RunUntil(() => !game.Shows("ResultWindow"), seconds: 0.5);
    }
}
