using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class MenuTests
{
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
