using System.Numerics;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class MotionTests
{
    private TestGame game = null!;
    private SceneItem item = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Empty();
        item = new SceneItem("mover");
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_path_is_walked_by_its_length_however_its_points_are_spread()
    {
        var path = PathThrough(new(0, 0, 0), new(20, 0, 0), new(100, 0, 0));
        Assert.That(path.length, Is.EqualTo(100).Within(0.1));
        Assert.That(path.PointOnPath(0.5f).X, Is.EqualTo(20).Within(0.01));
        Assert.That(path.PointOnNormalizedPath(0.5f).X, Is.EqualTo(50).Within(0.5));
        Assert.That((path.NormalOnNormalizedPath(0.3f), path.centerPoint.X), Is.EqualTo((Vector3.UnitX, 40)));
        Assert.That(PathThrough(Vector3.One).length, Is.EqualTo(10).Within(0.01));
    }

    [TestCase(50, false, 3, 100, false)]
    [TestCase(50, true, 2.5, 25, true)]
    [TestCase(-50, true, 0.5, 75, true)]
    public void A_follower_ends_or_wraps(float speed, bool loop, double seconds, float x, bool goesOn)
    {
        var follower = item.Add<FollowMotionPath>();
        (follower.motionPath, follower.speed, follower.loop) = (PathThrough(new(0, 0, 0), new(100, 0, 0)), speed, loop);
        game.Run(seconds);
        Assert.That(item.Placement.Position.X, Is.EqualTo(x).Within(1.01));   // one fixed step
        Assert.That(follower.IsOn, Is.EqualTo(goesOn));
    }

    [Test]
    public void Spinners_turn_by_the_frame_or_by_time()
    {
        item.Add<Rotator>();
        var twirl = new SceneItem("twirl").Add<TwirlRotator>();
        twirl.rotateFactor = 2;
        game.RunFrames(6);
        Assert.That((item.Placement.LocalAngles.Z, twirl.Placement.LocalAngles.Z), Is.EqualTo((60, 30)).Within(0.1));
    }

    [Test]
    public void Lava_slides_down_and_begins_again()
    {
        item.Add<LavaSlider>().speed = 100;
        game.RunFrames(10);
        Assert.That(item.Placement.AnchoredPosition.Y, Is.EqualTo(7596));
    }

    [Test]
    public void Dust_flies_to_its_waypoints_and_rests_without_any([Values(0, 5)] int count)
    {
        item.IsActive = false;
        var dust = item.Add<FlyingDust>();
        (dust.numberOfWaypoints, dust.flyingDuration, item.IsActive) = (count, 400, true);
        foreach (var point in dust.waypoints)
            game.RunUntil(() => Vector2.Distance(item.Placement.AnchoredPosition, point) < 2);
        game.RunFrames(2);
        Assert.That(dust.waypoints.Distinct().Count(), Is.EqualTo(Math.Max(0, count - 1)));
    }

    [Test]
    public void A_strip_of_worlds_loses_the_dimmers_below_its_world()
    {
        var strip = item.Add<StoryModeScrollerAnimator>();
        (strip.content, strip.contentPositions) = (item.Placement, [0, -100, -200, -300]);
        strip.dimmers = [.. strip.contentPositions.Select(_ => new SceneItem("dimmer"))];
        strip.SetStartWorld(2);
        Assert.That(strip.dimmers.Count(dimmer => dimmer.IsActive), Is.EqualTo(2));
        strip.UnlockWorld(3);
        game.Run(2.1);
        Assert.That((item.Placement.LocalPosition.Y, strip.dimmers[2].IsActive), Is.EqualTo((-300, false)));
    }

    // A screen is ten world units high, so 192 on it are one.
    [TestCase(192, 0.01f, 1, 1)]
    [TestCase(192, 10, 1.5f, 2)]
    [TestCase(960, 10, 3, 3)]
    public void A_dragged_map_flies_on_when_flung_and_snaps_back_into_its_area(
        int drag, float flingSeconds, float least, float most)
    {
        var surface = new SceneItem("canvas").Add<Canvas>().Item;
        var map = new SceneItem("area", surface).Add<ScrollMap2D>();
        (map.camera, map.content) = (new SceneItem("camera").Add<Camera>(), item.Placement);
        map.mapProperties = new() { freezeX = true, rect = new Box(new(-3), new(6)) };
        map.elasticDragParams = new() { maxDragDuration = flingSeconds, margin = 1 };
        game.Do($"drag from 500,1500 to 700,{1500 - drag}");
        game.Run(2);
        Assert.That(item.Placement.LocalPosition.X, Is.Zero);
        Assert.That(item.Placement.LocalPosition.Y, Is.InRange(least - 0.01, most + 0.01));
    }

    [Test]
    public void A_map_that_lies_beside_its_area_snaps_back_too()
    {
        var map = new SceneItem("area").Add<ScrollMap2D>();
        (map.content, item.Placement.LocalPosition) = (item.Placement, new Vector3(4, 0, 0));
        map.mapProperties = new() { rect = new Box(new(-3), new(6)) };
        map.StartRoutine(map.ElasticSnap());
        game.Run(0.5);
        Assert.That(item.Placement.LocalPosition.X, Is.EqualTo(3));
    }

    [Test]
    public void A_slider_tints_all_its_graphics_that_catch_touches()
    {
        Image[] images = [.. Enumerable.Range(0, 3).Select(_ => new SceneItem("part", item).Add<Image>())];
        images[0].catchesTouches = images[1].catchesTouches = true;
        item.IsActive = false;
        var slider = item.Add<MultiImageSlider>();
        (slider.targetGraphic, item.IsActive, slider.Interactable) = (images[0], true, false);
        game.Run(0.2);
        Assert.That(images.Select(image => image.Color.a), Is.EqualTo((float[])[0.5f, 0.5f, 1]));
    }

    private static MotionPath PathThrough(params Vector3[] points)
    {
        var path = new SceneItem("path").Add<MotionPath>();
        path.controlPoints = [.. points];
        path.Init();
        return path;
    }
}
