/*
 * Plays scripted ways in a real window to measure how many frames take too long and how much
 * processor time the game uses at rest. InWindow ties host and way together: at each call the
 * driver takes one step, and it returns false at the way's end. It comes back only after the
 * host's run has ended, so callers can then read what their steps have gathered.
 */
using System.Diagnostics;
using System.Threading.Tasks;

namespace Wordtug.Bench;

/// <summary>What the game takes of the machine in a real window. Each measurement needs a fresh process.</summary>
internal static class WindowFigures
{
    private const double FrameSeconds = 1 / 60.0;
    private const int RestingSeconds = 10;

    /// <summary>The fourth level is a boss, whose booster is opened.</summary>
    public static IEnumerable<Figure> LateFrames()
    {
        var (frames, late) = (0, 0);
        InWindow((1080, 1920), (host, voyager) => voyager.Arrive().Concat(voyager.WinLevels(4))
            .Concat(voyager.VisitTabs("shop")).Select(step =>
            {
                frames++;
                if (host.BusySeconds > FrameSeconds) late++;
                return step;
            }));
        return [new Figure("late_frames_percent", 100.0 * late / frames, "percent")];
    }

    public static IEnumerable<Figure> Resting()
    {
        var figures = new List<Figure>();
        // Rest works on another thread, so Until keeps the steps coming until the first figure is
        // there; only then is the window minimised.
        InWindow((540, 960), (host, voyager) => voyager.Arrive().Concat(voyager.Play("click close", "wait 10"))
            .Concat(Voyager.Then(() => Rest("menu_cpu_percent", figures))).Concat(Until(() => figures.Count > 0))
            .Concat(voyager.Play("minimise", "wait 2")).Concat(Voyager.Then(() =>
            {
                host.Driver = null;   // a player's game has none that wakes it
                // With no driver left, no step can wait for this rest, so its end closes the
                // window. The null appended after it lets the driver's current call still return
                // true.
                Rest("minimised_cpu_percent", figures).ContinueWith(_ => WindowHost.Close());
            })).Append(null));
        return figures;
    }

    private static Task Rest(string name, List<Figure> figures) => Task.Run(async () =>
    {
        var (watch, used) = (Stopwatch.StartNew(), Environment.CpuUsage.TotalTime);
        await Task.Delay(TimeSpan.FromSeconds(RestingSeconds));
        // Processor time adds up over all cores, so the figure can pass 100; 0.2 s used in 10 s
        // gives 2.
        figures.Add(new Figure(name, 100 * (Environment.CpuUsage.TotalTime - used) / watch.Elapsed, "percent"));
    });

    private static IEnumerable<string?> Until(Func<bool> isDone)
    {
        while (!isDone()) yield return null;
    }

    public static void InWindow((int, int) size, Func<WindowHost, Voyager, IEnumerable<string?>> way)
    {
        Game.ReadAhead();
        using var host = new WindowHost("Wordtug", size, Voyager.StartGame);
        using var steps = way(host, new Voyager(host)).GetEnumerator();
        host.Driver = () => steps.MoveNext() && Voyager.Check(steps.Current);
        host.Run();
        Profile.Close();
    }
}
