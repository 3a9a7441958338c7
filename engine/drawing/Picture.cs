using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A picture from the resources, drawn at the size that it is shown at.</summary>
public sealed class Picture(string name, SKImage image, SKRect border, float pixelsPerUnit = 2)
{
    private const long MostPixels = 64 << 20;

    // Pictures are kept at twice the size in which they appear; only mipmaps shrink them without jagged edges.
    // To mix two of them would take a hundred times as long.
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    public string Name => name;

    public SKImage Image => image;

    /// <summary>The edges that keep their size when the picture is stretched, in canvas units.</summary>
    public SKRect Border => border;

    /// <summary>Its own size in canvas units.</summary>
    public SKSize Size { get; } = new(image.Width / pixelsPerUnit, image.Height / pixelsPerUnit);

    /// <summary>The largest place of the picture's own shape in the middle of a room.</summary>
    public SKRect FitInto(SKRect room) => room.AspectFit(Size);

    /// <summary>
    /// Reads a picture that is not packaged, on any thread. None when it is damaged or far too large.
    /// </summary>
    public static Picture? Decode(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels) return null;
        if (SKBitmap.Decode(codec) is not { } bitmap) return null;
        bitmap.SetImmutable();
        return new Picture(name, SKImage.FromBitmap(bitmap), default, pixelsPerUnit: 1);
    }

    internal void Draw(SKCanvas canvas, SKRect place, SKPaint paint) => canvas.DrawImage(image, place, smooth, paint);

    internal void DrawTiled(SKCanvas canvas, SKRect place, SKPaint paint)
    {
        var toUnits = SKMatrix.CreateScale(1 / pixelsPerUnit, 1 / pixelsPerUnit)
            .PostConcat(SKMatrix.CreateTranslation(place.Left, place.Top));
        paint.Shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, smooth, toUnits);
        canvas.DrawRect(place, paint);
        paint.Shader.Dispose();
    }

    /// <summary>Nine parts: corners as they are, edges stretched along themselves, the middle both ways.</summary>
    internal void DrawSliced(SKCanvas canvas, SKRect place, SKPaint paint)
    {
        // In a rectangle smaller than its edges they shrink together.
        var shrink = Math.Min(1, Math.Min(
            place.Width / Math.Max(1, border.Left + border.Right),
            place.Height / Math.Max(1, border.Top + border.Bottom)));
        ReadOnlySpan<float> fromX =
            [0, border.Left * pixelsPerUnit, image.Width - border.Right * pixelsPerUnit, image.Width];
        ReadOnlySpan<float> fromY =
            [0, border.Top * pixelsPerUnit, image.Height - border.Bottom * pixelsPerUnit, image.Height];
        ReadOnlySpan<float> toX =
            [place.Left, place.Left + border.Left * shrink, place.Right - border.Right * shrink, place.Right];
        ReadOnlySpan<float> toY =
            [place.Top, place.Top + border.Top * shrink, place.Bottom - border.Bottom * shrink, place.Bottom];
        for (var y = 0; y < 3; y++)
            for (var x = 0; x < 3; x++)
            {
                var from = new SKRect(fromX[x], fromY[y], fromX[x + 1], fromY[y + 1]);
                var to = new SKRect(toX[x], toY[y], toX[x + 1], toY[y + 1]);
                if (from.Width > 0 && from.Height > 0 && to.Width > 0 && to.Height > 0)
                    canvas.DrawImage(image, from, to, smooth, paint);
            }
    }
}
