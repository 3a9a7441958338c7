/*
 * Checks the frame host of a running Core: delayed calls, routines and the FrameUpdate event.
 * SetUp starts Core with an empty configuration and runs one frame; after that nothing moves until
 * a test calls TestCore.Run with a number of frames. Results are read from calls, which Count
 * raises by one.
 */
using System.Collections;
using Trelvane;
using Trelvane.Motor;

namespace Wordtug.Tests.Framework;

public sealed class FrameHostTests
{
    private int calls;

    private static IFrameBehaviourHostService Host => Core.FrameBehaviourHost;

    [SetUp]
    public void SetUp()
    {
        TestCore.Start("{}");
        TestCore.Run(1);
        calls = 0;
    }

    /// <summary>
    /// The second number is the earliest frame that may bring the call. For 0.3 seconds two frames
    /// must pass in silence; the five after them must bring exactly one call, so it does not
    /// repeat.
    /// </summary>
    [TestCase(0f, 1)]
    [TestCase(0.3f, 3)]
    public void A_delayed_call_comes_in_frame(float seconds, int expected)
    {
        Host.InvokeAfter(Count, seconds);
        TestCore.Run(expected - 1);
        Assert.That(calls, Is.Zero);
        TestCore.Run(5);
        Assert.That(calls, Is.EqualTo(1));
    }

    [Test]
    public void Calls_in_game_time_wait_while_it_stands_still()
    {
        using (GameTime.Suspend())
        {
            Host.InvokeAfter(Count, 0.2f);
            // Adds 10 where Count adds 1, so the total tells which call came: 10 is the real-time
            // one alone, 11 would be both.
            Host.InvokeAfterRealtime(() => calls += 10, 0.2f);
            TestCore.Run(5);
        }
        Assert.That(calls, Is.EqualTo(10));
    }

    [Test]
    public void A_delayed_call_is_cancelled_by_naming_its_method_again()
    {
        Host.InvokeAfter(new Action(Count), 0.2f);
        // This is a second delegate object, equal to the first by target and method but not the
        // same reference, so the host has to compare by equality.
        Host.CancelInvokeAfter(new Action(Count));
        TestCore.Run(5);
        Assert.That(calls, Is.Zero);
    }

    [TestCase(false, 1)]
    [TestCase(true, 0)]
    public void A_routine_reports_its_end_unless_it_was_stopped(bool isStopped, int expected)
    {
        var routine = Frames(3);
        Host.StartRoutine(routine, _ => Count());
        TestCore.Run(1);
        // StopRoutine is given the same enumerator that was started. After one of its three frames
        // the routine is unfinished, and its end callback must then stay silent.
        if (isStopped) Host.StopRoutine(routine);
        TestCore.Run(5);
        Assert.That(calls, Is.EqualTo(expected));
    }

    [Test]
    public void A_failing_listener_does_not_silence_the_others()
    {
        // Subscribed ahead of Count, because a plain event call would stop at this exception and
        // never reach the listeners behind it.
        Host.FrameUpdate += () => throw new InvalidOperationException("expected");
        Host.FrameUpdate += Count;
        TestCore.Run(2);
        Assert.That(calls, Is.EqualTo(2));
    }

    private static IEnumerator Frames(int count)
    {
        for (var i = 0; i < count; i++)
            yield return null;
    }

    private void Count() => calls++;

    [Test]
    public void A_missing_callback_is_no_delayed_call()
    {
        // A null callback is ignored without an exception, and the valid call after it still
        // comes.
        Host.InvokeAfter(null, 0);
        Host.InvokeAfter(Count, 0);
        TestCore.Run(2);
        Assert.That(calls, Is.EqualTo(1));
    }
}
