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
        window.Clear(SKColors.Red);

        Surround.Paint(window, SKRectI.Create(left, top, 45, 80), new Color(0, 1, 0));

        Assert.That(pixels.Pixels.Count(pixel => pixel == SKColors.Red), Is.EqualTo(45 * 80));
        Assert.That(pixels.Pixels.Count(pixel => pixel.Green > Math.Max(pixel.Red, pixel.Blue) + 30),
            Is.EqualTo(width * height - 45 * 80));
    }
}
