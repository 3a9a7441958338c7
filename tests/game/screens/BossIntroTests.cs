/*
 * Checks how LevelInfoWindow presents a boss before and after his fight, and in which order his
 * reward is handed over. SetUp brings a new game to the menu for each test. The tests set the
 * level and state with SetLevelInfo and then judge by what the screen shows.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class BossIntroTests
{
    private const string Fight = "Tutorial-Level4";

    private TestGame game = null!;

    private static LevelInfoWindow Window => Core.UI.GetWindow<LevelInfoWindow>()!;

    /// <summary>
    /// Several figures may hang under the parent, and the last one counts. The pattern is false for
    /// missing loot as well as for inactive loot.
    /// </summary>
    private static bool WearsLoot => Window.bossParent.Item.GetAll<BossFigure>().Last().loot is { IsActive: true };

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_boss_waits_behind_barrels_and_sleeps_once_beaten()
    {
        Window.SetLevelInfo(Fight, LevelInfoWindow.State.Intro);
        var boss = Window.Item.GetAll<LevelBoss>().Single();
        var barrels = boss.barrel.Parent!.Children.Where(item => item.IsActive).Select(item => Sight.CentreOf(item).X);
        // The mean position of the active barrels equals the middle of the lair only if they stand
        // evenly around it.
        Assert.That(barrels.Average(), Is.EqualTo(Sight.CentreOf(boss.lair.Item).X).Within(2), "on either side of him");
        Assert.That((game.Shows("Gullible"), game.Shows("barrels"), game.Shows("Play")),
            Is.EqualTo((true, true, true)));
        Assert.That((game.Shows("bossPowers"), game.Shows("bossRopes")), Is.EqualTo((false, false)));
        Assert.That(WearsLoot, "the stolen cap");
        // The same window goes from Intro to Win without being reopened, so what the intro showed
        // has to be put away here.
        Window.SetLevelInfo(Fight, LevelInfoWindow.State.Win);
        Assert.That((game.Shows("lids"), game.Shows("barrel"), game.Shows("close")), Is.EqualTo((true, false, false)));
        Assert.That(WearsLoot, Is.False);
        Assert.That((game.Shows("wonPrize"), game.Shows("bossPowers"), game.Shows("Your cards")),
            Is.EqualTo((true, false, false)));
        Window.SetLevelInfo("World5-Level12", LevelInfoWindow.State.Win);
        Assert.That(game.Shows("What a catch!"), "the last boss of all");
    }

    [Test]
    public void The_reward_of_a_boss_comes_before_what_follows_a_level()
    {
        var isOpened = false;
        game.Click("Play");
        game.RunUntil(() => game.HiddenWords().Count > 0);
        StoryPathConfig.Instance.SetNodeCompleted(Fight, 3);
        Window.SetLevelInfo(Fight, LevelInfoWindow.State.Win);
        // Stands in place of the real opening and just notes the call. It has to be set before the
        // click on Open, which runs it.
        GameSave.rewardsContainerToOpenAction = () => isOpened = true;
        Window.Show();
        game.Run(0.5);
        game.Click("Open");
        game.RunUntil(() => isOpened);
        // What follows the level must still be waiting here once the reward is opened.
        Assert.That(GameSave.afterChestAction is not null);
    }
}
