using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>Fills what the game's picture leaves of a window with a colour, and casts its shadow there.</summary>
internal static class Surround
{
    public static void Paint(SKCanvas window, SKRectI picture, Color color)
    {
        var whole = window.DeviceClipBounds;
        if (whole == picture) return;
        window.Save();
        window.ClipRect(picture, SKClipOperation.Difference);
        Fill(window, new SKPoint(0, 0), new SKPoint(0, whole.Height), [Darker(0.3f), Darker(0.55f)], [0, 1]);
        // Whichever way the window is too large, the shadow falls that way.
        var reach = picture.Width * 0.08f;
        var (from, to) = picture.Width * whole.Height < whole.Width * picture.Height
            ? (new SKPoint(picture.Left - reach, 0), new SKPoint(picture.Right + reach, 0))
            : (new SKPoint(0, picture.Top - reach), new SKPoint(0, picture.Bottom + reach));
        var (edge, shadow) = (reach / SKPoint.Distance(from, to), SKColors.Black.WithAlpha(80));
        Fill(window, from, to, [SKColors.Empty, shadow, shadow, SKColors.Empty], [0, edge, 1 - edge, 1]);
        window.Restore();

        SKColor Darker(float share) => Color.Mix(color, Paints.Ink, share).ToSkia();
    }

    private static void Fill(SKCanvas window, SKPoint from, SKPoint to, SKColor[] colors, float[] places)
    {
        using var gradient = SKShader.CreateLinearGradient(from, to, colors, places, SKShaderTileMode.Clamp);
        using var paint = new SKPaint { Shader = gradient, IsDither = true };
        window.DrawPaint(paint);
    }
}
