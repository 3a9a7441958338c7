using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>A finished picture of drawing commands in one shape, with its corner counted from their origin.</summary>
internal readonly record struct Print(SKImage? Image, Shape Shape, SKPointI Corner, bool IsOpaque)
{
    /// <summary>Draws the commands, on any thread. A sheet without pixels gives no image.</summary>
    public static Print Of(SKPicture commands, SKColorFilter? filter, Sheet sheet)
    {
        if (sheet.Pixels is null) return default;
        // A surface would leave much more garbage behind.
        using var bitmap = new SKBitmap();
        bitmap.InstallPixels(sheet.Info, sheet.Pixels.Data);
        using (var canvas = new SKCanvas(bitmap))
        using (var paint = filter is null ? null : new SKPaint { ColorFilter = filter })
        {
            canvas.Clear();
            canvas.Translate(-sheet.Place.Left, -sheet.Place.Top);
            canvas.DrawPicture(commands, sheet.Shape.ToMatrix(), paint);
        }
        using var pixels = bitmap.PeekPixels();
        var image = SKImage.FromPixels(sheet.Info, sheet.Pixels);
        return new Print(image, sheet.Shape, sheet.Place.Location, pixels.ComputeIsOpaque());
    }
}
