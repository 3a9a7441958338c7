/*
 * Checks tweens and sequences by running them on a real stage and reading the item's placement at
 * chosen moments. Begin gives each test a new stage and an item at the origin; MoveTo makes a
 * linear motion along X, so that the expected place follows directly from the time; Run then steps
 * the current stage. Where the length of a frame matters, tests call Stage.Frame themselves.
 */
using System.Collections;
using System.Numerics;

namespace Wordtug.Tests;

public sealed class TweenTests
{
    private SceneItem item = null!;

    [SetUp]
    public void Begin()
    {
        Stage.Begin();
        item = new SceneItem("Boat");
    }

    private float X => item.Placement.AnchoredPosition.X;

    private static void Run(float seconds)
    {
        // Rounded, because a product of floats such as 0.6 x 10 need not be a whole number, and a
        // frame too many would shift the results.
        for (var frame = 0; frame < MathF.Round(seconds * 10); frame++)
            Stage.Current.Frame(0.1);
    }

    private Tween MoveTo(float x, float seconds) =>
        item.Placement.MoveAnchoredTo(new Vector2(x, 0), seconds).Ease(Easing.Linear);

    [Test]
    public void A_motion_starts_where_its_target_is_when_its_delay_is_over_and_calls_back_once()
    {
        var calls = 0;
        MoveTo(100, 1).After(0.5f).Then(() => calls++);
        Run(0.4f);
        // Moved while the delay still runs. The motion takes its start from here, so halfway
        // through it stands at 50 + 25 = 75, not at 50.
        item.Placement.AnchoredPosition = new Vector2(50, 0);
        Run(0.6f);
        Assert.That(X, Is.EqualTo(75).Within(0.01f));
        Run(1);
        Assert.That((X, calls), Is.EqualTo((100f, 1)));
    }

    /// <summary>
    /// At 2.3 seconds the third round is 0.3 done, which is 30 either way. At 1.3 seconds the
    /// second round goes back from 100, which leaves 70.
    /// </summary>
    [TestCase(false, 2.3f, 30)]
    [TestCase(true, 1.3f, 70)]
    [TestCase(true, 2.3f, 30)]
    public void Endless_rounds_start_anew_or_go_back(bool backAndForth, float seconds, float expected)
    {
        MoveTo(100, 1).Loop(backAndForth: backAndForth);
        Run(seconds);
        Assert.That(X, Is.EqualTo(expected).Within(0.01f));
    }

    [Test]
    public void Real_time_goes_on_while_game_time_stands()
    {
        GameTime.Scale = 0;
        MoveTo(100, 1);
        var scale = item.Placement.ScaleTo(3, 1).Ease(Easing.Linear).InRealTime();
        Run(0.5f);
        // The scale has gone half the way from 1 to 3, while X has not moved.
        Assert.That((X, item.Placement.LocalScale.X), Is.EqualTo((0f, 2f)));
        Assert.That(scale.IsRunning);
    }

    [Test]
    public void A_slow_frame_swallows_no_part_of_a_way_without_leaps()
    {
        MoveTo(100, 1).WithoutLeaps();
        Stage.Current.Frame(0.01);
        var before = X;
        Stage.Current.Frame(0.3);
        // The slow frame lasts 0.3 seconds but moves the item by 5 of 100, as if 0.05 seconds had
        // passed.
        Assert.That(X - before, Is.EqualTo(5).Within(0.01f));
    }

    /// <summary>
    /// Stopping halfway leaves the item at 50 without a callback; completing puts it at the end and
    /// calls back once.
    /// </summary>
    [TestCase(false, 50f, 0)]
    [TestCase(true, 100f, 1)]
    public void Motions_are_stopped_through_their_target(bool complete, float expected, int expectedCalls)
    {
        var calls = 0;
        MoveTo(100, 1).Then(() => calls++);
        Run(0.5f);
        item.StopTweens(complete);
        // Time goes on after the stop, to show that nothing moves or calls back later.
        Run(1);
        Assert.That(X, Is.EqualTo(expected).Within(0.01f));
        Assert.That(calls, Is.EqualTo(expectedCalls));
    }

    [Test]
    public void A_motion_ends_silently_with_its_target_and_frees_who_waits_for_it()
    {
        var called = false;
        var waited = false;
        var tween = MoveTo(100, 1).Then(() => called = true);
        Stage.Current.Routines.Start(WaitForIt());
        Run(0.2f);
        // The motion's own callback stays out, but the routine that yielded the tween must go on,
        // or it would wait forever.
        item.Destroy();
        Run(0.3f);
        Assert.That((called, waited, tween.IsRunning), Is.EqualTo((false, true, false)));

        IEnumerator WaitForIt()
        {
            yield return tween;
            waited = true;
        }
    }

    [Test]
    public void A_failing_callback_is_logged_and_the_others_go_on()
    {
        var errors = 0;
        void Count(LogLine line) => errors += line.Kind == LogKind.Exception ? 1 : 0;
        EngineLog.Written += Count;
        // One error comes from this setter and one from the end callback below. The scaling made
        // last must still reach its end.
        Motion.Number(0, 1, 0.1f, _ => throw new InvalidOperationException("broken value"));
        MoveTo(10, 0.1f).Then(() => throw new InvalidOperationException("broken end"));
        item.Placement.ScaleTo(2, 0.1f);
        Run(0.5f);
        // Taken off before the assertion, which may throw: the event is static and would keep the
        // handler after the test.
        EngineLog.Written -= Count;
        Assert.That((X, item.Placement.LocalScale.X, errors), Is.EqualTo((10f, 2f, 2)));
    }

    [Test]
    public void A_sequence_keeps_its_order_and_repeats_it()
    {
        List<string> calls = [];
        // One round takes 2.5 seconds: the move and the joined scaling start at 0, "there" comes
        // at 1, the delay lasts until 1.5 and the way back until 2.5. Insert counts from the start
        // of the round, so "early" comes first although it is added last.
        var sequence = new Sequence()
            .Append(MoveTo(100, 1))
            .Join(item.Placement.ScaleTo(2, 0.5f).Then(() => calls.Add("scaled")))
            .Call(() => calls.Add("there"))
            .Delay(0.5)
            .Append(MoveTo(0, 1))
            .Insert(0.2, () => calls.Add("early"));
        sequence.Loop(2).Then(() => calls.Add("end"));
        Run(1.2f);
        Assert.That(X, Is.EqualTo(100));
        Run(0.8f);
        // Two seconds in, the way back is half done. It starts from 100, although its tween was
        // made while the item stood at 0.
        Assert.That(X, Is.EqualTo(50).Within(0.01f));
        Run(4);
        // The callback set after Loop belongs to the whole sequence, so "end" comes once, after
        // both rounds.
        Assert.That(calls, Is.EqualTo(new[] { "early", "scaled", "there", "early", "scaled", "there", "end" }));
        Assert.That(X, Is.Zero);
    }

    [Test]
    public void A_long_frame_leaves_out_nothing_of_a_sequence()
    {
        var rounds = 0;
        new Sequence().Append(MoveTo(5, 0.02f)).Call(() => rounds++).Loop(10).InRealTime();
        Stage.Current.Frame(0);
        // Ten rounds of 0.02 seconds fit into this one frame, and each must still make its call.
        Stage.Current.Frame(3);
        Assert.That((rounds, X), Is.EqualTo((10, 5f)));
    }

    [Test]
    public void Punch_shake_and_jump_end_where_they_should()
    {
        var placement = item.Placement;
        var furthest = 0f;
        placement.Punch(new Vector3(0, -40, 0), 0.5f, vibrato: 8, elasticity: 0.5f);
        placement.PunchScale(new Vector3(0.2f), 0.5f);
        placement.PunchTurn(new Vector3(0, 0, 30), 0.5f);
        // Sixty frames of 0.01 seconds outlast the half second of the punches, so they must have
        // put everything back.
        for (var i = 0; i < 60; i++)
        {
            Stage.Current.Frame(0.01);
            furthest = Math.Min(furthest, placement.AnchoredPosition.Y);
        }
        Assert.That(furthest, Is.EqualTo(-40).Within(1));
        Assert.That(placement.AnchoredPosition, Is.EqualTo(Vector2.Zero));
        Assert.That(placement.LocalScale, Is.EqualTo(Vector3.One));
        Assert.That(placement.LocalAngles.Length(), Is.Zero.Within(0.01f));

        placement.JumpTo(new Vector2(80, 0), height: 30, jumps: 2, seconds: 0.8f);
        Run(0.2f);
        // Two jumps in 0.8 seconds take 0.4 each. At 0.2 the first is at its top of 30, a quarter
        // of the way to 80.
        Assert.That(placement.AnchoredPosition, Is.EqualTo(new Vector2(20, 30)).Using<Vector2>(IsNear));
        Run(1);
        Assert.That(placement.AnchoredPosition, Is.EqualTo(new Vector2(80, 0)));
    }

    private static bool IsNear(Vector2 left, Vector2 right) => Vector2.Distance(left, right) < 0.01f;

    [Test]
    public void A_path_is_walked_at_an_even_speed()
    {
        item.Placement.MoveAlong([new(10, 0, 0), new(10, 30, 0)], 4, isStraight: true).Ease(Easing.Linear);
        Run(2);
        // The way from the origin is 10 + 30 = 40 long and takes 4 seconds. After 2 seconds 20 are
        // walked: 10 across and 10 up. With equal time for each part, Y would still be 0.
        Assert.That(item.Placement.Position.Y, Is.EqualTo(10).Within(0.01f));
    }

    [Test]
    public void Running_motions_allocate_nothing()
    {
        MoveTo(100, 100);
        item.Placement.TurnBy(new Vector3(0, 0, 3600), 100);
        item.Placement.Shake(new Vector3(2), 100);
        new Sequence().Append(item.Placement.ScaleTo(2, 50)).Delay(50);
        // What the motions allocate to get started falls into this second, before the count
        // begins. They all last 100 seconds, so none ends while it is taken.
        Run(1);
        var before = GC.GetAllocatedBytesForCurrentThread();
        Run(5);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }
}
