using System.Numerics;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;
using static Wordtug.Screens.WorldNode;

namespace Wordtug.Tests;

/// <summary>The map between the levels: what it reveals, where it leads, and what it keeps shut.</summary>
public sealed class MapRoadTests
{
    private TestGame game = null!;

    private static StoryPathConfig Story => StoryPathConfig.Instance;

    private static SagaWindow Map => SagaWindow.Current;

    private static World World => Map.currentWorld!;

    private static LevelInfoWindow Intro => Core.UI.GetWindow<LevelInfoWindow>()!;

    [SetUp]
    public void SetUp() => game = TestGame.StartInMenu();

    [TearDown]
    public void TearDown()
    {
        var problems = game.Problems.Select(problem => problem.Text).ToArray();
        game.Dispose();
        Assert.That(problems, Is.Empty);
    }

    [Test]
    public void Stars_land_in_the_open_then_the_rope_opens_the_next_buoy_then_its_intro_comes()
    {
        var seen = new List<string>();
        WinShownLevel();
        game.RunUntil(() =>
        {
            var now = Intro.IsHidden ? Picture() : "intro";
            if (now != seen.LastOrDefault())
            {
                seen.Add(now);
                game.Draw();
            }
            return Intro.IsVisible;
        });
        Assert.That(seen, Is.EqualTo((string[])
        [
            "Unlocked 0, Locked 0", "Completed 0, Locked 0", "Completed 1, Locked 0", "Completed 2, Locked 0",
            "Completed 3, Locked 0", "Finished 3, Locked 0", "Finished 3 rope, Unlocked 0", "intro",
        ]));
        Assert.That(Intro.CurrentLevelID, Is.EqualTo("Tutorial-Level2"));
    }

    [Test]
    public void A_kill_during_the_reveal_leaves_the_finished_picture_and_no_second_reveal([Values(0.3, 2.2)] double at)
    {
        game.Dispose();
        game = TestGame.StartWithPromptSaves();
        WinShownLevel();
        game.RunUntil(() => World.IsRevealing);
        game.Run(at);
        game.Crash();
        game.RunUntil(() => game.Shows("playButton"), seconds: 3);
        Assert.That((Picture(), World.IsRevealing, game.Coins),
            Is.EqualTo(("Finished 3 rope, Unlocked 0", false, 650)));
    }

    [Test]
    public void What_is_being_revealed_is_saved_at_once()
    {
        game.Dispose();
        game = TestGame.StartWithPromptSaves();
        WinUpTo(world: 0, level: 2);
        Story.GetStoryPathNode("Tutorial-Level2").Change(data => data.revealedStars = 1);
        GameSave.SaveNow();
        game.Run(1);
        Map.RevealNews();
        game.Run(0.1);
        game.Crash();
        game.RunUntil(() => Core.UI.GetWindow<SagaWindow>() is { currentWorld: not null });
        Assert.That((NodeOf("Tutorial-Level2").State, World.IsRevealing), Is.EqualTo((NodeState.Finished, false)));
    }

    [Test]
    public void The_sign_counts_each_star_as_it_lands()
    {
        var counts = new List<string>();
        WinShownLevel();
        game.RunUntil(() =>
        {
            if (Core.UI.GetWindow<SagaHud>()?.mapPanelSelectorFrame.selectedPanel is MapPanel sign)
                counts.Add(sign.starsLabel.Text);
            return Intro.IsVisible;
        });
        Assert.That(counts.Distinct(), Is.EqualTo((string[])["0", "1", "2", "3"]));
    }

    [Test]
    public void A_level_is_replayed_under_its_own_number_for_the_stars_that_it_lacks()
    {
        WinUpTo(world: 0, level: 5);
        Story.GetStoryPathNode("Tutorial-Level2")
            .Change(data => (data.stars, data.revealedStars, data.isFinished) = (2, 2, false));
        Map.ShowWorld("Tutorial", forceRefresh: true);
        Map.SetHeightActiveNode(0);
        game.Click("Tutorial-Level1", "Tutorial-Level7");
        game.Run(2);
        Assert.That(Intro.IsHidden, "a finished level and a locked one open nothing");

        game.Click("Tutorial-Level2");
        game.RunUntil(() => Intro.IsVisible);
        Assert.That(game.Shows("Level 2"));
        Assert.That(Intro.intro.prizes.Select(prize => prize.IsWorking), Is.EqualTo((bool[])[false, false, true]));
        game.Click("playButton");
        WinRound();
        game.RunUntil(() => game.Shows("continueButton"));
        Assert.That(game.Shows("Level 2"));
        game.Click("continueButton");
        game.Run(0.5);
        Assert.That(game.Shows("continueButton") || game.Shows("doubleRewardsButton"), Is.False);
        game.RunUntil(() => game.Shows("Level 6"));
        Assert.That((game.Coins, NodeOf("Tutorial-Level2").State), Is.EqualTo((570, NodeState.Finished)));
    }

    [Test]
    public void Browsing_intros_brings_no_advert_and_Escape_asks_whether_to_quit()
    {
        WinUpTo(world: 1, level: 0);
        for (var i = 0; i < 6; i++)
        {
            game.Run(10);
            game.Click("World1-Level1", "close");
        }
        game.Run(2);
        Assert.That(game.Events, Has.None.Contains("level_end"));
        game.Do("press Escape");
        game.RunUntil(() => game.Shows("Leaving already?"));
    }

    [Test]
    public void A_player_who_turns_to_something_else_during_the_reveal_is_left_alone()
    {
        WinShownLevel();
        game.RunUntil(() => World.IsRevealing);
        game.Click("Tutorial-Level2", "close");
        game.Run(6);
        Assert.That((Intro.IsHidden, Picture()), Is.EqualTo((true, "Finished 3 rope, Unlocked 0")));
    }

    [Test]
    public void Every_world_scrolls_from_bottom_to_top_with_all_its_levels([Values] bool byWheel)
    {
        game.Click("close");
        foreach (var world in Story.worldIDs)
        {
            game.RunUntil(() => World.WorldID == world && !Map.loadingDimmerEffect.veil.Item.IsActive);
            var levels = Story.nodes.Where(node => node.worldID == world).Select(node => node.identifier).ToList();
            Assert.That(World.mapGridNodes.Select(cell => cell.levelID).Reverse(), Is.EqualTo(levels));
            var seen = new HashSet<string>();
            for (var step = 0; step < 4; step++)
            {
                seen.UnionWith(Sight.Buttons.Where(IsBetweenTheBars).Select(button => button.Name));
                Scroll(byWheel, step % 2 == 0 ? 400 : 800);
            }
            game.Draw();
            Assert.That(seen, Is.SupersetOf(levels));
            Assert.That(World.mapGridNodes[^1].Item.IsActive, Is.EqualTo(world == "Tutorial"), "far below the screen");
            if (world != Story.worldIDs[^1]) game.Click("nextWorld");
        }
        Assert.That(game.Shows("nextWorld"), Is.False);
    }

    [Test]
    public void The_sign_is_swiped_to_another_world_and_back_without_leaving_the_map_dark()
    {
        game.Click("close");
        game.Run(0.5);
        game.Do("drag from 800,226 to 300,226");
        game.RunUntil(() => World.WorldID == "World1" && game.Shows("Lemon Shoals"));
        game.Run(1);
        var shown = World;
        game.Click("nextWorld");
        game.RunUntil(() => Map.loadingDimmerEffect.IsDown);
        game.Click("previousWorld");
        game.Run(2);
        Assert.That((World, Map.loadingDimmerEffect.veil.Item.IsActive), Is.EqualTo((shown, false)));
    }

    [Test]
    public void In_Arabic_the_next_world_lies_to_the_left()
    {
        game.Click("close");
        Stage.Current.Layout.IsMirrored = true;
        game.Run(0.5);
        game.Do("drag from 300,226 to 800,226");
        game.RunUntil(() => World.WorldID == "World1");
        var sign = Core.UI.GetWindow<SagaHud>()!;
        Assert.That(sign.nextWorld.Placement.Position.X, Is.LessThan(sign.previousWorld.Placement.Position.X));
    }

    [Test]
    public void A_locked_world_opens_for_its_fee_and_not_for_less()
    {
        game.Click("close", "nextWorld", "unlockWorld");
        game.RunUntil(() => Core.UI.GetWindow<CoinsShopWindow>() is { IsVisible: true });
        game.Do("press Escape");
        game.Click("World1-Level1");
        game.Run(1);
        Assert.That((Intro.IsHidden, World.IsUnlocked, game.Coins), Is.EqualTo((true, false, 500)));

        Core.Store.AddCurrency("Soft", 4600);
        game.Click("unlockWorld", "World1-Level1");
        game.RunUntil(() => game.Shows("Level 8"));
        game.Restart();
        game.RunUntil(() => game.Shows("Lemon Shoals"));
        Assert.That((Story.IsWorldUnlocked("World1"), Story.IsWorldUnlocked("World2"), game.Coins),
            Is.EqualTo((true, false, 100)));
    }

    [Test]
    public void A_worlds_last_boss_opens_the_next_world_and_the_map_goes_there()
    {
        WinUpTo(world: 0, level: 6);
        game.Click("Tutorial-Level7");
        game.RunUntil(() => game.Shows("Boss ahoy!") && game.Shows("Gullible"), seconds: 1);
        game.Click("playButton");
        WinRound();
        Assert.That(GameSave.CheckIsWorldUnlocked("World1"));
        game.RunUntil(() => Intro.IsVisible);
        game.Click("playButton", "acceptButton");
        game.RunUntil(() => game.Shows("finalBossAvatarSceneItem"));
        game.RunUntil(() => game.Shows("Sail on") && !game.Shows("finalBossAvatarSceneItem"));
        game.Draw();
        game.RunUntil(() => game.Shows("Level 8"));
        Assert.That((World.WorldID, NodeOf("World1-Level1").State), Is.EqualTo(("World1", NodeState.Unlocked)));
    }

    [Test]
    public void A_boss_without_a_reward_leaves_nothing_to_open()
    {
        var level = Story.GetStoryPathNode("Tutorial-Level4").level;
        (level.itemReward, level.currencyForLevel) = ("", [30, 50, 70]);
        WinUpTo(world: 0, level: 3);
        game.Click("Tutorial-Level4", "playButton");
        WinRound();
        game.RunUntil(() => Intro.IsVisible);
        game.Click("playButton");
        var (stars, hasFlown) = (0, false);
        game.RunUntil(() => SagaWindow.Current.currentWorld is not null);
        World.StarLanded += () => stars++;
        Core.UI.GetWindow<TopHud>()!.currencyAnimator.eventAnimCoinsProgress += _ => hasFlown = true;
        game.RunUntil(() => game.Shows("Level 5"), seconds: 15);
        Assert.That((NodeOf("Tutorial-Level4").State, stars, hasFlown), Is.EqualTo((NodeState.Finished, 3, false)));
    }

    [Test]
    public void The_last_boss_gives_his_reward_first_and_then_new_game_plus_begins_once()
    {
        WinUpTo(world: 5, level: 11);
        game.Click("World5-Level12", "playButton");
        WinRound();
        game.RunUntil(() => Intro.IsVisible);
        game.Click("playButton");
        game.RunUntil(() => game.Shows("acceptButton"));
        Assert.That((Story.Repetition, World.WorldID), Is.EqualTo((0, "World5")));
        game.Click("acceptButton");
        game.RunUntil(() => game.Shows("New voyage+"), seconds: 15);
        game.Draw();
        Assert.That(game.Shows("New voyage++"), Is.False);
        game.Click("Set sail");
        game.RunUntil(() => World.WorldID == "Tutorial");
        Assert.That((Story.Repetition, Picture()), Is.EqualTo((1, "Unlocked 0, Locked 0")));
        game.Restart();
        game.RunUntil(() => game.Shows("Level 68"));
        Assert.That((Story.Repetition, World.WorldID), Is.EqualTo((1, "Tutorial")));
    }

    [Test]
    public void The_portal_of_the_last_world_offers_new_game_plus_while_there_is_one([Values(0, 2)] int repetition)
    {
        GameSave.SetNewGamePlus(repetition);
        WinUpTo(world: 5, level: 11);
        Story.SetNodeCompleted("World5-Level12", 3);
        Map.RevealNews();
        game.Run(4);
        Assert.That(game.Shows("Sail on"), Is.EqualTo(repetition == 0));
        if (repetition > 0) return;
        game.Click("Sail on", "close", "Sail on", "Set sail");
        game.RunUntil(() => World.WorldID == "Tutorial");
        Assert.That((Story.Repetition, NewGamePlusWindow.IsDue), Is.EqualTo((1, false)));
    }

    [Test]
    public void A_click_on_the_flags_does_what_the_video_button_does()
    {
        game.Click("playButton");
        WinRound();
        game.RunUntil(() => game.Shows("doubleRewardsButton"));
        game.Click("stopTheGull");
        game.RunUntil(() => game.Coins >= 500 + 2 * 150);
    }

    private static WorldNode NodeOf(string levelID) => World.nodes.Single(node => node.nodeID == levelID);

    // The first two levels: each one's state and stars, and whether the rope between them is laid.
    private static string Picture()
    {
        var line = World.Item.GetAll<MapLine>(alsoInactive: true).Single(way => way.targetWorldNodeID[^1] == '2');
        return $"{Of("Tutorial-Level1")}{(line.lockedLine.Item.IsActive ? "" : " rope")}, {Of("Tutorial-Level2")}";

        static string Of(string levelID) =>
            $"{NodeOf(levelID).State} {NodeOf(levelID).stars.classicStars.Count(star => star.Item.IsActive)}";
    }

    private static bool IsBetweenTheBars(SceneItem button) =>
        Sight.CentreOf(button).Y / Screen.Height is > 0.13f and < 0.85f;

    private void Scroll(bool byWheel, int distance)
    {
        if (byWheel)
        {
            var input = Stage.Current.Input;
            input.Post(new InputEvent(InputKind.PointerMoved, new Vector2(10, Screen.Height / 2)));
            input.Post(new InputEvent(InputKind.Scrolled, new Vector2(0, distance / 120)));
        }
        else game.Do($"drag from 30,600 to 30,{600 + distance}");
        game.Run(1);
    }

    private void WinRound()
    {
        game.NextWord();
        game.WinRound();
    }

    private void WinShownLevel()
    {
        game.Click("playButton");
        WinRound();
        game.RunUntil(() => game.Shows("continueButton"));
        game.Click("continueButton");
        game.RunUntil(() => Intro.IsHidden);
    }

    // Leaves the player on the map of the next level, with all before it won and seen.
    private void WinUpTo(int world, int level)
    {
        game.Click("close");
        game.RunUntil(() => Map.IsEnabled);
        Story.SetNextStoryPathNode(world, level);
        Story.GetNextStoryPathNode();
        foreach (var node in Story.nodes) node.Change(data => data.revealedStars = data.stars);
        Map.ShowWorld(Story.currentWorld, forceRefresh: true);
    }
}
