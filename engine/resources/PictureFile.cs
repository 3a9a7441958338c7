using System.Threading;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The pixels of a packaged picture. The build makes it whole, halved and halved again; the smallest that looks sharp
/// is read, and let go of when many others were wanted since.
/// </summary>
internal sealed class PictureFile(string file, SKSizeI wholeSize)
{
    // A whole picture is made for a screen of this size.
    private const int WidestScreen = 2160, TallestScreen = 3840;

    // The map, a round and the tabs fit in, so that going between them reads nothing anew.
    private const int ScreensKept = 12;

    private static readonly string[] endings = [".png", ".half.png", ".quarter.png"];

    // The one that was wanted longest ago comes first.
    private static readonly List<PictureFile> kept = [];

    private readonly Lock reading = new();
    private SKImage? pixels;

    /// <summary>How many pixels of all pictures are in memory.</summary>
    public static long KeptPixels { get; private set; }

    private static long MostKeptPixels => ((long)ScreensKept * WidestScreen * TallestScreen) >> (2 * UsualHalvings);

    private static int UsualHalvings => Halvings(WidestScreen, Screen.Width);

    /// <summary>Reads what a screen like this one will most likely need, on any thread.</summary>
    public void ReadAhead()
    {
        lock (reading) Keep(pixels ?? Read(UsualHalvings));
    }

    /// <summary>How wide the smallest copy is that looks sharp across so many pixels.</summary>
    public int WidthFor(float width) => Halved(wholeSize.Width, Halvings(wholeSize.Width, width));

    /// <summary>Pixels that look sharp across so many. Only the main thread asks, and keeps none.</summary>
    public SKImage PixelsFor(float width)
    {
        lock (reading) Keep(pixels?.Width >= WidthFor(width) ? pixels : Read(Halvings(wholeSize.Width, width)));
        while (KeptPixels > MostKeptPixels && Oldest() is var oldest && oldest != this)
            lock (oldest.reading) oldest.Keep(null);
        return pixels!;
    }

    private static int Halvings(int whole, float wanted)
    {
        var halvings = endings.Length - 1;
        while (halvings > 0 && Halved(whole, halvings) + 1 < wanted) halvings--;
        return halvings;
    }

    private static int Halved(int pixels, int times) => (pixels + (1 << times) - 1) >> times;

    private static PictureFile Oldest()
    {
        lock (kept) return kept[0];
    }

    // What is on the screen loses nothing by a change: its drawing commands hold the old pixels themselves.
    private void Keep(SKImage? image)
    {
        lock (kept)
        {
            kept.Remove(this);
            if (image is not null) kept.Add(this);
            if (image == pixels) return;
            KeptPixels += Count(image) - Count(pixels);
            pixels?.Dispose();
            pixels = image;
        }

        static long Count(SKImage? image) => image is null ? 0 : (long)image.Width * image.Height;
    }

    private SKImage Read(int halvings)
    {
        var copy = Path.ChangeExtension(file, endings[halvings]);
        using var bitmap = SKBitmap.Decode(copy) ?? Damaged(copy, halvings);
        bitmap.SetImmutable();   // the image then shares the pixels
        return SKImage.FromBitmap(bitmap);
    }

    private SKBitmap Damaged(string copy, int halvings)
    {
        EngineLog.Error($"The picture '{copy}' is damaged.");
        var blank = new SKBitmap(Halved(wholeSize.Width, halvings), Halved(wholeSize.Height, halvings));
        blank.Erase(SKColors.Transparent);
        return blank;
    }
}
