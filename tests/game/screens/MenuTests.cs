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
        Core.Store.AddCurrency("Soft", 13130 - game.Coins);
        game.RunUntil(() => game.Shows("13,130"));
        Core.Locale.SetActiveLanguage(language);
        Assert.That(game.Shows(coins));
    }

    [Test]
    public void What_a_round_left_to_be_shown_comes_once_and_rewards_come_first()
    {
        using var game = TestGame.StartInMenu();
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        var shown = new List<string>();
        GameSave.reportScoreAction = () => shown.Add("score");
        GameSave.rewardsContainerToOpenAction = () => shown.Add("reward");
        Core.States.SwitchState<MenuState>();
        game.RunUntil(() => shown.Count == 2);
        game.Run(1);
        Assert.That(shown, Is.EqualTo(new[] { "reward", "score" }));
        Assert.That(game.Shows("LevelInfoWindow"), Is.False);
    }
}
