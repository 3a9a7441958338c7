using System.Numerics;
using Trelvane.Effects;
using Trelvane.Effects.Internal;

namespace Wordtug.Tests.Framework.UI;

public sealed class EffectTests
{
    private TestGame game = null!;
    private SceneItem item = null!;
    private CanvasGroup group = null!;

    [SetUp]
    public void SetUp()
    {
        game = TestWindows.Start();
        item = new SceneItem("item");
        group = item.Add<CanvasGroup>();
    }

    [TearDown]
    public void TearDown() => game.Dispose();

    [Test]
    public void A_run_can_turn_round_and_ends_where_it_began()
    {
        var (effect, ends) = Fade(new BehaviourData());
        effect.Play();
        game.Run(0.3);
        Assert.That(group.Alpha, Is.EqualTo(0.3f).Within(0.03f));
        effect.PlayReverse();
        game.Run(0.2);
        Assert.That(group.Alpha, Is.EqualTo(0.1f).Within(0.03f));
        game.Run(0.2);
        Assert.That((group.Alpha, effect.IsPlaying), Is.EqualTo((0f, false)));
        Assert.That(ends, Is.EqualTo(["back"]));
    }

    [Test]
    public void Segments_follow_one_another_and_loops_repeat_them()
    {
        var (effect, ends) = Fade(
            new BehaviourData { lifetimeEnd = 0.5f },
            new BehaviourData { behaviour = BehaviourType.PlayReverse, lifetimeStart = 0.5f },
            new BehaviourData { behaviour = BehaviourType.Loop, loopCount = 3 });
        for (var round = 0; round < 2; round++)   // a second run repeats as often as the first
        {
            effect.Play();
            game.Run(0.5);
            Assert.That(group.Alpha, Is.EqualTo(1).Within(0.07f));
            game.Run(2.3);
            Assert.That((effect.IsPlaying, ends.Count), Is.EqualTo((true, round)));
            game.Run(0.4);
            Assert.That((effect.IsPlaying, ends.Count), Is.EqualTo((false, round + 1)));
        }
        Assert.That(group.Alpha, Is.Zero);
    }

    [Test]
    public void It_rests_while_its_item_is_switched_off()
    {
        var (effect, ends) = Fade(new BehaviourData());
        effect.Play();
        game.Run(0.3);
        item.IsActive = false;
        game.Run(5);
        item.IsActive = true;
        game.Run(0.3);
        Assert.That(group.Alpha, Is.EqualTo(0.6f).Within(0.05f));
        game.Run(0.5);
        Assert.That(ends, Is.EqualTo(["end"]));
    }

    [Test]
    public void An_effect_without_length_shows_its_end()
    {
        var (effect, ends) = Fade(new BehaviourData());
        effect.durationTime = 0;
        GameTime.Scale = 0;
        effect.Data.ignoreTimeScale = false;
        effect.Play();
        game.RunFrames(2);
        Assert.That((group.Alpha, ends.Count), Is.EqualTo((1f, 1)));
    }

    [Test]
    public void Several_effectors_move_an_item_around_the_place_that_the_game_gives_it()
    {
        var effect = Make([new BehaviourData()],
            new SlideEffectorData { offset = new(10, 0) }, new SlideEffectorData { offset = new(0, 20) });
        effect.Skip();
        Assert.That(item.Placement.AnchoredPosition, Is.EqualTo(new Vector2(10, 20)));
        item.Placement.AnchoredPosition = new(100, 100);
        effect.Skip();
        Assert.That(item.Placement.AnchoredPosition, Is.EqualTo(new Vector2(110, 120)));
    }

    [Test]
    public void An_item_that_moves_to_another_parent_in_the_middle_of_an_effect_still_ends_where_it_was()
    {
        var effect = Make([new BehaviourData()],
            new SlideEffectorData { offset = new(10, 0) },
            new ScaleEffectorData { unifiedFrom = 1, unifiedTo = 2, useRelativeScale = true });
        effect.Skip();
        var parent = new SceneItem("parent");
        parent.Placement.AnchoredPosition = new(100, 0);
        item.Get<TransformationsController>()!.Reparent(parent);
        Assert.That((item.Placement.Position.X, item.Placement.WorldScale.X), Is.EqualTo((10f, 2f)));
        effect.ResetEffect();
        Assert.That((item.Placement.Position.X, item.Placement.WorldScale.X), Is.EqualTo((0f, 1f)));
    }

    [Test]
    public void Effects_that_share_a_timeline_can_go_different_ways()
    {
        var effect = Make([new BehaviourData()], new SlideEffectorData { offset = new(10, 0) });
        var other = new SceneItem("other").Add<Effect>();
        other.data = effect.data;
        var slide = other.GetEffector<SlideEffector>()!;
        slide.Data.offset = new(0, 20);
        slide.Recalculate();
        effect.Skip();
        other.Skip();
        Assert.That(item.Placement.AnchoredPosition, Is.EqualTo(new Vector2(10, 0)));
        Assert.That(other.Placement.AnchoredPosition, Is.EqualTo(new Vector2(0, 20)));
    }

    [Test]
    public void A_copied_timeline_changes_alone()
    {
        var shared = new EffectData { durationTime = 3, effectorData = [new AlphaEffectorData()], behaviour = [new()] };
        var copy = shared.Copy();
        ((AlphaEffectorData)copy.effectorData[0]).endAlpha = 0.5f;
        copy.behaviour[0].lifetimeEnd = 0.5f;
        copy.mainEffectCurve.keys.Clear();
        Assert.That(((AlphaEffectorData)shared.effectorData[0]).endAlpha, Is.EqualTo(1));
        Assert.That((copy.durationTime, shared.behaviour[0].lifetimeEnd, shared.mainEffectCurve.keys.Count),
            Is.EqualTo((3f, 1f, 2)));
    }

    [TestCase(SlideDirection.Top, 0, 1010)]
    [TestCase(SlideDirection.Left, -640, 0)]
    public void A_slide_from_off_the_screen_starts_just_outside(SlideDirection direction, float x, float y)
    {
        var canvas = new SceneItem("canvas").Add<Canvas>();
        canvas.Item.Placement.Size = new(1080, 1920);
        item.SetParent(canvas.Item);
        item.Placement.Size = new(200, 100);
        var effect = Make([new BehaviourData()], new SlideEffectorData { direction = direction, offScreen = true });
        effect.ResetEffect();
        Assert.That(Vector2.Distance(item.Placement.AnchoredPosition, new(x, y)), Is.LessThan(0.01f));
    }

    [TestCase(BehaviourType.Play)]
    [TestCase(BehaviourType.PlayReverse)]
    public void Particles_burst_once_when_their_span_begins(BehaviourType direction)
    {
        var particles = item.Add<Particles>();
        particles.Stop();
        (particles.playsAtOnce, particles.burst, particles.minLife, particles.maxLife) = (false, 3, 9, 9);
        var effect = Make([new BehaviourData { behaviour = direction }],
            new PlayParticleEffectorData { particles = particles, spanStart = 0.5f });
        effect.Play();
        game.Run(0.4);
        Assert.That(particles.Count, Is.Zero);
        game.Run(1);
        Assert.That(particles.Count, Is.EqualTo(3));
    }

    [Test]
    public void A_rotation_counts_full_turns()
    {
        Make([new BehaviourData()], new RotateEffectorData { targetRotation = new(0, 0, 360) }).SetProgress(0.25f);
        var right = Vector3.Transform(Vector3.UnitX, item.Placement.LocalRotation);
        Assert.That(Vector3.Distance(right, Vector3.UnitY), Is.LessThan(0.01f));
    }

    [Test]
    public void A_shake_swings_to_both_sides_and_comes_to_rest()
    {
        var effect = Make([new BehaviourData()], new ShakeEffectorData { positionAmplitude = new(100, 0) });
        List<float> places = [];
        effect.Play();
        game.RunUntil(() =>
        {
            places.Add(item.Placement.AnchoredPosition.X);
            return !effect.IsPlaying;
        });
        Assert.That(places.Min(), Is.InRange(-100, -15));
        Assert.That(places.Max(), Is.InRange(15, 100));
        Assert.That(places[^1], Is.Zero);
    }

    private (Effect Effect, List<string> Ends) Fade(params BehaviourData[] behaviour)
    {
        var effect = Make(behaviour, new AlphaEffectorData());
        var ends = new List<string>();
        effect.PlayFinished += () => ends.Add("end");
        effect.PlayReverseFinished += () => ends.Add("back");
        return (effect, ends);
    }

    private Effect Make(BehaviourData[] behaviour, params EffectorData[] effectors)
    {
        var effect = item.Add<Effect>();
        effect.data = new EffectData
        {
            mainEffectCurve = new Curve(new CurveKey(0, 0, 1, 1), new CurveKey(1, 1, 1, 1)),
            effectorData = [.. effectors],
            behaviour = [.. behaviour],
        };
        return effect;
    }
}
