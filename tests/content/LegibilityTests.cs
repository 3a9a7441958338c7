using System.Numerics;
using SkiaSharp;
using Trelvane.UI;

namespace Wordtug.Tests.Content;

/// <summary>Drawing a game fails on each kind of text that cannot be read, and on nothing else.</summary>
public sealed class LegibilityTests
{
    private TestGame game = null!;
    private SceneItem screen = null!;
    private Label label = null!;

    [SetUp]
    public void Begin()
    {
        game = TestGame.Empty();
        screen = new SceneItem("screen").Add<Canvas>().Item;
        label = Write("Harbour", x: 0);
    }

    [TearDown]
    public void End() => game.Dispose();

    [Test]
    public void Rectangles_may_overlap_where_their_ink_does_not()
    {
        Write("Tug", x: 200);
        Assert.That(() => game.Draw(), Throws.Nothing);
    }

    [TestCase(60, "\"Harbour\" (screen/Harbour) overlaps \"Tug\" (screen/Tug)")]
    [TestCase(530, "\"Tug\" (screen/Tug) is cut off by the screen's edge")]
    public void A_text_in_the_wrong_place_is_named(float x, string flaw)
    {
        Write("Tug", x);
        Expect(flaw);
    }

    [TestCase(true, "has shrunk from 40")]
    [TestCase(false, "runs over its rectangle")]
    public void A_text_that_is_too_long_is_named(bool shrinks, string flaw)
    {
        (label.Text, label.FitToTransform) = ("Donaudampfschifffahrtsgesellschaftskapitänspatent", shrinks);
        Expect(flaw);
    }

    [Test]
    public void A_text_that_is_scaled_too_small_is_named()
    {
        label.Placement.LocalScale = new Vector3(0.5f);
        Expect("is only 20 high");
    }

    [Test]
    public void A_mask_may_cut_only_what_can_be_scrolled()
    {
        var porthole = Place("porthole", x: 0, width: 100);
        porthole.Add<Mask>();
        label.Item.SetParent(porthole);
        Expect("is cut off by the mask of porthole");
        porthole.Add<ScrollView>().content = label.Item;
        Assert.That(() => game.Draw(), Throws.Nothing);
    }

    [Test]
    public void A_plate_over_half_of_a_text_is_named()
    {
        Place("lid", x: 100, width: 200).Add<Plate>();
        Expect("is covered by screen/lid");
    }

    [Test]
    public void A_picture_over_a_text_is_named_where_it_is_not_clear()
    {
        using var bitmap = new SKBitmap(100, 100);
        bitmap.Erase(SKColors.Red, new SKRectI(0, 0, 50, 100));
        var bag = Place("bag", x: 100, width: 200).Add<Image>();
        bag.Picture = new Picture("bag", SKImage.FromBitmap(bitmap), default);
        Expect("is covered by screen/bag");
        bag.Placement.AnchoredPosition = new Vector2(-80, 0);
        Assert.That(() => game.Draw(), Throws.Nothing);
    }

    [Test]
    public void On_a_tilted_card_a_plate_covers_only_what_lies_under_it()
    {
        var card = Place("card", x: 0, width: 400);
        card.Placement.LocalAngles = new Vector3(0, 0, 5);
        var lid = Place("lid", x: 0, width: 400);
        lid.Add<Plate>();
        foreach (var part in (SceneItem[])[label.Item, lid]) part.SetParent(card);
        lid.Placement.AnchoredPosition = new Vector2(0, -50);
        Assert.That(() => game.Draw(), Throws.Nothing);
        lid.Placement.AnchoredPosition = new Vector2(0, -35);
        Expect("is covered by screen/card/lid");
    }

    [Test]
    public void A_text_on_its_way_may_pass_another()
    {
        Write("Tug", x: 0).Placement.MoveAnchoredTo(new Vector2(300, 0), 1);
        game.RunFrames(2);
        Assert.That(() => game.Draw(), Throws.Nothing);
    }

    private void Expect(string flaw) =>
        Assert.That(() => game.Draw(), Throws.TypeOf<AssertionException>().With.Message.Contains(flaw));

    private Label Write(string text, float x)
    {
        var written = Place(text, x, width: 400).Add<Label>();
        (written.Text, written.FontSize) = (text, 40);
        return written;
    }

    private SceneItem Place(string name, float x, float width)
    {
        var item = new SceneItem(name, screen);
        (item.Placement.AnchoredPosition, item.Placement.Size) = (new Vector2(x, 0), new Vector2(width, 60));
        return item;
    }
}
