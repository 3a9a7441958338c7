/*
 * Checks when routines take their steps, what their waits measure and how they end. Each test
 * starts enumerators on a fresh stage, moves time on with frames of 0.1 seconds and then looks at
 * IsDone or at the lines the steps left in the shared list. Once wraps a single wait, so that its
 * routine is done just when the wait is over.
 */
using System.Collections;

namespace Wordtug.Tests.Engine;

public sealed class RoutinesTests
{
    private readonly List<string> seen = [];
    private Stage stage = null!;

    [SetUp]
    public void SetUp()
    {
        stage = Stage.Begin();
        // NUnit by default runs a fixture's tests on one instance, so lines from the test before
        // would still be here.
        seen.Clear();
    }

    [Test]
    public void The_first_step_runs_in_the_call_and_the_next_one_a_frame_later()
    {
        stage.Frame(0.1);
        stage.Routines.Start(Steps());
        Assert.That(seen, Is.EqualTo(["first"]));
        stage.Frame(0.1);
        Assert.That(seen, Is.EqualTo(["first", "second"]));

        IEnumerator Steps()
        {
            seen.Add("first");
            yield return null;
            seen.Add("second");
            yield return null;
            seen.Add("third");
        }
    }

    /// <summary>
    /// A wait ends in the first frame that reaches its time: 0.25 seconds need three frames of 0.1.
    /// A wait of zero still costs one frame.
    /// </summary>
    [TestCase(0f, 1)]
    [TestCase(0.25f, 3)]
    [TestCase(0.3f, 3)]
    public void A_wait_of_game_seconds_ends_in_frame(float seconds, int expected)
    {
        stage.Frame(0.1);
        var routine = stage.Routines.Start(Once(Wait.Seconds(seconds)));
        var frames = 0;
        // The limit of ten frames makes a wait that never ends fail the test instead of hanging
        // it.
        while (!routine.IsDone && frames < 10)
        {
            stage.Frame(0.1);
            frames++;
        }
        Assert.That(frames, Is.EqualTo(expected));
    }

    [Test]
    public void Game_waits_stop_with_game_time_and_real_waits_go_on()
    {
        var game = stage.Routines.Start(Once(Wait.Seconds(0.2f)));
        var real = stage.Routines.Start(Once(Wait.RealSeconds(0.2f)));
        // The suspension covers the loop alone. Its 0.5 seconds are enough for the real wait, and
        // the game wait gets its 0.2 seconds from the three frames after it.
        using (GameTime.Suspend())
            for (var i = 0; i < 5; i++) stage.Frame(0.1);
        Assert.That((game.IsDone, real.IsDone), Is.EqualTo((false, true)));
        for (var i = 0; i < 3; i++) stage.Frame(0.1);
        Assert.That(game.IsDone);
    }

    [Test]
    public void Who_waits_for_another_goes_on_when_it_ends_fails_or_is_stopped()
    {
        var ends = stage.Routines.Start(Once(null));
        var fails = stage.Routines.Start(Failing());
        var stopped = stage.Routines.Start(Once(Wait.Seconds(100)));
        // These start after the routines they wait for. The first two go on in the very frame in
        // which theirs end or fail; the third needs the Stop below, as its routine would wait 100
        // seconds.
        Routine[] waiting = [.. new[] { ends, fails, stopped }.Select(other => stage.Routines.Start(Once(other)))];
        stage.Frame(0.1);
        Assert.That(waiting.Select(routine => routine.IsDone), Is.EqualTo([true, true, false]));
        stopped.Stop();
        stage.Frame(0.1);
        Assert.That(waiting[2].IsDone);
    }

    [Test]
    public void A_stopped_enumerator_goes_on_where_it_was()
    {
        var steps = Count();
        var first = stage.Routines.Start(steps);
        stage.Frame(0.1);
        first.Stop();
        stage.Frame(0.1);
        // The test holds on to the enumerator, and starting it again resumes it after its last
        // yield: "2" follows, not "0".
        stage.Routines.Start(steps);
        Assert.That(seen, Is.EqualTo(["0", "1", "2"]));

        IEnumerator Count()
        {
            for (var i = 0; ; i++)
            {
                seen.Add($"{i}");
                yield return null;
            }
        }
    }

    [Test]
    public void An_end_of_frame_wait_begun_in_that_pass_ends_a_frame_later()
    {
        stage.Routines.Start(Twice());
        stage.Frame(0.1);
        Assert.That(seen, Is.EqualTo(["a"]));
        stage.Frame(0.1);
        Assert.That(seen, Is.EqualTo(["a", "b"]));

        IEnumerator Twice()
        {
            yield return Wait.EndOfFrame;
            seen.Add("a");
            yield return Wait.EndOfFrame;
            seen.Add("b");
        }
    }

    [Test]
    public void A_routine_ends_with_its_items_activity()
    {
        var item = new SceneItem("owner");
        var routine = item.Add<Plain>().StartRoutine(Once(Wait.Seconds(0.2f)))!;
        // No frame runs after this, so the routine has to end within the assignment itself.
        item.IsActive = false;
        Assert.That(routine.IsDone);
    }

    private static IEnumerator Once(object? wait)
    {
        yield return wait;
    }

    /// <summary>
    /// Yields once first, so the exception comes in a later frame and not inside the call to Start.
    /// </summary>
    private static IEnumerator Failing()
    {
        yield return null;
        throw new InvalidOperationException("meant to fail");
    }

    private sealed class Plain : FrameBehaviour;
}
