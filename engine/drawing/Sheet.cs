using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The pixels for one print. The main thread takes them, whichever draws on them: Linux gives each thread a heap of its
/// own, and each heap stays as large as it ever was.
/// </summary>
internal readonly record struct Sheet(SKData? Pixels, SKRectI Place, Shape Shape) : IDisposable
{
    public SKImageInfo Info => new(Place.Width, Place.Height);

    /// <summary>Commands that cover no pixel get none.</summary>
    public static Sheet For(SKPicture commands, Shape shape)
    {
        var place = SKRectI.Ceiling(shape.ToMatrix().MapRect(commands.CullRect), outwards: true);
        if (place.Width <= 0 || place.Height <= 0) return default;
        return new Sheet(SKData.Create(new SKImageInfo(place.Width, place.Height).BytesSize64), place, shape);
    }

    public void Dispose() => Pixels?.Dispose();
}
