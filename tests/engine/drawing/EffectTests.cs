using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

public class EffectTests
{
    private static readonly SKColor red = new(255, 0, 0);

    private MemoryDisplay display = null!;
    private Camera camera = null!;
    private Image ground = null!;

    [SetUp]
    public void Begin()
    {
        Screen.FitInto(270, 480);
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
        camera = new SceneItem("camera").Add<Camera>();
        ground = Cover(CanvasMode.Camera, new Color(1, 0, 0));
    }

    [TearDown]
    public void End() => display.Dispose();

    [Test]
    public void Grey_keeps_the_brightness()
    {
        ground.Material = new Material("Grey");
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(new SKColor(76, 76, 76)));
        ground.Material = null;
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));
    }

    [Test]
    public void Holes_show_what_was_dimmed_and_wander()
    {
        var holes = new Material("Holes");
        Cover(CanvasMode.Camera, Color.Black).Material = holes;
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(SKColors.Black), "no hole without a radius");

        holes.Set("_Hole0", 0.5f, 0.9f, 0.5625f, 1);
        holes.Set("_Hole0R", 0.05f);
        holes.Set("_Hole1", 0.5f, 0.2f);
        holes.Set("_Hole1R", 0.05f);
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(red));
        Assert.That(PixelAt(0.5f, 0.2f), Is.EqualTo(red));
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(SKColors.Black));

        holes.Set("_Hole0", 0.5f, 0.5f);
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(SKColors.Black), "closed again");
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));

        Assert.That(PixelAt(0.7f, 0.5f), Is.EqualTo(SKColors.Black));
        holes.Set("_Hole0S", 0.1f, 0);
        Assert.That(PixelAt(0.7f, 0.5f), Is.EqualTo(red), "stretched to the sides");
        Assert.That(PixelAt(0.5f, 0.6f), Is.EqualTo(SKColors.Black), "but not up and down");
    }

    [Test]
    public void Dusk_leaves_a_plate_half_lit_wherever_it_goes()
    {
        var plate = new SceneItem("plate", ground.Item.Parent).Add<Plate>();
        plate.Placement.Size = new Vector2(200);
        var dusk = new SceneItem("dusk", ground.Item.Parent).Add<Dusk>();
        dusk.Placement.Fill();
        (dusk.Color, dusk.HalfLit) = (Color.Black, [plate]);
        Assert.That(PixelAt(0.5f, 0.5f).Green, Is.EqualTo(127).Within(1));
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(SKColors.Black));

        plate.Placement.Position = camera.ViewToWorld(new Vector2(0.5f, 0.9f));
        Assert.That(PixelAt(0.5f, 0.9f).Green, Is.EqualTo(127).Within(1));
        plate.Item.IsActive = false;
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(SKColors.Black));
    }

    [Test]
    public void A_pass_changes_what_its_camera_shows_and_nothing_above()
    {
        var above = Cover(CanvasMode.Overlay, Color.White);
        above.Placement.Anchor(Vector2.Zero, new Vector2(1, 0.5f), Vector2.Zero, Vector2.Zero, Vector2.Zero);
        camera.Pass = new Material("Hidden/Xray");
        Assert.That(PixelAt(0.5f, 0.9f).Red, Is.LessThan(200));
        Assert.That(PixelAt(0.5f, 0.1f), Is.EqualTo(SKColors.White));

        ground.Color = new Color(0, 1, 0);
        Assert.That(PixelAt(0.5f, 0.9f).Green, Is.GreaterThan(100), "a change below shows through");

        camera.Pass = new Material("Hidden/Missing");
        Assert.That(PixelAt(0.5f, 0.9f), Is.EqualTo(new SKColor(0, 255, 0)), "a missing shader changes nothing");
    }

    [Test]
    public void A_frozen_screen_keeps_what_was_there()
    {
        var frozen = new SceneItem("frozen", ground.Item.Parent);
        frozen.Placement.Fill();
        frozen.Add<FrozenScreen>().Dim = Color.Clear;
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));
        ground.Color = Color.White;
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));
        frozen.IsActive = false;
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(SKColors.White));
    }

    [Test]
    public void An_afterimage_fades_away_over_what_has_changed_also_while_the_window_shrinks()
    {
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));
        Afterimage.Leave();
        ground.Color = new Color(0, 1, 0);
        var before = PixelAt(0.5f, 0.5f);
        Screen.FitInto(135, 240);
        var after = PixelAt(0.5f, 0.5f);
        Assert.That(before.Red, Is.GreaterThan(after.Red));
        Assert.That(after.Red + after.Green, Is.EqualTo(255).Within(2));
        Frames(0.3f);
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(new SKColor(0, 255, 0)));
    }

    [Test]
    public void An_afterimage_of_a_fade_is_gone_sooner()
    {
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(red));
        Afterimage.Leave();
        ground.Color = new Color(0, 1, 0);
        Frames(0.1f);
        Assert.That(PixelAt(0.5f, 0.5f).Red, Is.GreaterThan(0));
        Afterimage.Leave();
        ground.Color = new Color(0, 0, 1);
        Frames(0.15f);
        Assert.That(PixelAt(0.5f, 0.5f), Is.EqualTo(new SKColor(0, 0, 255)));
    }

    // One spread beside an edge, a blur has taken on 84 % of the colour on that side.
    [TestCase(540, 960)]
    [TestCase(720, 1280)]
    [TestCase(1080, 1920)]
    public void A_frozen_screen_is_equally_blurred_at_every_size(int width, int height)
    {
        Screen.FitInto(width, height);
        ground.Placement.AnchorMin = new Vector2(0.5f, 0);
        var frozen = new SceneItem("frozen", ground.Item.Parent).Add<FrozenScreen>();
        frozen.Placement.Fill();
        (frozen.Dim, frozen.Blur) = (Color.Clear, 54);
        Assert.That(PixelAt(0.55f, 0.5f).Red, Is.EqualTo(214).Within(6));
    }

    [Test]
    public void Particles_play_stop_and_clear_with_those_below()
    {
        var sparks = new SceneItem("sparks", ground.Item).Add<Particles>();
        (sparks.playsAtOnce, sparks.burst, sparks.rate, sparks.minLife, sparks.maxLife) = (false, 5, 10, 10, 10);
        var smoke = new SceneItem("smoke", sparks.Item).Add<Particles>();
        (smoke.burst, smoke.minLife, smoke.maxLife) = (3, 0.2f, 0.2f);
        smoke.Stop();

        sparks.Play();
        Frames(0.5f);
        Assert.That((sparks.Count, smoke.Count, sparks.IsPlaying), Is.EqualTo((10, 0, true)), "smoke has gone already");

        sparks.Stop();
        Frames(0.5f);
        Assert.That((sparks.Count, sparks.IsPlaying), Is.EqualTo((10, false)), "what is in the air lives on");

        sparks.Clear();
        Assert.That(sparks.Count, Is.Zero);
    }

    private static Image Cover(CanvasMode mode, Color color)
    {
        var canvas = new SceneItem("canvas").Add<Canvas>();
        canvas.mode = mode;
        var item = new SceneItem("cover", canvas.Item);
        item.Placement.Fill();
        var image = item.Add<Image>();
        image.Color = color;
        return image;
    }

    /// <summary>The colour at a place given as shares of the screen, from its lower left.</summary>
    private SKColor PixelAt(float x, float y)
    {
        Frames(0.05f);
        using var picture = display.Picture();
        using var bitmap = SKBitmap.FromImage(picture);
        return bitmap.GetPixel((int)(x * bitmap.Width), (int)((1 - y) * bitmap.Height));
    }

    private static void Frames(float seconds)
    {
        for (var i = 0; i < seconds * 60; i++)
            Stage.Current.Frame(1 / 60.0);
    }
}
