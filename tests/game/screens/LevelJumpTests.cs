/*
 * Checks two abilities of LevelInfoWindow: the price of a boss, which grows with the repetition,
 * and the tester's jump to a level typed in by hand. Both tests prepare the save or the config
 * first and then call SetLevelInfo.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class LevelJumpTests
{
    [Test]
    public void A_boss_is_worth_more_on_every_voyage([Values(0, 2)] int repetition)
    {
        using var game = TestGame.StartInMenu();
        var window = Core.UI.GetWindow<LevelInfoWindow>()!;
        GameSave.SetNewGamePlus(repetition);
        // A fixed value makes the sums known: 40 at repetition 0, and 40 × 3 = 120 at repetition
        // 2.
        StoryPathConfig.Instance.GetStoryPathNode("Tutorial-Level4").level.bribeValue = 40;
        window.SetLevelInfo("Tutorial-Level4", LevelInfoWindow.State.Intro);
        Assert.That(window.bribeCostValue, Is.EqualTo(repetition == 0 ? 40 : 120));
    }

    [Test]
    public void A_tester_goes_to_any_level()
    {
        using var game = TestGame.StartInMenu();
        var window = Core.UI.GetWindow<LevelInfoWindow>()!;
        Assert.That(game.Shows("setLevelButton"), Is.False);
        WSResourcesManager.config.isTestModeEnabled = true;
        window.SetLevelInfo("Tutorial-Level1", LevelInfoWindow.State.Intro);
        (window.worldInput.Text, window.levelInput.Text) = ("x", "3");
        // "x" is no number, so the click must leave the level as it is.
        game.Click("setLevelButton");
        Assert.That(window.CurrentLevelID, Is.EqualTo("Tutorial-Level1"));
        window.worldInput.Text = $"{StoryPathConfig.Instance.GetStoryPathNode("World1-Level2").worldNumber}";
        game.Click("setLevelButton");
        // The level field still says 3 and leads to Level4, so it counts from zero while the
        // identifiers count from one.
        Assert.That(window.CurrentLevelID, Is.EqualTo("World1-Level4"));
    }
}
