using System.Diagnostics;

namespace Wordtug.Bench;

/// <summary>How long a player waits for the first picture.</summary>
internal static class StartFigures
{
    public const string ShowWord = "show";

    private const int Runs = 5;

    public static IEnumerable<Figure> Measure()
    {
        if (SecondsUntilShown("game") is { } game && SecondsUntilShown("bare") is { } bare)
            return [new("first_picture_ratio", game / bare, "ratio"), new("first_picture_ms", game * 1000, "ms")];
        Console.Error.WriteLine("Without OpenGL nothing can be compared with the first picture, so start is left out.");
        return [];
    }

    /// <summary>
    /// Does what was measured: shows the game, or the least that a window can show, and tells when it is there.
    /// </summary>
    public static void Show(string what)
    {
        if (what == "bare")
        {
            BareWindow.Show(ReportShown);
            return;
        }
        Game.ReadAhead();
        using var host = new WindowHost("Wordtug", (540, 960), () => Game.Start(new StartOptions()));
        host.Photograph(_ => ReportShown());
        host.Driver = () => false;
        host.Run();
        Profile.Close();
    }

    private static void ReportShown() => Console.WriteLine("shown");

    /// <summary>The best of several starts; none when there is nothing to show it on.</summary>
    private static double? SecondsUntilShown(string what)
    {
        var best = double.MaxValue;
        for (var i = 0; i < Runs; i++)
        {
            var watch = Stopwatch.StartNew();
            using var process = Process.Start(new ProcessStartInfo(Environment.ProcessPath!, [ShowWord, what])
            {
                RedirectStandardOutput = true,
                RedirectStandardError = true,
            })!;
            process.BeginErrorReadLine();   // nobody reads it, but a full pipe would hold the game up
            if (process.StandardOutput.ReadLine() is null) return null;
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
            process.WaitForExit();
        }
        return best;
    }
}
