using System.Diagnostics;

namespace Wordtug.Bench;

/// <summary>Measures what repeated work costs.</summary>
internal static class Gauge
{
    /// <summary>
    /// Milliseconds for one run. Other programs only ever make it slower, so the best of many short series counts.
    /// </summary>
    public static double Milliseconds(Action work, int runs = 10, int series = 20)
    {
        var best = double.MaxValue;
        for (var i = 0; i < series; i++)
        {
            var clock = Stopwatch.StartNew();
            for (var run = 0; run < runs; run++)
                work();
            best = Math.Min(best, clock.Elapsed.TotalMilliseconds / runs);
        }
        return best;
    }

    /// <summary>Milliseconds of one run that only one in a hundred exceeds.</summary>
    public static double Slowest(Action work, int runs)
    {
        for (var run = 0; run < runs / 10; run++)
            work();
        var times = new double[runs];
        for (var run = 0; run < runs; run++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            times[run] = Stopwatch.GetElapsedTime(start).TotalMilliseconds;
        }
        Array.Sort(times);
        return times[runs * 99 / 100];
    }

    /// <summary>
    /// Milliseconds of the slowest step of work that repeats itself; of each step the best time counts.
    /// </summary>
    public static double SlowestStep(Action work, int steps, int rounds = 10)
    {
        var best = new double[steps];
        Array.Fill(best, double.MaxValue);
        for (var i = 0; i < steps * rounds; i++)
        {
            var start = Stopwatch.GetTimestamp();
            work();
            best[i % steps] = Math.Min(best[i % steps], Stopwatch.GetElapsedTime(start).TotalMilliseconds);
        }
        return best.Max();
    }

    public static double Bytes(Action work, int runs = 600)
    {
        for (var run = 0; run < 60; run++)
            work();
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var run = 0; run < runs; run++)
            work();
        return (GC.GetAllocatedBytesForCurrentThread() - before) / (double)runs;
    }
}
