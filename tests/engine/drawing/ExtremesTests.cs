using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

/// <summary>Drawing what has next to no size, or must not be seen.</summary>
public sealed class ExtremesTests
{
    private MemoryDisplay display = null!;
    private SceneItem item = null!;

    [SetUp]
    public void Begin()
    {
        Screen.FitInto(108, 192);
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
        item = new SceneItem("item", new SceneItem("canvas").Add<Canvas>().Item);
    }

    [TearDown]
    public void End() => display.Dispose();

    [TestCase(20, true)]
    [TestCase(0, false)]
    [TestCase(-34, false)]
    [TestCase(0.00001f, false)]
    public void A_rope_is_drawn_whatever_its_thickness_and_without_one_shows_nothing(float thickness, bool isSeen)
    {
        item.Add<Rope>();
        item.Placement.Size = new Vector2(800, thickness);
        Assert.That(ShowsAnything(), Is.EqualTo(isSeen));
    }

    [Test]
    public void A_screen_of_very_few_rows_is_drawn([Values(1, 2, 7)] int height)
    {
        Screen.FitInto(540, height);
        item.Add<Rope>();
        item.Placement.Size = new Vector2(4000);
        Assert.That(ShowsAnything());
    }

    [TestCase("FF", true)]
    [TestCase("00", false)]
    public void The_rim_of_a_text_is_unseen_where_a_tag_hides_the_letters(string alpha, bool isSeen)
    {
        var text = item.Add<TextGraphic>();
        (text.Text, text.HasColorTags) = ($"<color=#000000{alpha}>Ahoy</color>", true);
        (text.FontSize, text.Outline, text.OutlineColor) = (200, 20, Color.White);
        item.Placement.Size = new Vector2(800);
        Assert.That(ShowsAnything(), Is.EqualTo(isSeen));
    }

    private bool ShowsAnything()
    {
        Stage.Current.Frame(1 / 60.0);
        using var picture = display.Picture();
        using var pixels = SKBitmap.FromImage(picture);
        return pixels.Pixels.Any(pixel => pixel.Red + pixel.Green + pixel.Blue > 0);
    }
}
