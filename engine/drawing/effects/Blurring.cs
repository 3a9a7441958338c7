using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Blurs whole screens quickly: small pictures take little time, and nobody sees what they lack.</summary>
internal static class Blurring
{
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>
    /// A smaller picture to be shown at the old size. The blur is told in units of a screen 1080 wide.
    /// </summary>
    public static SKImage Of(SKImage picture, float blur, GRContext? card, int shrink = 4)
    {
        using var small = Shrunk(picture, shrink, card);
        using var sharp = small.Snapshot();
        var spread = blur * sharp.Width / 1080;   // in two steps, an odd shrink is not quite reached
        using var filter = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
        small.Canvas.DrawImage(sharp, 0, 0, smooth, paint);
        return small.Snapshot();
    }

    // In too large a step thin lines fall between the pixels that are read, and in a small picture they are thinner.
    private static SKSurface Shrunk(SKImage picture, int shrink, GRContext? card)
    {
        if (shrink > (picture.Width < 1080 ? 3 : 4))
        {
            using var larger = Shrunk(picture, shrink / 2, card);
            using var between = larger.Snapshot();
            return Shrunk(between, 2, card);
        }
        var size = new SKImageInfo(Math.Max(1, picture.Width / shrink), Math.Max(1, picture.Height / shrink));
        var small = card is null ? SKSurface.Create(size) : SKSurface.Create(card, true, size);
        small.Canvas.DrawImage(picture, size.Rect, smooth, null);
        return small;
    }
}
