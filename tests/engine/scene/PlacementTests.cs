/*
 * Checks how a placement turns sentences, parent sizes and angles into rectangles and points.
 * Before each test a new stage gets a parent of 1000 by 500 with one child, so the parent's edges
 * lie at 500 and 250 from its middle. The tests change the child or the parent and read the result
 * back without running a frame.
 */
using System.Numerics;

namespace Wordtug.Tests.Engine;

public sealed class PlacementTests
{
    private SceneItem parent = null!, item = null!;

    [SetUp]
    public void SetUp()
    {
        Stage.Begin();
        parent = new SceneItem("parent");
        parent.Placement.Size = new(1000, 500);
        item = new SceneItem("item", parent);
    }

    // The rectangle's lower left and upper right corner, seen from the parent's middle.
    [TestCase("fill", -500, -250, 500, 250)]
    [TestCase("fill 20", -480, -230, 480, 230)]
    [TestCase("fill 10 20 30 40", -490, -210, 470, 230)]
    [TestCase("center 200x100", -100, -50, 100, 50)]
    [TestCase("center 200x100 at 10,20", -90, -70, 110, 30)]
    [TestCase("top 160", -500, 90, 500, 250)]
    [TestCase("top 160 inset 40", -460, 90, 460, 250)]
    [TestCase("bottom 100 at 0,10", -500, -240, 500, -140)]
    [TestCase("left 96", -500, -250, -404, 250)]
    [TestCase("top-right 96x96 at 40,28", 364, 126, 460, 222)]
    [TestCase("bottom-left 50x60 at 5,6 pivot 0,0", -495, -244, -445, -184)]
    public void A_sentence_places_a_rectangle(string sentence, float left, float bottom, float right, float top)
    {
        // Four numbers after "fill" inset left, top, right and bottom: "fill 10 20 30 40" gives
        // -500+10, -250+40, 500-30 and 250-20. From a corner, "at" counts inwards: "top-right
        // 96x96 at 40,28" ends at 500-40 and 250-28.
        Assert.That(RectSentence.TryApply(sentence, item.Placement));
        var rect = item.Placement.Rect;
        // Rect is relative to the item's own position, so that position is added to reach the
        // parent's coordinates.
        var place = item.Placement.LocalPosition;
        Assert.That((place.X + rect.Min.X, place.Y + rect.Min.Y), Is.EqualTo((left, bottom)));
        Assert.That((place.X + rect.Max.X, place.Y + rect.Max.Y), Is.EqualTo((right, top)));
    }

    [Test]
    public void A_change_above_shows_at_once_below()
    {
        item.Placement.Fill();
        Assert.That(item.Placement.Size, Is.EqualTo(new Vector2(1000, 500)));
        parent.Placement.Size = new(600, 300);
        parent.Placement.LocalAngles = new(0, 0, 90);
        Assert.That(item.Placement.Size, Is.EqualTo(new Vector2(600, 300)));
        // A quarter turn of the parent takes (300, 150) to (-150, 300), and ToLocal has to undo
        // it.
        var corner = item.Placement.ToWorld(new Vector3(300, 150, 0));
        Assert.That((MathF.Round(corner.X), MathF.Round(corner.Y)), Is.EqualTo((-150f, 300f)));
        Assert.That(Vector3.Distance(item.Placement.ToLocal(corner), new(300, 150, 0)), Is.LessThan(0.001f));
    }

    [TestCase(0, 0, 45)]
    [TestCase(30, 0, 0)]
    [TestCase(0, 180, 0)]
    [TestCase(20, 50, 70)]
    public void Angles_come_back_as_they_were_set(float x, float y, float z)
    {
        item.Placement.LocalAngles = new(x, y, z);
        Assert.That(Vector3.Distance(item.Placement.LocalAngles, new(x, y, z)), Is.LessThan(0.01f));
    }
}
