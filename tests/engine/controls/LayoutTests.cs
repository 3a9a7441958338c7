using System.Numerics;

namespace Wordtug.Tests;

public class LayoutTests
{
    private Stage stage = null!;
    private SceneItem box = null!;

    [SetUp]
    public void Begin()
    {
        stage = Stage.Begin();
        box = new SceneItem("box");
        box.Placement.Size = new Vector2(400, 100);
    }

    // Places count from the left edge; the box is 400 wide, its members 50, 100 and 50, with gaps of 10.
    [TestCase(TextAlign.TopLeft, ChildSize.Keep, "20+50 80+100 190+50")]
    [TestCase(TextAlign.Top, ChildSize.Keep, "90+50 150+100 260+50")]
    [TestCase(TextAlign.TopRight, ChildSize.Keep, "160+50 220+100 330+50")]
    [TestCase(TextAlign.TopLeft, ChildSize.Fill, "20+113 143+113 267+113")]
    public void A_row_places_and_sizes_its_members(TextAlign align, ChildSize size, string expected)
    {
        var row = box.Add<HorizontalLayout>();
        (row.align, row.childWidth, row.spacing, row.padding) = (align, size, 10, new Margins(20, 0, 20, 0));
        AddMembers(50, 100, 50);

        stage.Frame(0.016);

        Assert.That(Columns(), Is.EqualTo(expected));
    }

    [Test]
    public void A_row_runs_the_other_way_when_the_language_does()
    {
        var row = box.Add<HorizontalLayout>();
        row.padding = new Margins(20, 0, 0, 0);
        AddMembers(50, 100);
        stage.Frame(0.016);

        stage.Layout.IsMirrored = true;
        stage.Frame(0.016);

        Assert.That(Columns(), Is.EqualTo("330+50 230+100"));
    }

    [Test]
    public void Texts_share_what_room_is_left_beside_fixed_neighbours()
    {
        var row = box.Add<HorizontalLayout>();
        row.childWidth = ChildSize.Preferred;
        AddMembers(100);
        var texts = new[] { Wish("long", 400), Wish("short", 200) };

        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("0+100 100+200 300+100"));

        texts[0].Width = texts[1].Width = 50;
        texts[1].Item.Add<LayoutHint>().share = 1;
        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("0+100 100+50 150+250"));
    }

    [Test]
    public void A_panel_grows_with_the_texts_in_its_nested_groups_then_rests()
    {
        var column = box.Add<VerticalLayout>();
        (column.childWidth, column.childHeight) = (ChildSize.Fill, ChildSize.Preferred);
        column.padding = new Margins(10, 10, 10, 10);
        box.Add<ContentFitter>().height = true;
        var line = new SceneItem("line", box).Add<HorizontalLayout>();
        line.childHeight = ChildSize.Preferred;
        var text = Wish("text", 100, line.Item);
        text.Height = 30;
        stage.Frame(0.016);
        Assert.That(box.Placement.Size, Is.EqualTo(new Vector2(400, 50)));

        text.Height = 70;
        stage.Frame(0.016);
        Assert.That(box.Placement.Size, Is.EqualTo(new Vector2(400, 90)));
        Assert.That(line.Placement.Size, Is.EqualTo(new Vector2(380, 70)));

        text.Measured = 0;
        stage.Frame(0.016);
        Assert.That(text.Measured, Is.Zero, "nothing is measured in a quiet frame");
    }

    [Test]
    public void A_grid_breaks_its_rows_and_keeps_places_when_switched_off()
    {
        var grid = box.Add<GridLayout>();
        (grid.cell, grid.spacing) = (new Vector2(120, 40), new Vector2(20, 10));
        AddMembers(1, 1, 1, 1);
        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("0+120 140+120 280+120 0+120"));
        Assert.That(Left(box.Children[3]).Y, Is.EqualTo(50 - 40 - 10).Within(0.01f));

        grid.IsOn = false;
        box.Children[0].Destroy();
        box.Placement.Size = new Vector2(200);
        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("140+120 280+120 0+120"));

        grid.IsOn = true;
        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("0+120 0+120 0+120"));
    }

    [Test]
    public void A_short_last_row_of_a_grid_can_stand_in_the_middle()
    {
        box.Placement.Size = new Vector2(400, 300);
        var grid = box.Add<GridLayout>();
        (grid.cell, grid.spacing, grid.centresLastRow) = (new Vector2(120, 40), new Vector2(20, 10), true);
        AddMembers(1, 1, 1, 1);
        stage.Frame(0.016);
        Assert.That(Columns(), Is.EqualTo("0+120 140+120 280+120 140+120"));
    }

    [Test]
    public void Children_change_sides_with_the_language()
    {
        var close = new SceneItem("close", box).Placement;
        close.Anchor(new(1, 1), new(1, 1), new(1, 0.5f), new(-10, 0), new(40, 20));
        box.Add<MirrorLayout>();
        box.Placement.Size = new Vector2(300, 100);
        foreach (var (isMirrored, left) in new[] { (false, 250), (true, 10), (false, 250) })
        {
            stage.Layout.IsMirrored = isMirrored;
            stage.Frame(0.016);
            Assert.That(Left(close.Item).X + 150, Is.EqualTo(left).Within(0.01f));
        }
    }

    [TestCase("20", 20, 20, 20, 20)]
    [TestCase("20 10", 20, 10, 20, 10)]
    [TestCase("1 2.5 3 4", 1, 2.5f, 3, 4)]
    public void Margins_have_short_forms(string text, float left, float top, float right, float bottom) =>
        Assert.That(Margins.FromText(text, box), Is.EqualTo(new Margins(left, top, right, bottom)));

    [TestCase("wide")]
    [TestCase("1 2 3 4 5")]
    public void Other_margins_are_none(string text) => Assert.That(Margins.FromText(text, box), Is.Null);

    private void AddMembers(params float[] widths)
    {
        foreach (var width in widths)
            new SceneItem("member", box).Placement.Size = new Vector2(width, 20);
    }

    private Wishing Wish(string name, float width, SceneItem? parent = null)
    {
        var wish = new SceneItem(name, parent ?? box).Add<Wishing>();
        wish.Width = width;
        return wish;
    }

    private string Columns() =>
        string.Join(
            ' ', box.Children.Select(item => $"{Left(item).X + box.Placement.Size.X / 2:0}+{item.Placement.Size.X:0}"));

    /// <summary>The upper left corner, seen from the middle of the box.</summary>
    private static Vector2 Left(SceneItem item) => new(
        item.Placement.LocalPosition.X + item.Placement.Rect.Min.X,
        item.Placement.LocalPosition.Y + item.Placement.Rect.Max.Y);

    private sealed class Wishing : FrameBehaviour, ILayoutElement
    {
        public int Measured { get; set; }

        public float Width
        {
            get;
            set
            {
                field = value;
                Stage.Current.Layout.Request(this);
            }
        }

        public float Height
        {
            get;
            set
            {
                field = value;
                Stage.Current.Layout.Request(this);
            }
        }

        float ILayoutElement.PreferredWidth => Width;

        float ILayoutElement.PreferredHeight => Height;

        void ILayoutElement.MeasureWidth() => Measured++;
    }
}
