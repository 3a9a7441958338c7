using System.Numerics;
using kTweenData;
using Wordtug.Screens;

namespace Wordtug.Tests.Screens;

public sealed class kTweenTests
{
    private TestGame game = null!;
    private SceneItem item = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestGame.Empty();
        item = new SceneItem("moved");
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    // One second each way.
    [TestCase(kTween.eLoopType.None, Ease.Linear, 0.3, 0.3)]
    [TestCase(kTween.eLoopType.None, Ease.Linear, 2.3, 1)]
    [TestCase(kTween.eLoopType.Forward, Ease.Linear, 2.3, 0.3)]
    [TestCase(kTween.eLoopType.PingPong, Ease.Linear, 1.3, 0.7)]
    [TestCase(kTween.eLoopType.PingPong, Ease.Linear, 2.3, 0.3)]
    [TestCase(kTween.eLoopType.SinglePingPong, Ease.Linear, 1.3, 0.7)]
    [TestCase(kTween.eLoopType.SinglePingPong, Ease.Linear, 2.3, 0)]
    [TestCase(kTween.eLoopType.None, Ease.EaseOutBack, 0.7, 1)]
    [TestCase(kTween.eLoopType.None, Ease.EaseInCubic, 0.5, 0.125)]
    [TestCase(kTween.eLoopType.None, (Ease)41, 0.5, 0)]
    public void Loops_lead_there_and_back_but_never_beyond(
        kTween.eLoopType loop, Ease easing, double seconds, double way)
    {
        kTween.Scale(item.Placement, Vector3.Zero, Vector3.One, 1, loop, easing);
        game.Run(seconds);
        Assert.That(item.Placement.LocalScale.X, Is.EqualTo(way).Within(0.03));
    }

    [Test]
    public void Every_curve_is_the_engines_of_that_name() => Assert.That(
        Enum.GetNames<Ease>().Select(name => name.Replace("Ease", "")), Is.EqualTo(Enum.GetNames<Easing>()));

    [Test]
    public void Pictures_texts_and_shapes_fade_alike()
    {
        Graphic[] targets =
            [item.Add<Image>(), new SceneItem("text").Add<TextGraphic>(), new SceneItem("shape").Add<Plate>()];
        foreach (var target in targets) kTween.AlphaTo(target, 0, 1);
        game.Run(0.25);
        Assert.That(targets.Select(target => target.Color.a), Is.All.EqualTo(0.75).Within(0.03));
        Assert.That(targets.Select(target => $"{new kTweenColor { graphicToColor = target }.componentType}"),
            Is.EqualTo(new[] { "SpriteRenderer", "TextMesh", "Graphic" }));
    }

    [Test]
    public void What_is_bound_to_an_item_ends_with_it_and_calls_back_once()
    {
        var calls = 0;
        var done = kTween.ScaleTo(item.Placement, Vector3.Zero, 0);
        Assert.That((item.Placement.LocalScale, kTween.Stop(done)), Is.EqualTo((Vector3.Zero, false)));
        var moved = kTween.MoveTo(item.Placement, Vector3.One, 1, useLocalPosition: true);
        var turned = kTween.Rotate(item.Placement, Vector3.Zero, new Vector3(0, 0, 90), 0.1f, useLocalRotation: true);
        Assert.That((moved, turned), Is.EqualTo((done + 1, done + 2)));
        kTween.RegisterID(item, moved, _ => calls++);
        kTween.RegisterID(item, turned, _ => calls++);
        game.Run(0.5);
        Assert.That(calls, Is.EqualTo(1));
        Assert.That((kTween.Stop(item), kTween.Stop(item), calls), Is.EqualTo((true, false, 2)));
        var place = item.Placement.LocalPosition;
        game.Run(0.2);
        Assert.That(item.Placement.LocalPosition, Is.EqualTo(place));
    }

    [Test]
    public void A_record_is_used_again_without_garbage_and_without_its_past()
    {
        var (goal, calls) = (new SceneItem("goal"), 0);
        goal.Placement.LocalPosition = new Vector3(9, 0, 0);
        kTween.RegisterID(item, kTween.MoveTo(item.Placement, goal.Placement, 0.1f, true), _ => calls++);
        game.Run(0.2);
        Assert.That(item.Placement.LocalPosition.X, Is.EqualTo(9));

        var before = GC.GetAllocatedBytesForCurrentThread();
        kTween.MoveTo(item.Placement, Vector3.One, 0.1f, useLocalPosition: true);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
        game.Run(0.2);
        Assert.That((item.Placement.LocalPosition, calls), Is.EqualTo((Vector3.One, 1)));
    }

    [Test]
    public void A_lost_target_ends_its_motion()
    {
        var owner = new SceneItem("owner");
        var calls = 0;
        kTween.RegisterID(
            owner, kTween.ScaleTo(item.Placement, Vector3.Zero, 1, kTween.eLoopType.Forward), _ => calls++);
        item.Destroy();
        game.RunFrames(2);
        Assert.That(calls, Is.EqualTo(1));
    }
}
