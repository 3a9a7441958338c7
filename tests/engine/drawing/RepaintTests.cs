using System.Numerics;
using System.Threading;
using SkiaSharp;

namespace Wordtug.Tests;

/// <summary>Only changes are painted; what is on the screen must still be what a whole new painting shows.</summary>
public class RepaintTests
{
    private readonly Random chance = new(7);
    private MemoryDisplay display = null!;
    private List<SceneItem> items = null!;

    [SetUp]
    public void Begin()
    {
        Screen.FitInto(270, 480);
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
        var canvas = new SceneItem("canvas").Add<Canvas>().Item;
        items = [];
        for (var i = 0; i < 40; i++)
        {
            var item = new SceneItem($"item {i}", i % 3 == 0 ? canvas : items[i - 1]);
            item.Placement.Size = new Vector2(150, 150);
            if (i % 7 == 2) item.Add<Mask>().radius = 30;
            if (i % 5 == 0) item.Add<CanvasGroup>();
            var plate = item.Add<Plate>();
            (plate.LipHeight, plate.ShadowDrop, plate.ShadowBlur) = (8, 10, 12);
            items.Add(item);
        }
    }

    [TearDown]
    public void End() => display.Dispose();

    [Test]
    public void Painting_only_changes_shows_the_same_as_painting_all()
    {
        for (var round = 0; round < 200; round++)
        {
            for (var i = 0; i < 4; i++)
                Change(items[chance.Next(items.Count)]);
            var drifting = items[chance.Next(items.Count)];
            for (var frame = 0; frame < 7; frame++)
            {
                if (frame < 4) drifting.Placement.AnchoredPosition += new Vector2(1.3f, 0.7f);
                Stage.Current.Frame(0.016);
            }
            var partly = Pixels();
            Stage.Current.Drawing.Repaint();
            Stage.Current.Frame(0.016);
            // A mask's soft edge cuts a finished picture once, but each of the commands that it is made of.
            Assert.That(LargestDifference(Pixels(), partly), Is.LessThan(40), $"round {round}");
        }
    }

    [Test]
    public void What_comes_back_unseen_shows_when_its_group_fades_in()
    {
        var canvas = new SceneItem("above").Add<Canvas>();
        canvas.sortOrder = 1;
        var group = new SceneItem("group", canvas.Item).Add<CanvasGroup>();
        group.Placement.Fill();
        var plate = new SceneItem("plate", group.Item).Add<Plate>();
        plate.Placement.Fill();
        plate.Color = new Color(1, 0, 0);
        Stage.Current.Frame(0.016);
        group.Item.IsActive = false;
        Stage.Current.Frame(0.016);
        group.Alpha = 0;
        group.Item.IsActive = true;
        Stage.Current.Frame(0.016);
        var without = Pixels();
        group.Alpha = 1;
        Stage.Current.Frame(0.016);
        Assert.That(LargestDifference(Pixels(), without), Is.GreaterThan(100));
    }

    [Test]
    public void What_was_squashed_is_sharp_as_soon_as_it_opens()
    {
        var canvas = new SceneItem("above").Add<Canvas>();
        canvas.sortOrder = 1;
        var eye = new SceneItem("eye", canvas.Item).Add<ProgressRing>().Placement;
        Show(0.02f, frames: 5);
        Show(1, frames: 1);
        var opened = Pixels();
        Show(1, frames: 5);
        Assert.That(LargestDifference(Pixels(), opened), Is.LessThan(40));

        void Show(float height, int frames)
        {
            eye.LocalScale = new Vector3(1, height, 1);
            for (var i = 0; i < frames; i++) Stage.Current.Frame(0.016);
        }
    }

    [Test]
    public void A_frame_without_changes_allocates_and_draws_nothing()
    {
        for (var frame = 0; frame < 10; frame++)
            Stage.Current.Frame(0.016);
        var before = GC.GetAllocatedBytesForCurrentThread();
        for (var frame = 0; frame < 100; frame++)
            Stage.Current.Frame(0.016);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    [Test]
    public void Nothing_keeps_a_picture_after_the_end()
    {
        Stage.Current.Frame(0.016);
        var drawn = Stage.Current.Drawing.Drawn.ToArray();
        Assert.That(drawn, Has.Some.Property("Finished").Not.Null);
        Stage.Current.End();
        Assert.That(drawn, Has.All.Property("Finished").Null);
    }

    [TestCase(0.1f, 10)]
    [TestCase(0.45f, 15)]
    [TestCase(0.6f, 30)]
    public void A_live_screen_paints_slow_drift_less_often_but_never_in_steps_above_a_pixel(float pixels, int painted)
    {
        var drifting = ShowLive(new Vector2(400, 400));
        var (count, before) = (0, Array.Empty<byte>());
        for (var frame = -6; frame < 30; frame++)
        {
            drifting.Placement.AnchoredPosition += new Vector2(pixels * 1080 / Screen.Width, 0);
            Stage.Current.Frame(0.016);
            var now = Pixels();
            if (frame >= 0 && !now.SequenceEqual(before)) count++;
            before = now;
        }
        Assert.That(count, Is.EqualTo(painted));
    }

    [Test]
    public void A_live_screen_shows_a_large_graphic_at_once_and_never_the_picture_of_its_former_look()
    {
        Screen.FitInto(540, 960);
        var plate = ShowLive(new Vector2(1000, 1800));
        Stage.Current.Frame(0.016);
        Assert.That(plate.Drawn!.Finished, Is.Null, "the frame has not waited for it");
        Assert.That(Middle(), Is.EqualTo(SKColors.White));

        plate.Color = new Color(1, 0, 0);
        Assert.That(SpinWait.SpinUntil(IsFinishedInNextFrame, TimeSpan.FromSeconds(30)));
        Assert.That(Middle(), Is.EqualTo(SKColors.Red));

        bool IsFinishedInNextFrame()
        {
            Stage.Current.Drawing.Repaint();
            Stage.Current.Frame(0.016);
            return plate.Drawn.Finished is not null;
        }

        SKColor Middle() => display.BeginFrame().PeekPixels().GetPixelColor(270, 480);
    }

    private Plate ShowLive(Vector2 size)
    {
        display.Dispose();
        Stage.Begin().Drawing.Display = display = new MemoryDisplay { IsLive = true };
        var plate = new SceneItem("plate", new SceneItem("canvas").Add<Canvas>().Item).Add<Plate>();
        plate.Placement.Size = size;
        return plate;
    }

    private void Change(SceneItem item)
    {
        var place = item.Placement;
        switch (chance.Next(9))
        {
            case 0: place.AnchoredPosition = new Vector2(chance.Next(-400, 400), chance.Next(-700, 700)); break;
            case 1: place.LocalScale = new Vector3(chance.Next(-1, 3) * 0.7f, 1, 1); break;
            case 2: place.LocalAngles = new Vector3(0, chance.Next(360), chance.Next(360)); break;
            case 3: item.SiblingIndex = chance.Next(10); break;
            case 4: item.IsActive = !item.IsActive; break;
            case 5:
                item.Get<Plate>()!.Color = new Color(chance.NextSingle(), 0.5f, 0.5f, chance.NextSingle() * 2);
                break;
            case 6: item.Get<Plate>()!.Top = new Color(chance.NextSingle(), 1, 0); break;
            case 7: if (item.Get<CanvasGroup>() is { } group) group.Alpha = chance.NextSingle() * 1.5f; break;
            case 8: place.Size = new Vector2(chance.Next(20, 300), chance.Next(20, 300)); break;
        }
    }

    private static int LargestDifference(byte[] one, byte[] other) =>
        one.Zip(other, (a, b) => Math.Abs(a - b)).Max();

    private byte[] Pixels()
    {
        using var picture = display.Picture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.Bytes;
    }
}
