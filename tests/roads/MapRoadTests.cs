using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;
using Wordtug.Services.Outside;
using static Wordtug.Screens.WorldNode;

namespace Wordtug.Tests;

/// <summary>The map between the levels: what it reveals, and where it leads.</summary>
public sealed class MapRoadTests : MapRoad
{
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
        Assert.That(NodeOf("Tutorial-Level2").effectParent.IsActive, "the ripples around the next buoy");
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
    public void After_a_replay_in_an_old_world_the_map_stays_there_until_the_next_run()
    {
        WinUpTo(world: 1, level: 2);
        Story.GetStoryPathNode("Tutorial-Level2").Change(data => (data.stars, data.isFinished) = (2, false));
        Map.ShowWorld("Tutorial");
        Map.SetHeightActiveNode(0);
        game.Click("Tutorial-Level2");
        game.RunUntil(() => Intro.IsVisible);
        WinShownLevel();
        game.Run(8);
        Assert.That((World.WorldID, Intro.IsHidden), Is.EqualTo(("Tutorial", true)));
        game.Restart();
        game.RunUntil(() => game.Shows("Level 10"), seconds: 4);
        Assert.That(World.WorldID, Is.EqualTo("World1"));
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
    public void The_flags_can_be_tried_again_after_a_failed_video_and_pay_even_if_the_game_ends_in_the_next()
    {
        game.Click("playButton");
        WinRound();
        game.RunUntil(() => game.Shows("doubleRewardsButton"));
        game.Adverts = AdvertOutcome.Fail;
        game.Click("stopTheGull", "OK");
        game.Adverts = AdvertOutcome.Manual;
        game.Click("stopTheGull");
        game.RunUntilSaved(() => game.RunUntil(() => game.Shows("Your reward is ready")));
        game.Crash();
        game.RunUntil(() => game.Coins >= 500 + 2 * 150);
    }
}
