using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

public sealed class PictureFileTests
{
    private const string Fox = "avatars/fox";

    private MemoryDisplay display = null!;
    private Image image = null!;

    private static byte[] Whole => Resources.Bytes(Fox)!;

    [SetUp]
    public void Begin()
    {
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
        Screen.FitInto(540, 960);
        image = new SceneItem("image", new SceneItem("canvas").Add<Canvas>().Item).Add<Image>();
    }

    [TearDown]
    public void End() => display.Dispose();

    [TestCase(1, 1, 540)]
    [TestCase(3, 1, 540)]
    [TestCase(1, 3, 540)]
    [TestCase(1, 1, 900)]
    public void A_picture_is_as_sharp_as_its_whole_file_when_it_grows(float stretch, float scale, int screenWidth)
    {
        var file = new PictureFile(ContentFiles.Find().Locate(Fox, ".png")!, SKBitmap.DecodeBounds(Whole).Size);
        var size = Resources.Picture(Fox)!.Size;
        Show(new Picture(Fox, file, default, size));
        image.Placement.Size *= stretch;
        image.Placement.LocalScale = new Vector3(scale);
        Screen.FitInto(screenWidth, screenWidth * 16 / 9);
        var seen = Rest();

        image.Picture = Picture.Decode(Fox, Whole);

        AssertAlike(seen, Rest());
    }

    [Test]
    public void Pictures_that_were_seen_long_ago_make_room_and_come_back()
    {
        var first = Show(Resources.Picture(Fox)!);
        var paths = Resources.Text("pictures")!.Split('\n').Select(line => line.Split('\t')[0])
            .Where(path => path.StartsWith("art/", StringComparison.Ordinal));
        foreach (var path in paths) Resources.Picture(path)!.PixelsAt(0.5f);

        Assert.That(PictureFile.KeptPixels, Is.LessThanOrEqualTo(12 * 540 * 960));
        image.Picture = null;
        Rest();
        AssertAlike(first, Show(Resources.Picture(Fox)!));
    }

    private static void AssertAlike(byte[] one, byte[] other) =>
        Assert.That(one.Zip(other, (a, b) => Math.Abs(a - b)).Max(), Is.LessThan(8));

    private byte[] Show(Picture picture)
    {
        image.Picture = picture;
        image.UseNativeSize();
        return Rest();
    }

    private byte[] Rest()
    {
        for (var i = 0; i < 8; i++) Stage.Current.Frame(0.016);
        using var picture = display.Picture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.Bytes;
    }
}
