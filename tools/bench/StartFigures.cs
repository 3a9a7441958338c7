using System.Diagnostics;

namespace Wordtug.Bench;

/// <summary>How long a player waits for the first picture.</summary>
internal static class StartFigures
{
    private const int Runs = 5;

    public static IEnumerable<Figure> Measure()
    {
        var script = Path.GetTempFileName();
        File.WriteAllText(script, "wait 0.001\nprint state");   // told right after the first frame
        var game = Path.Combine(AppContext.BaseDirectory, OperatingSystem.IsWindows() ? "Wordtug.exe" : "Wordtug");
        var own = Fastest(game, "--profile", "bench", "--script", script);
        var bare = Fastest(Environment.ProcessPath!, "bare");
        File.Delete(script);
        Console.Error.WriteLine($"{own} {bare}");
        if (own is { } ours && bare is { } least) yield return new Figure("first_picture_ratio", ours / least, "ratio");
        else Console.Error.WriteLine("Without a display nobody can tell how soon the first picture shows.");
    }

    /// <summary>Seconds until the program says its first word; none when it cannot run at all.</summary>
    private static double? Fastest(string program, params string[] words)
    {
        var best = double.MaxValue;
        for (var i = 0; i < Runs; i++)
        {
            var watch = Stopwatch.StartNew();
            using var process = Process.Start(
                new ProcessStartInfo(program, words) { RedirectStandardOutput = true, RedirectStandardError = true })!;
            process.ErrorDataReceived += (_, _) => { };
            process.BeginErrorReadLine();
            if (process.StandardOutput.ReadLine() is null) return null;
            best = Math.Min(best, watch.Elapsed.TotalSeconds);
            process.WaitForExit();
        }
        return best;
    }
}
