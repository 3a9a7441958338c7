/*
 * Checks layout and drawing of text by measuring real pixels. Most tests draw a block in a
 * transparent square bitmap and compare the box of coloured pixels with the size the block
 * reports. Others go through a stage with camera and canvas, or look at the layout values of a
 * text component. Arabic samples are put into visual order first, since a block gets its
 * characters in the order of drawing.
 */
using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

public sealed class TextTests
{
    /// <summary>
    /// Sides of 400 pixels leave room around the short samples at size 60, so their ink is not cut
    /// off.
    /// </summary>
    private const int Side = 400;

    private static readonly TextStyle style = new(Font.Default, 60, 700);

    private static SKPaint Paint(SKColor color) => new() { IsAntialias = true, Color = color };

    // The pixels that a text colours, in a square place.
    private static SKRectI Ink(TextBlock text, TextAlign align = TextAlign.TopLeft)
    {
        using var picture = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(picture);
        text.Draw(canvas, new SKRect(0, 0, Side, Side), align, Paint(SKColors.White));
        // The box starts inside out, so the first coloured pixel sets all four sides. Right and
        // bottom are one past the last pixel; a blank picture would give 400, 400, 0, 0.
        var (left, top, right, bottom) = (Side, Side, 0, 0);
        for (var y = 0; y < Side; y++)
            for (var x = 0; x < Side; x++)
                if (picture.GetPixel(x, y).Alpha > 100)
                    (left, top, right, bottom) =
                        (Math.Min(left, x), Math.Min(top, y), Math.Max(right, x + 1), Math.Max(bottom, y + 1));
        return new SKRectI(left, top, right, bottom);
    }

    [TestCase("HAMH")]
    [TestCase("HبمسH")]
    [TestCase("HشكرًاH")]
    public void What_is_drawn_is_as_wide_as_its_characters_say(string text)
    {
        text = Bidi.ToVisual(text);
        var width = text.Sum(style.Advance);
        // The ink's left edge is one margin of the H, so twice that is both margins together.
        var side = 2 * Ink(new TextBlock("H", style)).Left;   // an H stands as far from its left as from its right
        Assert.That(new TextBlock(text, style).Size.Width, Is.EqualTo(width).Within(0.01f));
        // The samples end in H, so the ink stops one margin before the full width. A sign drawn
        // wider or narrower than its advance would shift this edge.
        Assert.That(Ink(new TextBlock(text, style)).Right, Is.EqualTo(width - side / 2f).Within(1.5f));
    }

    [Test]
    public void Arabic_letters_touch_each_other()
    {
        // One connected run has ink in every column.
        using var picture = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(picture);
        var text = new TextBlock(Bidi.ToVisual("بينهم"), style);
        text.Draw(canvas, new SKRect(0, 0, Side, Side), TextAlign.TopLeft, Paint(SKColors.White));
        var columns = Enumerable.Range(0, Side)
            .Select(x => Enumerable.Range(0, Side).Any(y => picture.GetPixel(x, y).Alpha > 100)).ToList();
        var (first, last) = (columns.IndexOf(true), columns.LastIndexOf(true));
        // A minimum width rules out an empty picture, where both indexes are -1, and a sample that
        // shrank to one sign.
        Assert.That(last - first, Is.GreaterThan(80));
        Assert.That(columns[first..last], Has.All.True);
    }

    [TestCase(TextAlign.TopLeft, 0, 0)]
    [TestCase(TextAlign.Top, 0.5f, 0)]
    [TestCase(TextAlign.Center, 0.5f, 0.5f)]
    [TestCase(TextAlign.Right, 1, 0.5f)]
    [TestCase(TextAlign.BottomRight, 1, 1)]
    public void Texts_stand_where_they_are_told(TextAlign align, float right, float down)
    {
        var text = new TextBlock("HH", style);
        var (start, ink) = (Ink(text), Ink(text, align));
        // The share is that of the free space: 0.5 puts half of it before the text. Measuring from
        // the top left drawing cancels the margins inside the letters.
        Assert.That(ink.Left - start.Left, Is.EqualTo((Side - text.Size.Width) * right).Within(1));
        Assert.That(ink.Top - start.Top, Is.EqualTo((Side - text.Size.Height) * down).Within(1));
    }

    [Test]
    public void Lines_break_between_words_and_where_the_text_says()
    {
        // Dividing the height by the pitch gives the number of lines, the empty one between two
        // breaks included.
        float Lines(string text, float width) => new TextBlock(text, style, width).Size.Height / style.LinePitch;
        Assert.That(Lines("one two three four", 1000), Is.EqualTo(1));
        Assert.That(Lines("one two three four", 360), Is.EqualTo(2));
        Assert.That(Lines("one\n\ntwo", 300), Is.EqualTo(3));
        Assert.That(Lines("incomprehensible", 100), Is.EqualTo(1), "a word is never cut");
        Assert.That(new TextBlock("one two three four", style, 360).Size.Width, Is.LessThanOrEqualTo(360));
    }

    [Test]
    public void Tags_colour_letters_and_take_no_room()
    {
        const string Text = "H<color=#FF0000>H</color>";
        var tagged = new TextBlock(Text, style, hasColorTags: true);
        using var picture = new SKBitmap(Side, Side);
        using var canvas = new SKCanvas(picture);
        tagged.Draw(canvas, new SKRect(0, 0, Side, Side), TextAlign.TopLeft, Paint(SKColors.Blue));
        // The helper draws in white, which does not matter because it looks at alpha alone.
        var ink = Ink(tagged);
        // Two pixels in from either end lie within the outer stems: the first H keeps the paint's
        // blue, the tagged one is red. Right is exclusive, hence 3 there.
        Assert.That(picture.GetPixel(ink.Left + 2, ink.MidY), Is.EqualTo(SKColors.Blue));
        Assert.That(picture.GetPixel(ink.Right - 3, ink.MidY), Is.EqualTo(SKColors.Red));
        // Without the flag the tags are laid out as ordinary characters and make the line much
        // wider.
        Assert.That(new TextBlock(Text, style).Size.Width, Is.GreaterThan(2 * tagged.Size.Width), "shown as text");
    }

    [Test]
    public void Texts_change_sides_with_the_language()
    {
        using var display = new MemoryDisplay();
        // The display is given to the stage before the first frame, as the frame draws into it.
        Stage.Begin().Drawing.Display = display;
        new SceneItem("camera").Add<Camera>();
        var text = new SceneItem("text", new SceneItem("canvas").Add<Canvas>().Item).Add<TextGraphic>();
        text.Placement.Size = new Vector2(1000, 100);
        (text.Text, text.FontSize, text.Align) = ("HH", 100, TextAlign.Left);
        Stage.Current.Frame(0);
        Assert.That(HasInk(0.1f), Is.True);
        Stage.Current.Layout.IsMirrored = true;
        // The mirrored side shows in the picture after another frame; zero seconds draw it without
        // letting time pass.
        Stage.Current.Frame(0);
        Assert.That((HasInk(0.1f), HasInk(0.9f)), Is.EqualTo((false, true)));

        bool HasInk(float share)
        {
            using var picture = SKBitmap.FromImage(display.Picture());
            // A strip of a tenth of the width around the share is searched along the middle row:
            // 0.1 looks from 5 to 15 percent.
            var (from, to) = ((int)((share - 0.05f) * picture.Width), (int)((share + 0.05f) * picture.Width));
            return Enumerable.Range(from, to - from).Any(x => picture.GetPixel(x, picture.Height / 2).Red > 100);
        }
    }

    [Test]
    public void An_equal_text_asks_for_no_layout_and_no_drawing()
    {
        Stage.Begin();
        var text = new SceneItem("text").Add<TextGraphic>();
        text.Text = "12";
        var version = text.LookVersion;
        // This makes a second string object with the same characters, so a comparison by reference
        // would count it as a change.
        text.Text = new string("12");
        text.FontSize = text.FontSize;
        Assert.That(text.LookVersion, Is.EqualTo(version));
        text.Placement.Size = new Vector2(10);
        text.Text = "1212";
        // The preferred width belongs to the new text on one line, not to the old text or the box
        // of 10 units.
        Assert.That(text.PreferredWidth, Is.EqualTo("1212".Sum(text.Style.Advance)).Within(0.01f));
    }
}
