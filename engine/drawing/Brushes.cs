using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>All brushes of a surface. One in memory is cut into bands, so that all cores can paint.</summary>
internal sealed class Brushes
{
    // More bands than cores: what is slow to paint seldom lies evenly, and the frame waits for the last band.
    private const int Bands = 16;

    // Below this many pixels the cores would wait for each other longer than they paint.
    private const int FewPixels = 300_000;

    private readonly List<Brush> all = [];
    private readonly List<SKSurface> surfaces = [];
    private Stroke stroke;
    private Action<int>? paintBand;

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
        stroke = wanted;
        if (wanted.Damage.Pixels >= FewPixels) Crew.Shared.Do(all.Count, paintBand ??= band => all[band].Paint(stroke));
        else
            foreach (var brush in all) brush.Paint(wanted);
    }

    private void AddBand(SKPixmap pixels, int top, int bottom)
    {
        if (bottom == top) return;   // a tiny surface has fewer rows than there are bands
        var band = Band(pixels, top, bottom);
        surfaces.Add(band);
        all.Add(new Brush(band.Canvas, new SKRectI(0, top, pixels.Width, bottom)));
    }
}
