using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// A particle's picture in a few tones. Tinting while drawing costs ten times as much as drawing what is tinted
/// already, and one picture after the other is faster than one call for all: a graphics card gathers them by itself.
/// </summary>
internal sealed class ParticleSprites : IDisposable
{
    private const int Tones = 6, Size = 64;

    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear);

    private readonly SKImage?[] images = new SKImage?[Tones];
    private (Picture?, Color, Color) made;

    public void Prepare(Picture? picture, Color from, Color to)
    {
        if (images[0] is not null && made == (picture, from, to)) return;
        made = (picture, from, to);
        for (var i = 0; i < Tones; i++)
        {
            images[i]?.Dispose();
            images[i] = Make(picture, Color.Mix(from, to, i / (Tones - 1f)));
        }
    }

    public void Draw(SKCanvas canvas, SKPoint middle, float size, float angle, float tone, SKPaint paint)
    {
        var place = new SKRect(middle.X - size / 2, middle.Y - size / 2, middle.X + size / 2, middle.Y + size / 2);
        var image = images[(int)(tone * (Tones - 0.001f))]!;
        if (angle == 0)
        {
            canvas.DrawImage(image, place, smooth, paint);
            return;
        }
        canvas.Save();
        canvas.RotateDegrees(-angle, middle.X, middle.Y);
        canvas.DrawImage(image, place, smooth, paint);
        canvas.Restore();
    }

    public void Dispose()
    {
        foreach (var image in images)
            image?.Dispose();
        Array.Clear(images);
    }

    private static SKImage Make(Picture? picture, Color color)
    {
        using var surface = SKSurface.Create(new SKImageInfo(Size, Size));
        using var paint = new SKPaint { IsAntialias = true, Color = color.ToSkia() };
        if (picture is null) surface.Canvas.DrawCircle(Size / 2, Size / 2, Size / 2 - 1, paint);
        else
        {
            using var tint = SKColorFilter.CreateBlendMode(paint.Color, SKBlendMode.Modulate);
            (paint.ColorFilter, paint.Color) = (tint, SKColors.White);
            var place = picture.FitInto(new SKRect(0, 0, Size, Size));
            Picture.Draw(picture.PixelsAt(place.Width / picture.Size.Width), surface.Canvas, place, paint);
        }
        return surface.Snapshot();
    }
}
