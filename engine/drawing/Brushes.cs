using System.Threading;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>All brushes of a surface. One in memory is cut into bands, so that all cores can paint.</summary>
internal sealed class Brushes : IThreadPoolWorkItem
{
    // More bands than cores: what is slow to paint seldom lies evenly, and the frame waits for the last band.
    private const int Bands = 16, MostCores = 8;

    // Below this many pixels the cores would wait for each other longer than they paint.
    private const int FewPixels = 300_000;

    private readonly List<Brush> all = [];
    private readonly List<SKSurface> surfaces = [];
    private Stroke stroke;
    private int next, unfinished;

    /// <summary>Paints on another surface from now on, or on none.</summary>
    public void Take(SKSurface? surface)
    {
        surfaces.ForEach(band => band.Dispose());
        surfaces.Clear();
        all.Clear();
        if (surface is null) return;
        using var pixels = surface.PeekPixels();
        if (pixels is null) all.Add(new Brush(surface.Canvas, new SKRectI(0, 0, Screen.Width, Screen.HeightWithFoot)));
        else
            for (var i = 0; i < Bands; i++) AddBand(pixels, pixels.Height * i / Bands, pixels.Height * (i + 1) / Bands);
    }

    /// <summary>A surface over some rows of pixels, on which places count as on the whole.</summary>
    public static SKSurface Band(SKPixmap pixels, int top, int bottom)
    {
        var band = SKSurface.Create(pixels.Info.WithSize(pixels.Width, bottom - top),
            pixels.GetPixels() + top * pixels.RowBytes, pixels.RowBytes);
        band.Canvas.Translate(0, -top);
        return band;
    }

    /// <summary>Lets each brush do its part.</summary>
    public void Paint(Stroke wanted)
    {
        if (all.Count == 1 || wanted.Damage.Pixels < FewPixels)
        {
            foreach (var brush in all) brush.Paint(wanted);
            return;
        }
        (stroke, unfinished) = (wanted, all.Count);
        Volatile.Write(ref next, 0);
        for (var i = 1; i < Math.Min(MostCores, Environment.ProcessorCount); i++)
            ThreadPool.UnsafeQueueUserWorkItem(this, preferLocal: false);
        TakeTurns();
        // A sleep would last longer than the last band takes.
        for (var wait = new SpinWait(); Volatile.Read(ref unfinished) > 0;) wait.SpinOnce(sleep1Threshold: -1);
    }

    void IThreadPoolWorkItem.Execute() => TakeTurns();

    // Whoever comes takes the next band; a busy pool that sends nobody only makes it slower.
    private void TakeTurns()
    {
        while (Interlocked.Increment(ref next) is var turn && turn <= all.Count)
            try
            {
                all[turn - 1].Paint(stroke);
            }
            finally
            {
                Interlocked.Decrement(ref unfinished);
            }
    }

    private void AddBand(SKPixmap pixels, int top, int bottom)
    {
        if (bottom == top) return;   // a tiny surface has fewer rows than there are bands
        var band = Band(pixels, top, bottom);
        surfaces.Add(band);
        all.Add(new Brush(band.Canvas, new SKRectI(0, top, pixels.Width, bottom)));
    }
}
