using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// Shows a whole picture through a material. All are made of plain drawing: without a graphics card a program that runs
/// for each pixel takes a quarter of a second a frame, this takes a few milliseconds.
/// </summary>
internal static class ScreenPass
{
    private static readonly SKSamplingOptions exact = new(SKFilterMode.Nearest);
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    /// <summary>A material with an unknown shader changes nothing.</summary>
    public static bool Knows(Material? material) => material?.Shader is "Blur" or "Hidden/Magnifier" or "Hidden/Xray";

    public static void Show(SKCanvas canvas, SKImage picture, Material material, GRContext? card)
    {
        InBands(canvas, band => band.DrawImage(picture, 0, 0, exact, null));
        if (material.Shader == "Blur") Blur(canvas, picture, material, card);
        else if (material.Shader == "Hidden/Xray") InBands(canvas, DarkenToFilm);
        else Magnify(canvas, picture, material);
    }

    // "_Strength" leads from the sharp picture to the blurred one.
    private static void Blur(SKCanvas canvas, SKImage picture, Material material, GRContext? card)
    {
        var strength = Math.Clamp(material.Number("_Strength"), 0, 1);
        if (strength == 0) return;
        using var blurred = Blurring.Of(picture, 14, card, shrink: 6);
        using var paint = new SKPaint { ColorF = new SKColorF(0, 0, 0, strength) };
        var whole = new SKRect(0, 0, Screen.Width, Screen.HeightWithFoot);
        if (card is not null)
        {
            canvas.DrawImage(blurred, whole, smooth, paint);
            return;
        }
        // Smoothing is what a processor pays for, and in fog nobody sees that pixels are repeated.
        var halfway = new SKRect(0, 0, 2 * blurred.Width, 2 * blurred.Height);
        using var surface = SKSurface.Create(new SKImageInfo((int)halfway.Width, (int)halfway.Height));
        InBands(surface.Canvas, band => band.DrawImage(blurred, halfway, smooth, null));
        using var half = surface.Picture();
        InBands(canvas, band => band.DrawImage(half, whole, exact, paint));
    }

    // Every core draws a part of a canvas that lies in memory.
    private static void InBands(SKCanvas canvas, Action<SKCanvas> draw)
    {
        const int Bands = 8;
        using var pixels = canvas.Surface?.PeekPixels();
        if (pixels is not { Height: >= Bands }) draw(canvas);
        else
            Crew.Shared.Do(Bands, i =>
            {
                using var band = Brushes.Band(pixels, pixels.Height * i / Bands, pixels.Height * (i + 1) / Bands);
                draw(band.Canvas);
            });
    }

    // Bright outlines shine through, all the rest sinks into blue.
    private static void DarkenToFilm(SKCanvas canvas) =>
        canvas.DrawColor(new SKColor(10, 70, 120, 96), SKBlendMode.SrcOver);

    // "_Hole0" is the middle, from -1, -1 at the lower left to 1, 1 at the upper right.
    private static void Magnify(SKCanvas canvas, SKImage picture, Material material)
    {
        const float Enlargement = 1.5f, Radius = 0.075f, Rim = 0.006f;
        var middle = new SKPoint(
            (material.Number("_Hole0") + 1) / 2 * Screen.Width, (1 - material.Number("_Hole0", 1)) / 2 * Screen.Height);
        var (radius, rim) = (Radius * Screen.Height, Rim * Screen.Height);
        canvas.Save();
        using (var glass = new SKRoundRect(
            new SKRect(middle.X - radius, middle.Y - radius, middle.X + radius, middle.Y + radius), radius))
            canvas.ClipRoundRect(glass, antialias: true);
        canvas.Scale(Enlargement, Enlargement, middle.X, middle.Y);
        canvas.DrawImage(picture, 0, 0, smooth, null);
        canvas.Restore();
        using var pen = new SKPaint { IsAntialias = true, IsStroke = true, StrokeWidth = rim };
        pen.Color = Paints.Brass.ToSkia();
        canvas.DrawCircle(middle, radius, pen);
    }
}
