/*
 * Runs one group of measurements by name, or several, each in a process of its own, and prints the
 * figures. Main without words starts this same program once per group, and that child comes back
 * through Main with the group's name. Remarks go to the error stream, and the exit code is 0 for
 * success, 1 for a failed or impossible measurement and 2 for wrong words.
 */
using System.Diagnostics;
using System.Globalization;

namespace Wordtug.Bench;

/// <summary>Prints one figure a line: name, value, unit. Without a group's name it measures them all.</summary>
internal static class Program
{
    private static readonly Dictionary<string, Action> groups = new()
    {
        ["frames"] = () => Print([.. DrawingFigures.Measure(), .. BoardFigures.Measure(), .. RoundFigures.Measure()]),
        ["start"] = () => Print(StartFigures.Measure()),
        ["late"] = () => Print(WindowFigures.LateFrames()),
        ["rest"] = () => Print(WindowFigures.Resting()),
        ["memory"] = () => MemoryFigures.Measure(figure => Print(figure)),
    };

    // They play in a real window.
    private static readonly string[] seen = ["start", "late", "rest", "memory"];

    private static int Main(string[] words)
    {
        NativeHeap.Share();
        switch (words)
        {
            case []:
                var measured = LacksDisplay(seen) ? groups.Keys.Except(seen) : groups.Keys;
                // ToArray runs all the groups first; without it Any would stop at the first
                // failure and leave the rest unmeasured.
                return measured.Select(MeasureApart).ToArray().Any(status => status != 0) ? 1 : 0;
            case [StartFigures.ShowWord, var what]:
                StartFigures.Show(what);
                return 0;
            // Must stand before the general case, which would start the measurement without a
            // display.
            case [var name] when seen.Contains(name) && LacksDisplay(name):
                return 1;
            case [var name] when groups.TryGetValue(name, out var measure):
                measure();
                return 0;
            default:
                Console.Error.WriteLine($"./bench [{string.Join('|', groups.Keys)}|relay]");
                return 2;
        }
    }

    private static bool LacksDisplay(params string[] names)
    {
        if (BareWindow.CanOpen()) return false;
        Console.Error.WriteLine($"Left out, as there is no display: {string.Join(", ", names)}.");
        return true;
    }

    private static void Print(params IEnumerable<Figure> figures)
    {
        // The invariant culture keeps the decimal point in any country: 1.23456 prints as 1.235.
        foreach (var (name, value, unit) in figures)
            Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.###} {unit}"));
    }

    // What one group has loaded and compiled must not help the next.
    private static int MeasureApart(string group)
    {
        using var process = Process.Start(Environment.ProcessPath!, group);
        process.WaitForExit();
        return process.ExitCode;
    }
}
