/*
 * Measures one built round screen in stages that depend on their order, because each changes the
 * stage for the next. Frames are measured first without a display, then with one and fully
 * repainted, and last with thousands of idle items added. The figures are yielded lazily, so a
 * stage runs when the caller asks for its figure.
 */
using SkiaSharp;

namespace Wordtug.Bench;

/// <summary>What frames of a full round screen cost, drawn and not drawn.</summary>
internal static class DrawingFigures
{
    private static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);

    public static IEnumerable<Figure> Measure()
    {
        Stage.Begin();
        RoundScreen.Build(boardSize: 8);
        yield return new Figure("quiet_frame_bytes", Gauge.Bytes(Frame), "bytes");

        using var display = new MemoryDisplay();
        Stage.Current.Drawing.Display = display;
        yield return new Figure("drawn_frame_bytes", Gauge.Bytes(WholeFrame), "bytes");
        // The left side runs first, so BareLoop collects its pictures from a frame just drawn in
        // full.
        yield return new Figure(
            "draw_ratio", Gauge.Milliseconds(WholeFrame) / Gauge.Milliseconds(BareLoop(display)), "ratio");

        var without = Gauge.Milliseconds(Frame, runs: 200);
        AddIdleItems(5000);
        // The difference of two timings can fall below zero by noise, which would make no sense as
        // a cost.
        yield return new Figure("idle_items_ms", Math.Max(0, Gauge.Milliseconds(Frame, runs: 200) - without), "ms");
    }

    private static void Frame() => Stage.Current.Frame(1 / 60.0);

    private static void WholeFrame()
    {
        Stage.Current.Drawing.Repaint();
        Frame();
    }

    /// <summary>Draws the same pictures to the same places without the engine.</summary>
    private static Action BareLoop(MemoryDisplay display)
    {
        var pictures = new List<(SKImage Image, SKPoint Corner)>();
        foreach (var drawn in Stage.Current.Drawing.Drawn)
            if (drawn.Finished is { } finished) pictures.Add(finished);
        var canvas = display.BeginFrame().Canvas;
        return () =>
        {
            canvas.Clear(SKColors.Black);
            foreach (var (image, corner) in pictures)
                canvas.DrawImage(image, corner, exact, null);
        };
    }

    private static void AddIdleItems(int count)
    {
        var parent = Stage.Current.Scenes.Active.Roots[^1];
        for (var i = 0; i < count; i++)
            _ = new SceneItem($"idle {i}", parent);
        // Ten frames pass first, so that work caused by adding the items does not count as idling.
        for (var i = 0; i < 10; i++)
            Frame();
    }
}
