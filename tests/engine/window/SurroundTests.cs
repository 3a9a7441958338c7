/*
 * Checks what is painted in a window around a picture of another shape. The tests paint into
 * bitmaps and count or compare pixels. One looks at the colour, the spared area and the shadow;
 * the other at the repetition of the pattern and the edges of its drawing.
 */
using SkiaSharp;

namespace Wordtug.Tests.Engine;

public sealed class SurroundTests
{
    [TestCase(200, 80, 78, 0)]
    [TestCase(45, 300, 0, 110)]
    public void A_window_of_another_shape_is_filled_with_the_colour_and_the_picture_is_spared(int width, int height,
        int left, int top)
    {
        using var pixels = new SKBitmap(width, height);
        using var window = new SKCanvas(pixels);
        // Red marks what stays untouched: exactly the picture's 45*80=3600 pixels must keep it. In
        // the 200 by 80 window the other 12400 must turn green.
        window.Clear(SKColors.Red);

        Surround.Paint(window, SKRectI.Create(left, top, 45, 80), new Color(0, 1, 0));

        Assert.That(pixels.Pixels.Count(pixel => pixel == SKColors.Red), Is.EqualTo(45 * 80));
        Assert.That(pixels.Pixels.Count(pixel => pixel.Green > Math.Max(pixel.Red, pixel.Blue) + 30),
            Is.EqualTo(width * height - 45 * 80));
        Assert.That(Beside(1), Is.LessThan(Beside(8) - 30), "the picture's shadow");

        // The picture touches two window edges, so one coordinate is held at 0 and the other steps
        // away from it: (77, 0) or (0, 109) for distance 1.
        int Beside(int distance) => pixels.GetPixel(Math.Max(0, left - distance), Math.Max(0, top - distance)).Green;
    }

    [Test]
    public void The_pattern_goes_on_without_a_seam_at_the_size_of_what_is_in_the_picture()
    {
        const int Tile = 480;   // half of its units, as the picture takes half of its own 1080
        // The picture starts at 1600-540=1060, so the two compared tiles, 0 to 960, stay 100
        // pixels clear of it.
        using var pixels = new SKBitmap(2 * Tile + 640, 960);
        using var window = new SKCanvas(pixels);

        Surround.Paint(window, SKRectI.Create(pixels.Width - 540, 0, 540, 960), Color.Black);

        Assert.That(Lit(0), Is.Not.Empty.And.EqualTo(Lit(Tile)));
        using var drawing = SKBitmap.Decode(Resources.Bytes("art/surround"));
        // The border pixels of the drawing must be fully transparent, as a shape that reached an
        // edge would end there in a straight cut. One index serves both directions, so the drawing
        // is taken as square.
        Assert.That(Enumerable.Range(0, drawing.Width).SelectMany<int, SKColor>(i =>
                [drawing.GetPixel(i, 0), drawing.GetPixel(i, drawing.Height - 1),
                 drawing.GetPixel(0, i), drawing.GetPixel(drawing.Width - 1, i)]),
            Is.All.EqualTo(SKColors.Empty), "what crosses an edge is cut there");

        (int, int)[] Lit(int left) => [.. from y in Enumerable.Range(0, pixels.Height)
                                          from x in Enumerable.Range(0, Tile)
                                          where pixels.GetPixel(left + x, y).Red > 20
                                          select (x, y)];
    }
}
