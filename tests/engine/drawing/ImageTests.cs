using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

/// <summary>
/// A picture of 8 by 8 units with red edges of 2 units around a blue middle, shown 40 units wide and high.
/// </summary>
public class ImageTests
{
    private static readonly SKColor red = new(255, 0, 0), blue = new(0, 0, 255), none = SKColors.Black;

    private MemoryDisplay display = null!;
    private Image image = null!;

    [SetUp]
    public void Begin()
    {
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
        image = new SceneItem("image", new SceneItem("canvas").Add<Canvas>().Item).Add<Image>();
        image.Placement.Size = new Vector2(40);
        image.Picture = Framed();
    }

    [TearDown]
    public void End() => display.Dispose();

    // Places are counted from the upper left corner of the image.
    [TestCase(ImageMode.Simple, 5, 20, true)]     // the edge is stretched to 10
    [TestCase(ImageMode.Simple, 15, 20, false)]
    [TestCase(ImageMode.Sliced, 1, 20, true)]     // the edge keeps its 2 units
    [TestCase(ImageMode.Sliced, 5, 20, false)]
    [TestCase(ImageMode.Sliced, 39, 39, true)]
    [TestCase(ImageMode.Tiled, 4, 4, false)]      // the middle of the first and of the last tile
    [TestCase(ImageMode.Tiled, 8, 4, true)]
    [TestCase(ImageMode.Tiled, 36, 36, false)]
    public void Shows_the_picture_by_its_mode(ImageMode mode, int x, int y, bool isEdge)
    {
        image.mode = mode;
        Assert.That(PixelAt(x, y), Is.EqualTo(isEdge ? red : blue));
    }

    [TestCase(FillFrom.Left, 5, 20, 35, 20)]
    [TestCase(FillFrom.Right, 35, 20, 5, 20)]
    [TestCase(FillFrom.Top, 20, 5, 20, 35)]
    [TestCase(FillFrom.Bottom, 20, 35, 20, 5)]
    [TestCase(FillFrom.Clockwise, 35, 5, 5, 5)]
    public void Fills_from_its_side(FillFrom side, int filledX, int filledY, int emptyX, int emptyY)
    {
        (image.mode, image.fillFrom, image.FillAmount) = (ImageMode.Filled, side, 0.5f);
        Assert.That(PixelAt(filledX, filledY), Is.EqualTo(red));
        Assert.That(PixelAt(emptyX, emptyY), Is.EqualTo(none));
    }

    [Test]
    public void Keeps_its_shape_takes_its_own_size_and_is_tinted()
    {
        image.Color = new Color(0.2f, 0, 7);   // clamped when drawn
        image.Placement.Size = new Vector2(40, 20);
        image.keepsShape = true;
        Assert.That(PixelAt(5, 20), Is.EqualTo(none));
        Assert.That(PixelAt(11, 20), Is.EqualTo(new SKColor(51, 0, 0)));
        Assert.That(PixelAt(20, 20), Is.EqualTo(blue));

        image.UseNativeSize();
        Assert.That(image.Placement.Size, Is.EqualTo(new Vector2(8)));
    }

    private static Picture Framed()
    {
        using var surface = SKSurface.Create(new SKImageInfo(16, 16));
        surface.Canvas.Clear(red);
        using var paint = new SKPaint { Color = blue };
        surface.Canvas.DrawRect(4, 4, 8, 8, paint);
        return new Picture("framed", surface.Snapshot(), new SKRect(2, 2, 2, 2));
    }

    private SKColor PixelAt(int x, int y)
    {
        Stage.Current.Frame(0.016);
        using var picture = display.Picture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.GetPixel(540 - 20 + x, 960 - 20 + y);
    }
}
