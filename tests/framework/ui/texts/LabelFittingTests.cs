/*
 * Lays a label out twice in each case: first in a practically boundless room, which gives the
 * width and height of the text on one line, then in a room cut to fractions of these. The height
 * of the second layout grows with both the number of lines and the font size, so it is compared
 * with their product.
 */
using SkiaSharp;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

public sealed class LabelFittingTests
{
    /// <summary>
    /// Half of this text takes about 0.49 of its width. A room of 0.35 therefore holds one word a
    /// line, or two lines shrunk to 0.35 / 0.49, about 0.72.
    /// </summary>
    private const string English = "haul away haul away";
    private const string Arabic = "اسحب الحبل اسحب الحبل";

    // The room is given in widths and heights of the text on one line; the size as a share of the full one.
    [TestCase(English, 1.5f, 3f, true, 0, 1, 1f, Description = "wide: it stays as it is")]
    [TestCase(English, 0.6f, 3f, true, 0, 2, 1f, Description = "narrow: it breaks before it shrinks")]
    [TestCase(English, 0.35f, 5f, true, 0, 4, 1f)]
    [TestCase(English, 0.5f, 3f, false, 0, 1, 0.5f, Description = "it must not break")]
    [TestCase(English, 0.7f, 1f, true, 0, 1, 0.7f, Description = "a second line would make it smaller")]
    [TestCase(English, 0.35f, 5f, true, 2, 2, 0.72f, Description = "two lines at most")]
    [TestCase(English, 2f, 0.5f, true, 0, 1, 0.5f, Description = "low")]
    [TestCase(Arabic, 0.6f, 3f, true, 0, 2, 1f)]
    [TestCase(Arabic, 0.5f, 3f, true, 1, 1, 0.5f)]
    public void A_text_stays_inside_its_rectangle_as_large_as_it_can(
        string text, float width, float height, bool wraps, int mostLines, int lines, float size)
    {
        Stage.Begin();
        var label = new SceneItem("label").Add<Probe>();
        (label.FontSize, label.Text) = (100, text);
        // Measured before the wrapping is set, so this stays the yardstick for one line at size
        // 100.
        var full = label.SizeIn(new SKSize(10_000, 10_000));
        (label.Wraps, label.MaxWrapLines) = (wraps, mostLines);

        var fitted = label.SizeIn(new SKSize(full.Width * width, full.Height * height));

        Assert.That(fitted.Width, Is.LessThanOrEqualTo(full.Width * width + 1));
        Assert.That(fitted.Height / full.Height, Is.EqualTo(lines * size).Within(0.04f));
    }

    private sealed class Probe : Label
    {
        public SKSize SizeIn(SKSize room) => Arrange(room).Size;
    }
}
