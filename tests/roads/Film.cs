using SkiaSharp;

namespace Wordtug.Tests;

/// <summary>
/// Watches a way from one screen to another frame by frame. Where much of the screen changes within one frame by more
/// than a fade does, it cuts or flashes. With a folder in $FILM the frames are kept there, laid out on one sheet a way.
/// </summary>
internal sealed class Film
{
    /// <summary>The share of the screen that a quick slide changes within one frame.</summary>
    public const double Slide = 0.4;

    // No more than a button that lights up, or a small panel that goes.
    private const double Usual = 0.1;

    // Of 255; the quickest fade takes a few frames.
    private const int Sudden = 64;

    private const int Columns = 9, Rows = 16, FramesAcross = 12;

    private static readonly string? folder = Keepsakes.Place("FILM");

    private readonly TestGame game;
    private readonly List<SKImage> frames = [];
    private readonly List<string> cuts = [];

    public Film(TestGame game)
    {
        this.game = game;
        game.Do(folder is null ? "resize 108 192" : "resize 216 384");
    }

    /// <summary>Goes a way, and watches for so many seconds more.</summary>
    /// <param name="most">The share of the screen that may change suddenly.</param>
    public void Watch(string name, Action way, double seconds = 0.6, double most = Usual)
    {
        var (before, number) = (Array.Empty<SKColor>(), 0);
        game.Camera = picture =>
        {
            var now = Shrink(picture);
            var changed = now.Zip(before).Count(pair => IsSudden(pair.First, pair.Second)) / (double)now.Length;
            if (changed > most) cuts.Add($"{name}: frame {number} changes {changed:P0} of the screen at once");
            if (folder is null || now.SequenceEqual(before)) picture.Dispose();
            else frames.Add(picture);
            (before, number) = (now, number + 1);
        };
        way();
        game.Run(seconds);
        game.Camera = null;
        if (folder is not null) Keep(Path.Combine(Directory.CreateDirectory(folder).FullName, $"{name}.png"));
    }

    public void ExpectNoCut() => Assert.That(cuts, Is.Empty);

    private static bool IsSudden(SKColor now, SKColor before) => Sudden < Math.Max(Math.Abs(now.Red - before.Red),
        Math.Max(Math.Abs(now.Green - before.Green), Math.Abs(now.Blue - before.Blue)));

    // The mean colour of each field: what only moves a little stays as it is.
    private static SKColor[] Shrink(SKImage picture)
    {
        using var pixels = picture.PeekPixels();
        var (width, height) = (picture.Width / Columns, picture.Height / Rows);
        var fields = new SKColor[Columns * Rows];
        for (var field = 0; field < fields.Length; field++)
        {
            var (red, green, blue) = (0, 0, 0);
            for (var i = 0; i < width * height; i++)
            {
                var color = pixels.GetPixelColor(
                    field % Columns * width + i % width, field / Columns * height + i / width);
                (red, green, blue) = (red + color.Red, green + color.Green, blue + color.Blue);
            }
            var count = width * height;
            fields[field] = new SKColor((byte)(red / count), (byte)(green / count), (byte)(blue / count));
        }
        return fields;
    }

    private void Keep(string file)
    {
        const int Gap = 4;
        var (width, height) = (frames[0].Width + Gap, frames[0].Height + Gap);
        var down = (frames.Count + FramesAcross - 1) / FramesAcross;
        using var sheet = SKSurface.Create(new SKImageInfo(FramesAcross * width, down * height));
        for (var i = 0; i < frames.Count; i++)
        {
            sheet.Canvas.DrawImage(
                frames[i], i % FramesAcross * width, i / FramesAcross * height, SKSamplingOptions.Default);
            frames[i].Dispose();
        }
        frames.Clear();
        using var picture = sheet.Snapshot();
        using var data = picture.Encode(SKEncodedImageFormat.Png, 100);
        File.WriteAllBytes(file, data.ToArray());
    }
}
