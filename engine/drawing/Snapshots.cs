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

    /// <summary>What a surface shows, without a copy; it holds only until the surface is drawn on again.</summary>
    public static SKImage Glimpse(this SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        return pixels is null ? surface.Snapshot() : SKImage.FromPixels(pixels);
    }
}
