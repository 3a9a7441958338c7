using System.Numerics;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;
using static Wordtug.Screens.WorldNode;

namespace Wordtug.Tests;

/// <summary>From world to world: scrolling, the sign, fees, last bosses and new game plus.</summary>
public sealed class WorldsRoadTests : MapRoad
{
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
        Assert.That((game.Shows("New voyage++"), game.Shows("minionsBarriers")), Is.EqualTo((false, false)));
        game.Click("Set sail");
        game.RunUntil(() => World.WorldID == "Tutorial");
        Assert.That((Story.Repetition, Picture()), Is.EqualTo((1, "Unlocked 0, Locked 0")));
        game.Restart();
        game.RunUntil(() => game.Shows("Level 68"));
        Assert.That((Story.Repetition, World.WorldID), Is.EqualTo((1, "Tutorial")));
    }

    [Test]
    public void The_last_voyage_ends_with_a_farewell_and_the_last_level()
    {
        GameSave.SetNewGamePlus(2);
        GameSave.announcedRepetition = 2;
        WinUpTo(world: 5, level: 11);
        GameSave.levelsCompleted = [.. Enumerable.Range(1, 200).Select(level => $"{level}")];
        game.Click("World5-Level12", "playButton");
        WinRound();
        game.RunUntil(() => Intro.IsVisible);
        game.Click("playButton", "acceptButton");
        game.RunUntil(() => game.Shows("The sea is yours!"), seconds: 15);
        game.Draw();
        Assert.That((game.Shows("minionsBarriers"), game.Shows("Set sail"), TopHud.Rank),
            Is.EqualTo((false, false, 201)));
        game.Click("close");
        GameSave.lastSagaLevelID = "World2-Level1";
        game.Restart();
        game.RunUntil(() => game.Shows("World2-Level1"));
        game.Run(3);
        Assert.That((game.Shows("The sea is yours!"), Intro.IsVisible, World.WorldID),
            Is.EqualTo((false, false, "World2")), "nothing is left to lead to");
    }

    [Test]
    public void The_last_boss_leads_back_to_the_levels_that_were_skipped()
    {
        WinUpTo(world: 5, level: 11);
        Story.ResetNode("World3-Level5");
        game.Click("World5-Level12", "playButton");
        WinRound();
        game.RunUntil(() => Intro.IsVisible);
        game.Click("playButton", "acceptButton");
        game.RunUntil(() => game.Shows("Level 36"), seconds: 15);
        Assert.That((World.WorldID, Story.Repetition), Is.EqualTo(("World3", 0)));
    }

    [TestCase(0, "", true)]
    [TestCase(0, "World3-Level5", false)]
    [TestCase(2, "", false)]
    public void The_portal_of_the_last_world_offers_new_game_plus_when_all_is_won_and_there_is_one(
        int repetition, string levelLeft, bool isOffered)
    {
        GameSave.SetNewGamePlus(repetition);
        WinUpTo(world: 5, level: 11);
        if (levelLeft != "") Story.ResetNode(levelLeft);
        Story.SetNodeCompleted("World5-Level12", 3);
        Map.RevealNews();
        game.Run(4);
        Assert.That(game.Shows("Sail on"), Is.EqualTo(isOffered));
        if (!isOffered) return;
        game.Click("Sail on", "close", "Sail on", "Set sail");
        game.RunUntil(() => World.WorldID == "Tutorial");
        Assert.That((Story.Repetition, NewGamePlusWindow.IsDue), Is.EqualTo((1, false)));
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
}
