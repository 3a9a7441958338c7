using System.Threading;
using SkiaSharp;

namespace Wordtug.Tests;

/// <summary>On a live screen, only what can hardly be seen may be missing while its picture is finished.</summary>
public class WingsTests
{
    private static readonly Color red = new(1, 0, 0), blue = new(0, 0, 1);

    private MemoryDisplay display = null!;
    private SceneItem canvas = null!;

    private SKColor Middle => display.BeginFrame().PeekPixels().GetPixelColor(135, 240);

    [SetUp]
    public void Begin()
    {
        Screen.FitInto(270, 480);
        Stage.Begin().Drawing.Display = display = new MemoryDisplay { IsLive = true };
        canvas = new SceneItem("canvas").Add<Canvas>().Item;
        Step();
    }

    [TearDown]
    public void End() => display.Dispose();

    [TestCase(0.2f, 0)]
    [TestCase(0.6f, 153)]
    public void What_fades_in_is_missing_from_its_first_frame_only_while_it_is_faint(float alpha, int firstRed)
    {
        Cover(red).Alpha = alpha;
        Step();
        Assert.That(Middle.Red, Is.EqualTo(firstRed).Within(1));
        StepUntil(() => Math.Abs(Middle.Red - 255 * alpha) <= 1);
    }

    [Test]
    public void What_would_be_missed_comes_on_at_once()
    {
        var group = Cover(red);
        group.Alpha = 0.2f;
        Step();
        group.Alpha = 1;
        Step();
        Assert.That(Middle, Is.EqualTo(SKColors.Red));
    }

    [TestCase(0.8f, 0)]
    [TestCase(0.4f, 153)]
    public void What_comes_under_a_fading_screen_waits_only_while_that_hides_it(float alphaAbove, int firstRed)
    {
        var above = Cover(blue);
        Step();
        above.Alpha = alphaAbove;
        Cover(red).Item.SiblingIndex = 0;
        Step();
        Assert.That(Middle.Red, Is.EqualTo(firstRed).Within(1));
        StepUntil(() => Math.Abs(Middle.Red - 255 * (1 - alphaAbove)) <= 1);
    }

    [Test]
    public void An_afterimage_stays_whole_until_the_next_screen_is_there()
    {
        var before = Cover(red);
        Step();
        Stage.Current.Post(() =>
        {
            Afterimage.Leave();
            before.Item.IsActive = false;
            var next = new SceneItem("next", canvas);
            next.Placement.Fill();
            next.Add<Intricate>();
        });
        for (var i = 0; i < 4; i++)
        {
            Step();
            Assert.That(Middle, Is.EqualTo(SKColors.Red), $"frame {i}");
        }
    }

    [Test]
    public void A_frozen_screen_misses_nothing_that_waits_below_it()
    {
        Cover(red).Alpha = 0.2f;
        var frozen = new SceneItem("frozen", canvas);
        frozen.Placement.Fill();
        frozen.Add<FrozenScreen>().Dim = Color.Clear;
        Step();
        Assert.That(Middle.Red, Is.EqualTo(51).Within(1));
    }

    private static void Step() => Stage.Current.Frame(0.016);

    private static void StepUntil(Func<bool> isDone) => Assert.That(SpinWait.SpinUntil(() =>
    {
        Step();
        return isDone();
    }, TimeSpan.FromSeconds(30)));

    private CanvasGroup Cover(Color color)
    {
        var item = new SceneItem("cover", canvas);
        item.Placement.Fill();
        item.Add<Image>().Color = color;
        return item.Add<CanvasGroup>();
    }

    /// <summary>Takes longer to finish than the frames of a test.</summary>
    private sealed class Intricate : Graphic
    {
        protected internal override void Draw(Painter painter)
        {
            using var blur = SKMaskFilter.CreateBlur(SKBlurStyle.Normal, 60);
            using var paint = new SKPaint { Color = SKColors.Red, MaskFilter = blur };
            for (var i = 0; i < 100; i++) painter.Canvas.DrawOval(painter.Rect, paint);
        }
    }
}
