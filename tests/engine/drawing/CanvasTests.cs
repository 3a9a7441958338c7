using System.Numerics;
using SkiaSharp;

namespace Wordtug.Tests;

public class CanvasTests
{
    private MemoryDisplay display = null!;

    [SetUp]
    public void Begin()
    {
        Screen.FitInto(540, 960);
        display = new MemoryDisplay();
        Stage.Begin().Drawing.Display = display;
    }

    [TearDown]
    public void End() => display.Dispose();

    [Test]
    public void One_canvas_unit_is_a_fixed_share_of_the_world_in_every_window()
    {
        new SceneItem("camera").Add<Camera>();
        var canvas = new SceneItem("canvas").Add<Canvas>();
        var child = new SceneItem("child", canvas.Item);
        child.Placement.AnchoredPosition = new Vector2(192, -96);

        Assert.That(canvas.Placement.Size, Is.EqualTo(new Vector2(1080, 1920)));
        Assert.That(canvas.PixelsPerUnit, Is.EqualTo(0.5f));
        Assert.That(Vector3.Distance(child.Placement.Position, new Vector3(1, -0.5f, 0)), Is.LessThan(1e-5f));
    }

    [Test]
    public void Draws_by_order_group_and_mask()
    {
        var upper = Square("upper", order: 2, Color.White, new Vector2(0, 0), 200);
        var lower = Square("lower", order: 1, new Color(1, 0, 0), new Vector2(0, 0), 600);
        lower.Parent!.Add<CanvasGroup>().Alpha = 0.5f;
        upper.Add<Mask>();
        var masked = new SceneItem("masked", upper);
        masked.Placement.Fill(-500);
        masked.Add<Image>().Color = new Color(0, 1, 0);

        Stage.Current.Frame(0.016);

        using var picture = SKBitmap.FromImage(display.Picture());
        Assert.That(picture.GetPixel(270, 480), Is.EqualTo(new SKColor(0, 255, 0)), "the top canvas");
        Assert.That(picture.GetPixel(270 + 60, 480), Is.EqualTo(new SKColor(128, 0, 0)), "half of red over black");
        Assert.That(picture.GetPixel(270 + 160, 480), Is.EqualTo(new SKColor(0, 0, 0)), "nothing");
    }

    [Test]
    public void A_canvas_in_the_world_is_seen_by_the_camera_of_its_layer()
    {
        var (near, far) = (new SceneItem("near").Add<Camera>(), new SceneItem("far").Add<Camera>());
        (near.layers, near.depth) = (1 << 5, 1);
        (far.layers, far.halfHeight, far.background) = (~near.layers, 10, new Color(0, 0, 1));
        var item = Square("sail", 0, Color.White, Vector2.Zero, 192);
        var canvas = item.Parent!.Get<Canvas>()!;
        canvas.mode = CanvasMode.World;
        canvas.Placement.LocalScale = new Vector3(10 / 1920f);
        canvas.Placement.Position = new Vector3(1, 0, 0);

        Stage.Current.Frame(0.016);
        using (var picture = SKBitmap.FromImage(display.Picture()))
        {
            Assert.That(picture.GetPixel(270 + 48, 480), Is.EqualTo(SKColors.White), "one of ten units to the right");
            Assert.That(picture.GetPixel(270 + 48 - 30, 480), Is.EqualTo(SKColors.Blue), "half a unit wide each way");
        }

        canvas.Item.Layer = 5;
        canvas.Item.IsActive = false;
        canvas.Item.IsActive = true;
        Stage.Current.Frame(0.016);
        using (var picture = SKBitmap.FromImage(display.Picture()))
            Assert.That(picture.GetPixel(270 + 96 + 40, 480), Is.EqualTo(SKColors.White),
                "twice as large to the other");
    }

    [Test]
    public void What_turns_gets_narrow_and_a_negative_scale_is_drawn()
    {
        var item = Square("turned", 0, Color.White, new Vector2(0, 0), 400);
        item.Placement.LocalAngles = new Vector3(0, 60, 0);
        item.Placement.LocalScale = new Vector3(-1, 1, 1);

        Stage.Current.Frame(0.016);

        using var picture = SKBitmap.FromImage(display.Picture());
        Assert.That(picture.GetPixel(270 + 45, 480), Is.EqualTo(SKColors.White));
        Assert.That(picture.GetPixel(270 + 55, 480), Is.EqualTo(SKColors.Black), "half as wide at 60 degrees");
        Assert.That(picture.GetPixel(270, 480 + 95), Is.EqualTo(SKColors.White), "as high as before");
    }

    [Test]
    public void What_stands_on_the_lower_edge_hides_all_below_it_in_a_window_of_any_height()
    {
        var canvas = new SceneItem("canvas").Add<Canvas>().Item;
        var (bar, sea, quay) = (Third<Plate>(0, 204), Third<Plate>(1, 1580), Third<Planks>(2, 270));
        (bar.Radius, sea.Radius, quay.Seam, quay.Nail) = (0, 0, Color.White, Color.White);

        Assert.That(Enumerable.Range(320, 800).Where(ShowsWhatLiesBelow), Is.Empty);

        T Third<T>(int number, float height) where T : Graphic, new()
        {
            var graphic = new SceneItem($"third {number}", canvas).Add<T>();
            var (left, right) = (new Vector2(number / 3f, 0), new Vector2((number + 1) / 3f, 0));
            graphic.Placement.Anchor(left, right, about: new(0.5f, 0), place: default, delta: new(0, height));
            return graphic;
        }

        bool ShowsWhatLiesBelow(int height)
        {
            Screen.FitInto(2 * height, height);
            for (var frame = 0; frame < 3; frame++) Stage.Current.Frame(0.016);
            using var pixels = display.BeginFrame().PeekPixels();
            return Enumerable.Range(0, 6).Any(
                sixth => pixels.GetPixelColor(Screen.Width * (2 * sixth + 1) / 12, height - 1) != SKColors.White);
        }
    }

    private static SceneItem Square(string name, int order, Color color, Vector2 place, float size)
    {
        var canvas = new SceneItem(name + " canvas").Add<Canvas>();
        canvas.sortOrder = order;
        var item = new SceneItem(name, canvas.Item);
        item.Placement.AnchoredPosition = place;
        item.Placement.Size = new Vector2(size);
        item.Add<Image>().Color = color;
        return item;
    }
}
