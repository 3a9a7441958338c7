using System.Numerics;
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tests;

/// <summary>Turning from what the map shows to another window, world or repetition.</summary>
public sealed class MapTurningTests : MapRoad
{
    [SetUp]
    public void CloseIntro()
    {
        game.Click("close");
        game.RunUntil(() => Map.IsEnabled);
    }

    [Test]
    public void Whoever_turns_away_during_the_boss_banner_gets_no_intro(
        [Values("shop", "endless", "nextWorld")] string button)
    {
        Story.SetNextStoryPathNode(worldNumber: 0, levelNumber: 6);
        Story.GetNextStoryPathNode();
        Map.ShowWorld("Tutorial", forceRefresh: true);
        game.Click("Tutorial-Level7");
        game.Run(1.4);
        game.Click(button);
        game.Run(1);
        Assert.That(Core.UI.GetWindow<LevelInfoWindow>()!.IsHidden);
    }

    [Test]
    public void One_world_is_repeated_alone_and_the_way_back_ends_at_the_first()
    {
        Story.SetNextStoryPathNode(worldNumber: 1, levelNumber: 3);
        Map.ShowWorld("World1");
        Map.AddWorldRepetition();
        Assert.That((GameSave.GetWorldRepetition("World1"), Story.Repetition, Story.NextNode!.identifier),
            Is.EqualTo((1, 0, "World1-Level1")));
        for (var press = 0; press < 2; press++)
        {
            Map.PreviousWorldButton();
            game.Run(1);
            Assert.That(Map.currentWorld!.WorldID, Is.EqualTo("Tutorial"));
        }
    }

    [Test]
    public void The_arrow_at_the_foot_of_a_world_leads_back_and_the_first_world_has_none()
    {
        Story.SetNextStoryPathNode(worldNumber: 1, levelNumber: 0);
        Map.ShowWorld("World1");
        game.Click("previousWorldArrow");
        game.Run(1.5);
        Assert.That((Map.currentWorld!.WorldID, game.Shows("previousWorldArrow")), Is.EqualTo(("Tutorial", false)));
    }

    [Test]
    public void A_world_that_is_swiped_to_dims_the_map_and_waits_for_the_finger()
    {
        game.Run(0.5);
        var (input, scale) = (Stage.Current.Input, Screen.Width / 1080f);
        Vector2 OnSign(int x) => new(x * scale, Screen.Height - 226 * scale);
        input.Post(new InputEvent(InputKind.PointerPressed, OnSign(800)));
        for (var x = 800; x >= 100; x -= 50)
        {
            input.Post(new InputEvent(InputKind.PointerMoved, OnSign(x)));
            game.RunFrames(2);
        }
        game.Run(1);
        Assert.That((Map.currentWorld!.WorldID, Map.loadingDimmerEffect.IsDown), Is.EqualTo(("Tutorial", true)));
        input.Post(new InputEvent(InputKind.PointerReleased, OnSign(100)));
        game.Run(0.6);
        Assert.That((Map.currentWorld!.WorldID, Map.loadingDimmerEffect.IsDown), Is.EqualTo(("World1", false)));
    }

    [Test]
    public void A_press_on_a_sign_beside_the_chosen_one_dims_the_map_and_its_end_brings_the_world_back()
    {
        var beside = Core.UI.GetWindow<SagaHud>()!.Item.GetAll<MapPanel>().First(sign => sign.world == "World1");
        var sea = new Vector2(10, Screen.Height / 2);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerPressed, sea));
        game.RunFrames(1);
        beside.RefreshElement();
        beside.Item.GetAll<SignPress>().Single().OnPointerDown(new PointerEvent());
        game.Run(1);
        Assert.That((Map.loadingDimmerEffect.IsDown, beside.backCircleBkg.Color),
            Is.EqualTo((true, beside.inactiveTint)));
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, sea));
        game.Run(1);
        Assert.That((Map.loadingDimmerEffect.IsDown, Map.currentWorld!.WorldID), Is.EqualTo((false, "Tutorial")));
    }

    [Test]
    public void The_map_glides_by_a_height_as_far_as_its_foot()
    {
        Map.ShowWorld("World1");
        foreach (var (by, place) in ((float, float)[])[(300, -300), (200, -500), (-900, 0)])
        {
            Map.ScrollByHeight(by, seconds: 0.2f);
            game.Run(0.3);
            Assert.That(Map.contentTransform.AnchoredPosition.Y, Is.EqualTo(place).Within(1));
        }
    }

    [Test]
    public void A_friends_picture_stays_hidden()
    {
        var node = Map.currentWorld!.nodes[^1];
        node.SetPicture(AvatarsManager.UserAvatar);
        Assert.That((node.friendImage.Picture, node.friendImage.IsWorking),
            Is.EqualTo((AvatarsManager.UserAvatar, false)));
    }

    [Test]
    public void A_boss_stirs_and_its_reward_shakes_once_the_rope_has_reached_it()
    {
        var boss = Map.currentWorld!.nodes.Single(node => node.nodeID == "Tutorial-Level4").boss;
        (bool, bool) Stirs() => (boss.smallBoss.IsOn, boss.bossReward.Item.Get<RewardAnimator>()!.IsOn);
        Story.SetNextStoryPathNode(worldNumber: 0, levelNumber: 3);
        Map.RevealNews();
        game.Run(0.9);
        Assert.That((WorldNode.isAnyNodeCompleting, Stirs()), Is.EqualTo((true, (false, false))));
        game.Run(2.2);
        Assert.That((WorldNode.isAnyNodeCompleting, Stirs()), Is.EqualTo((false, (true, true))));
    }

    [Test]
    public void The_sign_follows_a_world_that_comes_while_the_mouse_button_is_down()
    {
        var sea = new Vector2(10, Screen.Height / 2);
        Map.NextWorldButton();
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerPressed, sea));
        game.Run(1);
        Stage.Current.Input.Post(new InputEvent(InputKind.PointerReleased, sea));
        game.Run(1.5);
        Assert.That((Map.currentWorld!.WorldID, Core.UI.GetWindow<SagaHud>()!.mapPanelSelectorFrame.selectedEntryIndex),
            Is.EqualTo(("World1", 1)));
    }

    [Test]
    public void A_hasty_tab_closes_the_offer_of_a_locked_mode([Values("shop", "inventory")] string tab)
    {
        game.Click("endless");
        game.RunUntil(() => game.Shows("buy"));
        game.Click(tab);
        game.Run(1);
        Assert.That(Core.UI.GetWindow<UnlockModeWindow>()!.IsHidden);
        Assert.That(game.Shows(tab == "shop" ? "ShopWindow" : "InventoryHud"));
    }

    [Test]
    public void Stars_that_land_count_towards_the_gate()
    {
        Story.SetNextStoryPathNode(worldNumber: 0, levelNumber: 7);
        Map.ShowWorld("World1");
        Map.starsCounter.Item.IsActive = true;
        Map.starsCounter.UpdateCounter("World1");
        Story.SetNodeCompleted("World1-Level1", stars: 2);
        Map.RevealNews();
        game.Run(3);
        Assert.That(Map.starsCounter.starsCounterLabel.Text, Is.EqualTo("2"));
    }

    [Test]
    public void A_tab_beside_the_map_leaves_the_colours_of_its_world_behind()
    {
        UnlockModeModule.Instance.IsEndlessBribed = true;
        Map.ShowWorld("World2");
        game.Click("endless");
        game.Run(1);
        Assert.That(ColorsManager.GameColors.id, Is.EqualTo("Tutorial"));
        game.Click("playSaga");
        game.Run(1);
        Assert.That(ColorsManager.GameColors.id, Is.EqualTo("World2"));
    }
}
