/*
 * Checks what the menu shows when something changes behind it: the language, the actions left over
 * from a round, or the player's hints. Each test starts a game of its own in the menu and watches
 * the screen, or the calls that the menu makes.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class MenuTests
{
    [TestCase("German", "13.130")]
    [TestCase("Spanish", "13.130")]
    [TestCase("Arabic", "13,130")]
    public void Numbers_follow_a_change_of_language(string language, string coins)
    {
        using var game = TestGame.StartInMenu();
        // Adds just the difference, so the total is 13130 whatever the player starts with.
        Core.Store.AddCurrency("Soft", 13130 - game.Coins);
        game.RunUntil(() => game.Shows("13,130"));
        Core.Locale.SetActiveLanguage(language);
        // No frame runs after the switch, so the number has to be rewritten by the change of
        // language itself.
        Assert.That(game.Shows(coins));
    }

    [Test]
    public void What_a_round_left_to_be_shown_comes_once_and_rewards_come_first([Values] bool leftByReward)
    {
        using var game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        var shown = new List<string>();
        Action report = () => shown.Add("score");
        // The score is left either in advance or by the reward while it runs; both ways must give
        // reward, then score.
        if (!leftByReward) GameSave.reportScoreAction = report;
        GameSave.rewardsContainerToOpenAction = () =>
        {
            shown.Add("reward");
            if (leftByReward) GameSave.reportScoreAction = report;
        };
        Core.States.SwitchState<MenuState>();
        game.RunUntil(() => shown.Count == 2);
        // One more second would bring to light an action that is called twice.
        game.Run(1);
        Assert.That(shown, Is.EqualTo(new[] { "reward", "score" }));
        Assert.That(game.Shows("LevelInfoWindow"), Is.False);
    }

    [Test]
    public void The_top_bar_shows_hints_without_counting_and_calls_up_a_bar_that_was_never_shown()
    {
        using var game = TestGame.StartInMenu();
        var top = Core.UI.GetWindow<TopHud>()!;
        Core.Store.AddCurrency("hint", 50 - Core.Store.GetCurrencyCount("hint"));
        top.RefreshProfileInfo();
        // A label that counted up would still be on its way after two frames.
        game.RunFrames(2);
        Assert.That(top.hintsLabel.Text, Is.EqualTo("50"));
        top.ShowPlayerProfileButtons(true);
        game.RunUntil(() => game.Shows("SettingsHud"));
        top.ShowPlayerProfileButtons(false);
        game.RunUntil(() => !game.Shows("SettingsHud"));
    }
}
