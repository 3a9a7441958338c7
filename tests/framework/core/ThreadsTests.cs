/*
 * Checks how work moves between threads: callbacks handed to the main thread, threads that run
 * asynchronous methods, and the report at a thread's end. The tests join the thread or wait for
 * its signal before they assert, so the outcome does not hang on timing.
 */
using System.Threading;
using System.Threading.Tasks;
using Trelvane.Utility;

namespace Wordtug.Tests.Framework;

public sealed class ThreadsTests
{
    [Test]
    public void Work_of_other_threads_comes_to_the_main_thread_in_order_even_past_an_error()
    {
        Stage.Begin();
        var told = new List<string>();
        ThreadUtility.ExecuteOnMainThread(() => told.Add("at once"));

        ThreadUtility.RunMethodInThread(() =>
        {
            // The text is built when the callback runs, so it tells which thread ran it and not
            // which one queued it.
            ThreadUtility.ExecuteOnMainThread(() => told.Add($"first, on main {ThreadUtility.IsMainThread}"));
            ThreadUtility.ExecuteOnMainThread(() => throw new InvalidOperationException("A broken callback."));
            ThreadUtility.ExecuteOnMainThread(() => told.Add("last"));
        }).Join();
        // The thread has ended, yet its callbacks wait for the next frame. The list is thus
        // touched by the main thread alone and needs no lock.
        Assert.That(told, Is.EqualTo(["at once"]));
        Stage.Current.Frame(0.02);

        Assert.That(told, Is.EqualTo(["at once", "first, on main True", "last"]));
    }

    [Test]
    public void A_thread_lasts_as_long_as_what_it_awaits()
    {
        var isDone = false;
        ThreadUtility.RunMethodInThreadAsync(async () =>
        {
            // Were the thread to end at this first await, Join would return while isDone is still
            // false.
            await Task.Delay(20);
            isDone = true;
        }).Join();
        Assert.That(isDone);
    }

    [Test]
    public void A_thread_that_fails_still_reports()
    {
        using var reported = new ManualResetEventSlim();
        // The second argument must be called although the method throws; otherwise the wait runs
        // out and returns false.
        ThreadUtility.RunMethodInThread(() => throw new InvalidOperationException("A broken method."), reported.Set);
        Assert.That(reported.Wait(RealTime.PatienceMilliseconds));
    }
}
