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
        var (width, height) = (Math.Max(1, picture.Width / shrink), Math.Max(1, picture.Height / shrink));
        var spread = blur * picture.Width / 1080 / shrink;
        var size = new SKImageInfo(width, height);
        using var small = card is null ? SKSurface.Create(size) : SKSurface.Create(card, true, size);
        small.Canvas.DrawImage(picture, new SKRect(0, 0, width, height), smooth, null);
        using var sharp = small.Snapshot();
        using var filter = SKImageFilter.CreateBlur(spread, spread, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { ImageFilter = filter, BlendMode = SKBlendMode.Src };
        small.Canvas.DrawImage(sharp, 0, 0, smooth, paint);
        return small.Snapshot();
    }
}
