using SkiaSharp;

namespace Wordtug.Engine;

internal static class Snapshots
{
    /// <summary>What a surface shows now. Its own snapshot does not know what brushes did to pixels in memory.</summary>
    public static SKImage Picture(this SKSurface surface)
    {
        using var pixels = surface.PeekPixels();
        return pixels is null ? surface.Snapshot() : SKImage.FromPixelCopy(pixels);
    }
}
