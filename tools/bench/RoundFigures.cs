/*
 * Starts the game on a headless host, goes the new player's way to a board and times frames there,
 * then on a second level and on the map. The order matters: busyFrame must be known before the two
 * ratios that it divides, and each part plays on from the screen that the one before has left. As
 * an iterator it goes on only when the caller asks for the next figure.
 */
using Trelvane;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Bench;

/// <summary>What a frame of the real game costs while a player looks for words, and on the map.</summary>
internal static class RoundFigures
{
    private const string FullestLevel = "World5-Level11", TenByTenLevel = "World5-Level4";

    public static IEnumerable<Figure> Measure()
    {
        using var host = new HeadlessHost(Voyager.StartGame);
        host.Begin();
        Voyager.Hurry(host, new Voyager(host).Arrive());
        Core.UI.GetWindow<LevelInfoWindow>()!.SetLevelInfo(FullestLevel, LevelInfoWindow.State.Intro);
        Play(host, "click Play in LevelInfoWindow", "until boardGrid", "wait 3");
        yield return new Figure("headless_frame_ms", Gauge.Milliseconds(host.Step, runs: 60), "ms");

        using var display = new MemoryDisplay();
        Stage.Current.Drawing.Display = display;
        var player = new BusyPlayer(Stage.Current.Report!.Board!);
        var busyFrame = Gauge.SlowestStep(() => player.Play(host), BusyPlayer.FramesPerWord);
        yield return new Figure("busy_frame_ms", busyFrame, "ms");
        yield return new Figure("busy_frame_bytes", Gauge.Bytes(() => player.Play(host)), "bytes");

        StoryPathConfig.Instance.LoadLevel(TenByTenLevel);
        Play(host, "wait 3");
        yield return new Figure("attacked_frame_ratio", CardFigures.DearestFrame(host) / busyFrame, "ratio");

        // The way to the map is not measured, so it runs without a display, which must be back
        // before the fling.
        Stage.Current.Drawing.Display = null;
        Play(host, "restart", "until SagaHud", "wait 2");
        Stage.Current.Drawing.Display = display;
        yield return new Figure("map_frame_ratio", MapFigures.FlungFrame(host) / busyFrame, "ratio");
        // Reached only if the caller reads past the last figure, as a foreach does.
        host.End();
        Profile.Close();
    }

    private static void Play(HeadlessHost host, params string[] script) =>
        Voyager.Hurry(host, new Voyager(host).Play(script));
}
