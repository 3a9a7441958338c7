/*
 * Measures named spans: StartExecution stores a timestamp under a key, and EndExecution takes it
 * out and logs the elapsed time.
 */
using System.Diagnostics;

namespace Trelvane.Diagnostics;

/// <summary>Logs how long the steps of the start take.</summary>
public static class Performance
{
    private const double FramesPerSecond = 60;

    private static readonly Dictionary<string, long> startTimes = [];

    public static void StartExecution(string key)
    {
        // A repeated start keeps the first timestamp, so the span still counts from there.
        if (!startTimes.TryAdd(key, Stopwatch.GetTimestamp()))
            Log.InfoFormat("The key {0} already is measured. ignoring", key);
    }

    public static void EndExecution(string key)
    {
        // Removing the key lets it be measured again.
        if (!startTimes.Remove(key, out var start))
        {
            Log.InfoFormat("The key {0} already not being currently measured. ignoring", key);
            return;
        }
        var seconds = Stopwatch.GetElapsedTime(start).TotalSeconds;
        // Half a second, for example, is logged as 30 frames.
        Log.InfoFormat("Execution of {0} ended. Measured time: {1}. Approx: {2} 60FPS frames",
            key, seconds, seconds * FramesPerSecond);
    }
}
