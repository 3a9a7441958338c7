using SkiaSharp;

namespace Wordtug.Content;

/// <summary>
/// Splits a drawing with one free colour into two pictures that make it whole again, one over the other: a white one
/// that the game tints, and above it everything that has a colour of its own.
/// </summary>
internal static class TintSplit
{
    /// <summary>Takes the drawing once with black and once with white as its free colour.</summary>
    public static (SKBitmap Tint, SKBitmap Details) Split(SKBitmap black, SKBitmap white)
    {
        var tint = new SKBitmap(black.Info);
        var details = new SKBitmap(black.Info);
        var b = black.GetPixelSpan();
        var w = white.GetPixelSpan();
        var t = tint.GetPixelSpan();
        var d = details.GetPixelSpan();
        for (var i = 0; i < black.ByteCount; i += 4)
        {
            // What differs is that colour's part.
            var share = Math.Max(0, Math.Max(w[i] - b[i], Math.Max(w[i + 1] - b[i + 1], w[i + 2] - b[i + 2])));
            var cover = Math.Max(0, b[i + 3] - share);
            // What lies below shows through the cover, so it must be the stronger the denser the cover is.
            var below = cover == 255 ? 0 : Math.Min(255, (share * 255 + (255 - cover) / 2) / (255 - cover));
            t[i] = t[i + 1] = t[i + 2] = t[i + 3] = (byte)below;
            for (var part = 0; part < 3; part++) d[i + part] = (byte)Math.Min(b[i + part], cover);
            d[i + 3] = (byte)cover;
        }
        return (tint, details);
    }
}
