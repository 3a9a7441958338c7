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
        InWindow((540, 960), (host, voyager) => voyager.Arrive().Concat(voyager.Play("click close", "wait 10"))
            .Concat(Rest("menu_cpu_percent", host, figures))
            .Concat(voyager.Play("minimise", "wait 2")).Concat(Rest("minimised_cpu_percent", host, figures)));
        return figures;
    }

    private static IEnumerable<string?> Rest(string name, Host host, List<Figure> figures)
    {
        var (begun, used) = (host.Now, Environment.CpuUsage.TotalTime);
        while (host.Now < begun + RestingSeconds) yield return null;
        var share = (Environment.CpuUsage.TotalTime - used).TotalSeconds / (host.Now - begun);
        figures.Add(new Figure(name, 100 * share, "percent"));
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
