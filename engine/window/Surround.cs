using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Fills what the game's picture leaves of a window with a colour and the content's pattern, and casts the picture's
/// shadow there.
/// </summary>
internal static class Surround
{
    private const string PatternPath = "art/surround";

    public static void Paint(SKCanvas window, SKRectI picture, Color color)
    {
        var whole = window.DeviceClipBounds;
        if (whole == picture) return;
        window.Save();
        window.ClipRect(picture, SKClipOperation.Difference);
        using (var gradient = Painter.Gradient(Darker(0.3f), Darker(0.55f), whole.Height, 1))
            Fill(window, whole, gradient);
        if (Resources.Picture(PatternPath) is { } pattern) Strew(window, whole, pattern, picture.Width / 1080f);
        Shade(window, whole, picture);
        window.Restore();

        SKColor Darker(float share) => Color.Mix(color, Paints.Ink, share).ToSkia();
    }

    // As large as it would be on the game's own canvases.
    private static void Strew(SKCanvas window, SKRectI whole, Picture pattern, float unit)
    {
        using var paint = new SKPaint();
        window.Save();
        window.Scale(unit);
        var room = SKRect.Create(whole.Width / unit, whole.Height / unit);
        pattern.DrawTiled(pattern.PixelsAt(unit), window, room, paint);
        window.Restore();
    }

    // Whichever way the window is too large, the shadow falls that way.
    private static void Shade(SKCanvas window, SKRectI whole, SKRectI picture)
    {
        var reach = picture.Width * 0.08f;
        var shaded = SKRect.Inflate(picture, reach, reach);
        var (from, to) = picture.Width * whole.Height < whole.Width * picture.Height
            ? (new SKPoint(shaded.Left, 0), new SKPoint(shaded.Right, 0))
            : (new SKPoint(0, shaded.Top), new SKPoint(0, shaded.Bottom));
        var (edge, shadow) = (reach / SKPoint.Distance(from, to), SKColors.Black.WithAlpha(80));
        using var gradient = SKShader.CreateLinearGradient(from, to, [SKColors.Empty, shadow, shadow, SKColors.Empty],
            [0, edge, 1 - edge, 1], SKShaderTileMode.Clamp);
        Fill(window, shaded, gradient);
    }

    private static void Fill(SKCanvas window, SKRect area, SKShader shader)
    {
        using var paint = new SKPaint { Shader = shader };
        window.DrawRect(area, paint);
    }
}
