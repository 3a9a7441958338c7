using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Bench;

/// <summary>What a frame of the real game costs while a player looks for words.</summary>
internal static class RoundFigures
{
    private const string FullestLevel = "World5-Level11";

    public static IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(() => Game.Start(new StartOptions { Seed = 7 }));
        host.Begin();
        StepUntil(host, () => Core.IsInitialized);
        new SceneItem("manager").Add<GameManager>();
        Core.UI.LoadAndRegisterWindow("Windows/GameWindow");
        WordsDatabaseParser.LoadDatabase();
        StoryPathConfig.Instance.LoadLevel(StoryPathConfig.Instance.GetLevel(FullestLevel)!);
        StepUntil(host, () => Stage.Current.Report?.Board is not null);
        yield return new Figure("headless_frame_ms", Gauge.Milliseconds(host.Step, runs: 60), "ms");

        using var display = new MemoryDisplay();
        Stage.Current.Drawing.Display = display;
        var player = new BusyPlayer(Stage.Current.Report!.Board!);
        yield return new Figure("busy_frame_ms", Gauge.Slowest(() => player.Play(host), runs: 600), "ms");
        yield return new Figure("busy_frame_bytes", Gauge.Bytes(() => player.Play(host)), "bytes");
        host.End();
        Profile.Close();
    }

    private static void StepUntil(HeadlessHost host, Func<bool> isTrue)
    {
        for (var i = 0; i < 600 && !isTrue(); i++) host.Step();
        if (!isTrue()) throw new InvalidOperationException("The round did not begin.");
    }
}
