using System.Threading;

namespace Wordtug.Engine;

/// <summary>
/// The cores, sharing work that a frame waits for. The thread pool would wake them one after the other, which takes as
/// long as the work, and may be busy with something else.
/// </summary>
internal sealed class Crew
{
    // With every core busy, some turn would have to share its own with the sound, the compiler or the desktop.
    private const int MostCores = 6;

    private readonly SemaphoreSlim call = new(0);
    private readonly int helpers = Math.Min(MostCores, Environment.ProcessorCount) - 1;
    private Action<int>? task;
    private int turns, untaken, unfinished;

    private Crew()
    {
        for (var i = 0; i < helpers; i++)
            new Thread(Help) { IsBackground = true, Name = nameof(Crew) }.UnsafeStart();
    }

    /// <summary>The program's one crew; only the main thread gives it work.</summary>
    public static Crew Shared => field ??= new Crew();

    /// <summary>Takes a turn for each number below a count, and returns when all are done.</summary>
    public void Do(int count, Action<int> turn)
    {
        (task, turns, unfinished) = (turn, count, count);
        Volatile.Write(ref untaken, count);   // last: a helper that was late for the work before may look at any time
        if (Math.Min(helpers, count - 1) is > 0 and var wanted) call.Release(wanted);
        TakeTurns();
        // A sleep would last longer than the last turn takes.
        for (var wait = new SpinWait(); Volatile.Read(ref unfinished) > 0;) wait.SpinOnce(sleep1Threshold: -1);
        task = null;
    }

    private void Help()
    {
        while (true)
        {
            call.Wait();
            TakeTurns();
        }
    }

    private void TakeTurns()
    {
        while (Interlocked.Decrement(ref untaken) is >= 0 and var left)
            try
            {
                task!(turns - 1 - left);
            }
            finally
            {
                Interlocked.Decrement(ref unfinished);
            }
    }
}
