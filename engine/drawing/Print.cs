using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A finished picture of drawing commands in one shape, with its corner counted from their origin.</summary>
internal readonly record struct Print(SKImage? Image, Shape Shape, SKPointI Corner, bool IsOpaque)
{
    /// <summary>Draws the commands, on any thread. Those that cover no pixel give no image.</summary>
    public static Print Of(SKPicture commands, SKColorFilter? filter, Shape shape)
    {
        var matrix = shape.ToMatrix();
        var place = SKRectI.Ceiling(matrix.MapRect(commands.CullRect), outwards: true);
        if (place.Width <= 0 || place.Height <= 0) return default;
        // A surface would leave much more garbage behind.
        using var bitmap = new SKBitmap(new SKImageInfo(place.Width, place.Height));
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = filter is null ? null : new SKPaint { ColorFilter = filter })
        {
            canvas.Clear();
            canvas.Translate(-place.Left, -place.Top);
            canvas.DrawPicture(commands, matrix, paint);
        }
        bitmap.SetImmutable();   // else the image would be a copy
        using var pixels = bitmap.PeekPixels();
        return new Print(SKImage.FromBitmap(bitmap), shape, place.Location, pixels.ComputeIsOpaque());
    }
}
