/*
 * Checks the parts of the map, such as culling, lines, worlds, rewards and the stars counter,
 * together with the windows and the background that follow the story. Except for the culling test,
 * each test starts a game of its own. Many take the current SagaWindow or a window from Core.UI,
 * change the story or the save, and let game time run up to a known moment of an animation. The
 * repetition set with GameSave.SetNewGamePlus decides how rewards and warnings turn out.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests.Progression;

public sealed class MapPartsTests
{
    private static StoryPathConfig Story => StoryPathConfig.Instance;

    [Test]
    public void Culling_leaves_active_what_touches_the_screen_after_any_jump()
    {
        // Scene items are all that is needed here, so a bare stage takes the place of a game.
        Stage.Begin();
        var culling = new HeightCulling();
        SceneItem[] items = [.. Enumerable.Range(0, 8).Select(i => new SceneItem($"{i}"))];
        // Item i reaches from 1000 × i to 1000 × i + 200. The items are added out of order, so the
        // culling can't rely on the order of the calls.
        foreach (var i in (int[])[3, 0, 7, 5, 1, 2, 6, 4]) culling.Add(items[i], 1000 * i, 1000 * i + 200);
        // The view reaches at least 1900 and less than 2000 upwards: at 5100 it includes item 7,
        // which starts at 7000, but at 0 it leaves out item 2. At 250 item 0, which ends at 200,
        // is gone. The heights jump far up, back, beyond all items and back again.
        foreach (var (height, active) in ((float, string)[])[(0, "01"), (5100, "567"), (250, "12"),
            (9000, ""), (0, "01")])
        {
            culling.Show(height);
            Assert.That(string.Concat(items.Where(item => item.IsActive).Select(item => item.Name)),
                Is.EqualTo(active));
        }
    }

    /// <summary>
    /// The number at the end rises by the offset, here 1, once per repetition: booster_00 becomes
    /// booster_02 at repetition 2. A reward left empty stays empty, and at repetition 0 the
    /// configured one is kept.
    /// </summary>
    [TestCase("", 2, "")]
    [TestCase("chest_timed", 0, "chest_timed")]
    [TestCase("chest_00", 1, "chest_01")]
    [TestCase("chest_01", 1, "chest_02")]
    [TestCase("booster_00", 1, "booster_01")]
    [TestCase("booster_00", 2, "booster_02")]
    public void A_reward_stays_as_configured_unless_its_grade_rises(string configured, int repetition, string expected)
    {
        using var game = TestGame.Start();
        game.RunUntil(() => Core.IsInitialized);
        GameSave.SetNewGamePlus(repetition);
        var level = new Level { levelId = "World1-Level1", itemReward = configured };
        level.newGamePlusProgress.chestBoosterRewardsOffset = 1;
        Assert.That(level.ItemReward, Is.EqualTo(expected));
    }

    [Test]
    public void Words_that_only_a_repetition_hides_are_warned_of()
    {
        using var game = TestGame.StartInMenu();
        var level = Story.GetStoryPathNode("Tutorial-Level1").level;
        // The offset has no effect before the first repetition, so the same level gives no card
        // now and one after SetNewGamePlus(1).
        level.newGamePlusProgress.cluesVisibilityOffset = 1;
        Assert.That(LevelWarning.CardsOf(level), Is.Empty);
        GameSave.SetNewGamePlus(1);
        Assert.That(LevelWarning.CardsOf(level), Is.EqualTo((string[])["HideWord"]));
    }

    [Test]
    public void The_stars_counter_fills_towards_the_gate()
    {
        using var game = TestGame.StartInMenu();
        // Three levels with 3 revealed stars each make 9 of the 18 that the gate asks for, hence
        // the half-filled bar below. Another 9 open it.
        foreach (var level in (string[])["World1-Level1", "World1-Level2", "World1-Level3"])
            Story.GetStoryPathNode(level).Change(data => data.revealedStars = 3);
        var counter = SagaWindow.Current.starsCounter;
        counter.Item.IsActive = true;
        counter.UpdateCounter("World1");
        Assert.That((counter.progressImage.FillAmount, game.Shows("18 stars to wake")), Is.EqualTo((0.5f, true)));
        counter.AddStar(9);
        game.Run(0.6);
        Assert.That((counter.starsCounterLabel.Text, game.Shows("The boss is awake")), Is.EqualTo(("18", true)));
        counter.UpdateCounter("Tutorial");
        Assert.That(counter.progressImage.FillAmount, Is.EqualTo(1), "a world without a gate");
    }

    [Test]
    public void A_reward_shakes_again_after_a_hiding_only_if_it_is_to([Values] bool resumes)
    {
        using var game = TestGame.StartInMenu();
        var reward = new SceneItem("reward") { IsActive = false };
        reward.Add<RewardAnimator>().resumes = resumes;
        // Shown, hidden and shown again, with enough time for a shake after each change.
        foreach (var isShown in (bool[])[true, false, true])
        {
            reward.IsActive = isShown;
            game.Run(1.5);
        }
        // A reward that shakes is somewhere else 0.2 seconds later; one at rest is not.
        var place = reward.Placement.AnchoredPosition;
        game.Run(0.2);
        Assert.That(reward.Placement.AnchoredPosition != place, Is.EqualTo(resumes));
    }

    [Test]
    public void A_boss_behind_a_gate_wakes_for_the_fee_once()
    {
        using var game = TestGame.StartInMenu();
        var node = Story.nodes.First(node => node.worldID == "World1" && node.level.isFinalBoss);
        var toll = SagaTweaker.config.GetLockedWorld("World1")!;
        var boss = Core.UI.GetWindow<LevelInfoWindow>()!.bossParent;
        // Noted before the fee is added, so paying it exactly once brings the count back to this
        // number.
        var before = Core.Store.GetCurrencyCount(toll.currencyID);
        Core.Store.AddCurrency(toll.currencyID, toll.currencyAmount);
        boss.OfferUnlocking(node);
        Assert.That(boss.bossUnlockButton.IsActive);
        boss.UnlockButton();
        // The second press must not charge again or bring the button back.
        boss.UnlockButton();
        Assert.That((boss.bossUnlockButton.IsActive, Story.IsFinalBossUnlockedForCurrency("World1"),
            Core.Store.GetCurrencyCount(toll.currencyID)), Is.EqualTo((false, true, before)));
    }

    [Test]
    public void The_dots_of_a_way_swell_and_shrink_again()
    {
        using var game = TestGame.StartInMenu();
        var line = SagaWindow.Current.currentWorld!.Item.GetAll<MapLine>().First(line => line.IsWorking);
        // The swelling may change the thickness but not the colour, so a colour is set that can be
        // recognised at the end.
        line.SetColor(Color.Clear);
        line.StartRoutine(line.PlumpEnumerator());
        // The dots are thickest at about a quarter of a second, and back at 14 by 0.55 seconds.
        game.Run(0.25);
        Assert.That(line.lockedLine.Thickness, Is.EqualTo(20).Within(1));
        game.Run(0.3);
        Assert.That((line.lockedLine.Thickness, line.lockedLine.Color), Is.EqualTo((14f, Color.Clear)));
    }

    [Test]
    public void A_fairway_lies_under_its_way_and_is_culled_with_it()
    {
        using var game = TestGame.StartInMenu();
        var world = SagaWindow.Current.currentWorld!;
        var line = world.GetLines("Tutorial-Level1").Single();
        line.SetBackground(60);
        // Single fails if SetBackground made no line or more than one under the bottom parent.
        var fairway = world.mapLinesBottomParent.GetAll<Line>().Single();
        Assert.That((fairway.Thickness, fairway.points[^1]), Is.EqualTo((60f, line.lockedLine.points[^1])));
        // From this height the way is out of sight, and the line below it has to go too, although
        // it hangs under another parent.
        world.CullObjects(5000, isInit: false);
        Assert.That(fairway.IsWorking, Is.False);
    }

    [Test]
    public void A_world_takes_a_further_cell_and_switches_the_ripples_of_all()
    {
        using var game = TestGame.StartInMenu();
        // Built apart from the map, so that the world can be changed and hidden without touching
        // the one the menu shows.
        var world = Blueprints.Build("Worlds/Worlds/Tutorial")!.Get<World>()!;
        var cell = new SceneItem("cell", world.Item).Add<MapGridNode>();
        cell.Set("World1-Level1");
        world.Set("World1", 2000);
        // The cell already knows its level and hangs under the world. AddNode puts it at the end
        // of the nodes, so the switch of the effects has to reach it as well.
        world.AddNode(cell);
        world.Show();
        world.SetNodeEffects(false);
        Assert.That((world.IsUnlocked, world.nodes[^1].nodeID), Is.EqualTo((false, "World1-Level1")));
        Assert.That(world.nodes.Select(node => node.effectParent.IsActive), Is.All.False);
        // Held from before the hiding, since Hide destroys the cells.
        var node = world.nodes[0];
        world.Hide();
        Assert.That(node.Item.IsDestroyed);
    }

    [Test]
    public void Every_world_has_the_pictures_of_its_boss()
    {
        using var game = TestGame.StartInMenu();
        // One missing picture puts a null in the list, which is enough to fail.
        var pictures = Story.worldIDs.Select(AtlassedResourcesManager.Current.GetWorldBosses)
            .SelectMany(art => (Picture?[])[art.smallBossAvatar, art.finalBossEye, art.finalBossEyeBall, art.barrier]);
        Assert.That(pictures, Is.All.Not.Null);
    }

    [Test]
    public void The_result_window_shows_its_stars_one_after_another()
    {
        using var game = TestGame.StartInMenu();
        game.Click("close");
        var window = Core.UI.GetOrLoadWindow<SagaMapResultWindow>()!;
        window.Show();
        game.RunUntil(() => window.IsVisible);
        // The waits add up to 1.4, 1.7, 2.25 and 2.8 seconds, and every check falls between two
        // stars.
        foreach (var (seconds, stars) in ((double, int)[])[(1.4, 0), (0.3, 1), (0.55, 2), (0.55, 3)])
        {
            game.Run(seconds);
            Assert.That(window.starsFull.Count(star => star.Item.IsActive), Is.EqualTo(stars));
        }
    }

    [Test]
    public void The_gallery_and_the_background_follow_the_story()
    {
        using var game = TestGame.StartInMenu();
        Story.SetNextStoryPathNode(worldNumber: 2, levelNumber: 0);
        Story.GetNextStoryPathNode();
        var gallery = Core.UI.GetWindow<NewGamePlusWindow>()!.gallery;
        gallery.SetMinionsBarrier();
        // The first active barrier has the index of the world reached, so the barriers of worlds 0
        // and 1 are open.
        Assert.That(gallery.minionsBarriers.FindIndex(barrier => barrier.IsActive), Is.EqualTo(2));

        var camera = new SceneItem("backdrop").Add<BackgroundCamera>();
        (camera.background, camera.fallingLetters) = (camera.Item.Add<Image>(), camera.Item.Add<Particles>());
        // One frame lets the new camera take on the colours of the story's world, which has the
        // same index, 2, in the colour setups.
        game.RunFrames(1);
        var mangroves = ColorsManager.colorsConfig.colorMapSetups[2];
        Assert.That((BackgroundCamera.Instance?.background.Color, camera.fallingLetters.OtherStartColor),
            Is.EqualTo((mangroves.nodeBkg, mangroves.path)));
    }

    [Test]
    public void Every_level_has_a_picture_of_its_words()
    {
        using var game = TestGame.StartInMenu();
        // Many levels may share a scope, so each scope is looked up once, and a failure lists the
        // scopes without a picture.
        var missing = Story.nodes.Select(node => node.level.wordsearchSetup.ScopeID).Distinct()
            .Where(scope => AtlassedResourcesManager.Current.GetStakeLevelSprite(scope) is null);
        Assert.That(missing, Is.Empty);
    }
}
