using System.Diagnostics;
using System.Runtime.InteropServices;

namespace Wordtug.Engine;

/// <summary>
/// Counts the seconds since some moment. Setting the device's clock does not move it, and it goes on while the window
/// is minimised. Tests and headless runs supply their own.
/// </summary>
public static class SteadyClock
{
    private const int LinuxBootTime = 7, MacMonotonic = 6;

    private static Func<double> source = SystemSeconds;

    public static double Seconds => source();

    /// <summary>Sets another source until the returned ending.</summary>
    public static IDisposable Replace(Func<double> other)
    {
        var previous = source;
        source = other;
        return new Ending(() => source = previous);
    }

    // Except on Windows the stopwatch stands still while the computer sleeps, and a night would count for nothing.
    private static double SystemSeconds() => !OperatingSystem.IsWindows()
        && Read(OperatingSystem.IsLinux() ? LinuxBootTime : MacMonotonic, out var time) == 0
            ? time.Seconds + time.Nanoseconds / 1e9
            : (double)Stopwatch.GetTimestamp() / Stopwatch.Frequency;

    [DllImport("libc", EntryPoint = "clock_gettime")]
    private static extern int Read(int clock, out Reading time);

    private readonly record struct Reading(nint Seconds, nint Nanoseconds);
}
