using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A picture from the resources, drawn at the size that it is shown at.</summary>
public sealed class Picture
{
    private const long MostPixels = 64 << 20;

    // Only mipmaps shrink a picture without jagged edges. To mix two of them would take a hundred times as long.
    private static readonly SKSamplingOptions smooth = new(SKFilterMode.Linear, SKMipmapMode.Nearest);

    private readonly SKRect border;

    // A packaged picture has a file, any other all of its pixels.
    private readonly PictureFile? file;
    private readonly SKImage? whole;

    public Picture(string name, SKImage image, SKRect border, float pixelsPerUnit = 2) =>
        (Name, whole, this.border, Size) =
            (name, image, border, new SKSize(image.Width / pixelsPerUnit, image.Height / pixelsPerUnit));

    internal Picture(string name, PictureFile file, SKRect border, SKSize size) =>
        (Name, this.file, this.border, Size) = (name, file, border, size);

    public string Name { get; }

    /// <summary>Its own size in canvas units.</summary>
    public SKSize Size { get; }

    /// <summary>The largest place of the picture's own shape in the middle of a room.</summary>
    public SKRect FitInto(SKRect room) => room.AspectFit(Size);

    /// <summary>
    /// Reads a picture that is not packaged, on any thread. None when it is damaged or far too large.
    /// </summary>
    public static Picture? Decode(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        if (codec is null || (long)codec.Info.Width * codec.Info.Height > MostPixels) return null;
        using var bitmap = SKBitmap.Decode(codec);
        if (bitmap is null) return null;
        bitmap.SetImmutable();
        return new Picture(name, SKImage.FromBitmap(bitmap), default, pixelsPerUnit: 1);
    }

    /// <summary>The pixels to draw with where one unit of the picture covers so many of the screen.</summary>
    internal SKImage PixelsAt(float pixelsPerUnit) => whole ?? file!.PixelsFor(Size.Width * pixelsPerUnit);

    /// <summary>How wide those pixels are, without reading them.</summary>
    internal int WidthAt(float pixelsPerUnit) => whole?.Width ?? file!.WidthFor(Size.Width * pixelsPerUnit);

    internal void ReadAhead() => file?.ReadAhead();

    internal static void Draw(SKImage image, SKCanvas canvas, SKRect place, SKPaint paint) =>
        canvas.DrawImage(image, place, smooth, paint);

    internal void DrawTiled(SKImage image, SKCanvas canvas, SKRect place, SKPaint paint)
    {
        var toUnits = SKMatrix.CreateScale(Size.Width / image.Width, Size.Height / image.Height)
            .PostConcat(SKMatrix.CreateTranslation(place.Left, place.Top));
        paint.Shader = image.ToShader(SKShaderTileMode.Repeat, SKShaderTileMode.Repeat, smooth, toUnits);
        canvas.DrawRect(place, paint);
        paint.Shader.Dispose();
    }

    /// <summary>Nine parts: corners as they are, edges stretched along themselves, the middle both ways.</summary>
    internal void DrawSliced(SKImage image, SKCanvas canvas, SKRect place, SKPaint paint)
    {
        // In a rectangle smaller than its edges they shrink together.
        var shrink = Math.Min(1, Math.Min(
            place.Width / Math.Max(1, border.Left + border.Right),
            place.Height / Math.Max(1, border.Top + border.Bottom)));
        var (across, down) = (image.Width / Size.Width, image.Height / Size.Height);
        ReadOnlySpan<float> fromX = [0, border.Left * across, image.Width - border.Right * across, image.Width];
        ReadOnlySpan<float> fromY = [0, border.Top * down, image.Height - border.Bottom * down, image.Height];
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
