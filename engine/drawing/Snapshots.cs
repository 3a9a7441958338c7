using SkiaSharp;

namespace Wordtug.Engine;

internal static class Snapshots
{
    /// <summary>
    /// Copies what a surface shows now; the surface's own snapshot misses what brushes wrote to its pixels.
    /// </summary>
    public static SKImage Picture(this SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        return pixels is null ? surface.Snapshot() : SKImage.FromPixelCopy(pixels);
    }

    /// <summary>
    /// Copies what a surface shows now into memory that serves each time. To get so much anew would take longer than a
    /// whole frame may. An earlier picture in the same memory shows the new one too.
    /// </summary>
    public static SKImage Picture(this SKSurface surface, ref SKData? memory)
    {
        using var pixels = surface.PeekPixels();
        if (pixels is null) return surface.Snapshot();
        var info = pixels.Info;
        if (memory?.Size != info.BytesSize64)
        {
            memory?.Dispose();
            memory = SKData.Create(info.BytesSize64);
        }
        pixels.ReadPixels(info, memory.Data, info.RowBytes);
        return SKImage.FromPixels(info, memory);
    }

    /// <summary>What a surface shows, without a copy; it holds only until the surface is drawn on again.</summary>
    public static SKImage Glimpse(this SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        return pixels is null ? surface.Snapshot() : SKImage.FromPixels(pixels);
    }
}
