using System.Numerics;
using Wordtug.Screens;
using static Wordtug.Screens.ScrollableList;

namespace Wordtug.Tests.Screens;

/// <summary>Lists of 500 by 300, or 300 by 500, with views of 100 by 100.</summary>
public sealed class ScrollableListTests
{
    private TouchScreen screen = null!;

    [SetUp]
    public void Begin() => screen = new TouchScreen();

    [Test]
    public void A_list_begins_with_its_first_entry_on_the_first_visible_slot()
    {
        var list = Make(20);
        Assert.That((list.firstSlotIndex, list.lastSlotIndex, list.slotsCount), Is.EqualTo((1, 5, 7)));
        Assert.That((list.elements.Count, list.currentFirst), Is.EqualTo((9, -2)));
        Assert.That(list.GetSlotLocalPosition(1), Is.EqualTo(new Vector3(0, 200, 0)));
        Assert.That(list.GetElementAtSlot(1)!.Placement.Position.Y, Is.EqualTo(list.GetSlotPosition(1).Y).Within(1e-4));
        Assert.That((list.CanScrollBack(), list.CanScrollForward()), Is.EqualTo((false, true)));

        list.ScrollTo(10, setTargetIndexInTheMiddleOfTheList: true, animate: false);
        Assert.That(list.GetEntryAtSlot(0), Is.EqualTo("7"));
        Assert.That(list.GetLocalPositionForElementAtIndex(10), Is.EqualTo(Vector3.Zero));
        Assert.That(list.GetEntryAtGlobalSpacePosition(list.Placement.Position, false), Is.EqualTo("10"));
    }

    [Test]
    public void The_slots_are_spread_between_two_ends_that_can_be_moved()
    {
        var list = Make(20);
        (list.topPosition, list.bottomPosition) = (list.GetSlotPosition(1), list.GetSlotPosition(5));
        Assert.That(list.GetSlotLocalPosition(1).Y, Is.EqualTo(100).Within(0.01));
        Assert.That(list.GetSlotIndexAtGlobalSpacePosition(list.GetSlotPosition(5)), Is.EqualTo(5));
        screen.Frame();
        Assert.That((list.GetEntryAtSlot(1), list.currentFirst), Is.EqualTo(("1", 0)));
    }

    [Test]
    public void Flings_reach_both_ends_without_gap_or_jump_and_rest_on_whole_elements(
        [Values(3, 200)] int count, [Values] ScrollMode mode)
    {
        var list = Make(count, mode);
        var forward = mode == ScrollMode.Vertical ? Vector2.UnitY : -Vector2.UnitX;
        for (var i = 0; i < 2 || (i < 30 && list.CanScrollForward()); i++) Fling(list, forward * 40);
        Assert.That(list.GetEntryIndexAtSlot(1), Is.EqualTo(count == 3 ? 0 : 195));
        Assert.That(Math.Abs(list.contentOffset), Is.EqualTo(count == 3 ? 0 : 1500).Within(0.01f), "folded twice");
        for (var i = 0; i < 2 || (i < 30 && list.CanScrollBack()); i++) Fling(list, forward * -40);
        Assert.That(list.contentAnchoredPosition, Is.EqualTo(Vector2.Zero));
    }

    [Test]
    public void A_drag_goes_on_through_a_fold()
    {
        var list = Make(200);
        list.ScrollTo(98, 1, animate: false);
        Drag(list, new Vector2(0, 30), frames: 10);
        Assert.That(list.contentAnchoredPosition.Y, Is.EqualTo(10090).Within(0.1f));
        Assert.That(list.contentOffset, Is.EqualTo(1090).Within(0.1f));
    }

    [TestCase(ScrollMode.Vertical, true, "1")]
    [TestCase(ScrollMode.Horizontal, true, "1")]
    [TestCase(ScrollMode.Horizontal, false, "0")]
    public void A_short_slow_swipe_goes_on_only_where_that_is_asked_for(ScrollMode mode, bool snapsOn, string first)
    {
        var list = Make(20, mode, made => made.swipeToSnap = snapsOn);
        Fling(list, mode == ScrollMode.Vertical ? new Vector2(0, 2) : new Vector2(-2, 0), frames: 15);
        Assert.That(list.GetEntryAtSlot(1), Is.EqualTo(first));
    }

    [Test]
    public void A_tap_stops_a_coasting_list_on_a_whole_element()
    {
        var list = Make(200);
        Drag(list, new Vector2(0, 37), frames: 5);
        screen.Release(0, 185);
        screen.Frame(7);
        screen.Click(0, 0);
        screen.Frame(30);
        Assert.That((list.contentOffset, list.velocity), Is.EqualTo((300, 0)));
    }

    [Test]
    public void Arrows_and_the_wheel_move_whole_rows_unless_swiping_is_blocked()
    {
        var (list, told) = (Make(8), new List<string>());
        list.ScrollBackEnabled += () => told.Add("back");
        list.ScrollForwardDisabled += () => told.Add("end");
        list.blockSwiping = true;
        Fling(list, new Vector2(0, 40));
        Wheel(-1);
        list.ScrollForward();
        screen.Frame(30);
        Assert.That(list.GetEntryAtSlot(1), Is.EqualTo("1"));

        list.blockSwiping = false;
        Wheel(-5);
        Assert.That(list.GetEntryAtSlot(5), Is.EqualTo("7"));
        Assert.That(told, Is.EqualTo(["back", "end"]));
        list.ScrollBack();
        screen.Frame(30);
        Assert.That(list.GetEntryAtSlot(5), Is.EqualTo("6"));
    }

    [TestCase(-1, "4")]
    [TestCase(-5, "0")]
    [TestCase(7, "2")]
    public void A_loop_repeats_its_entries(int index, string entry)
    {
        var list = Make(5, set: made => made.loop = true);
        list.ScrollTo(index, 1, animate: true);
        screen.Frame(120);
        Assert.That(((Row)list.GetElementAtSlot(1)!).Shown, Is.EqualTo(entry));
    }

    [Test]
    public void A_grid_keeps_its_columns_to_the_last_of_many_entries()
    {
        var list = Make(1000, set: made => made.grid = true);
        Assert.That((list.secondarySize, list.AdjustIndexForGrid(-1), list.SecondaryIndex(-1)), Is.EqualTo((3, -1, 2)));
        list.ScrollTo(998, list.lastSlotIndex, animate: false);
        Fling(list, new Vector2(0, 40));
        var last = list.elements.Single(view => ((Row)view).Shown is "999");
        Assert.That(PlaceOf(list, last), Is.EqualTo(new Vector2(-100, -200)));
    }

    [Test]
    public void A_static_list_has_a_view_for_each_entry()
    {
        var list = Make(30, set: made => made.staticList = true);
        list.SetValue(["a", "b"]);
        Assert.That(list.elements.Select(view => ((Row)view).Shown), Is.EqualTo(["a", "b"]));
        list.Clear();
        Assert.That((list.elements.Count, list.CanScrollForward()), Is.EqualTo((0, false)));
    }

    [TestCase(ResizeMode.None, 500, 0)]
    [TestCase(ResizeMode.Cut, 480, 10)]
    [TestCase(ResizeMode.Extend, 600, -50)]
    [TestCase(ResizeMode.CenteredExtend, 600, 0)]
    public void The_rectangle_is_brought_to_whole_elements(ResizeMode mode, float height, float middle)
    {
        var place = Make(3, set: made => (made.resizeMode, made.gap) = (mode, 20)).Placement;
        Assert.That((place.Size.Y, place.AnchoredPosition.Y), Is.EqualTo((height, middle)));
    }

    [Test]
    public void A_destroyed_list_leaves_the_entries_to_their_owner()
    {
        var (list, entries) = (Make(0), new List<string> { "a" });
        list.SetValue(entries);
        list.Item.Destroy();
        screen.Frame();
        Assert.That(entries, Is.EqualTo(["a"]));
    }

    [Test]
    public void The_frame_tells_each_entry_that_passes_and_draws_it_largest()
    {
        var list = Make(4, ScrollMode.Horizontal,
            made => (made.selectedElementScaleFactor, made.unselectedElementScaleFactor) = (1.2f, 0.8f));
        var item = SceneItem.Asleep("frame");
        var (frame, told) = (item.Add<SelectorFrame>(), new List<string>());
        (frame.scrollableList, frame.selectorTransform) = (list, item.Placement);
        frame.SelectedEntryChanged += entry => told.Add($"={entry}");
        frame.PanelUnselected += view => told.Add($"-{((Row)view).Shown}");
        frame.PanelSelected += view => told.Add($"+{((Row)view).Shown}");
        list.Item.Get<ScrollView>()!.ends = ScrollEnds.Unrestricted;
        item.Awaken(screen.Canvas);

        frame.CenterAt(list.GetElementAtSlot(4)!, animated: true);
        screen.Frame(30);
        Assert.That(told, Is.EqualTo(["=2", "+2", "=3", "-2", "+3"]));
        Assert.That(frame.selectedPanel!.Placement.LocalScale.X, Is.EqualTo(1.2f));
        Assert.That(list.content.Item.Children[^1], Is.SameAs(frame.selectedPanel.Item));

        frame.CenterAt(4, animated: false);
        Assert.That((told[^1], frame.selectedEntryIndex), Is.EqualTo(("-3", -1)));
    }

    private static Vector2 PlaceOf(ScrollableList list, IScrollableElement view)
    {
        var place = list.Placement.ToLocal(view.Placement.Position);
        return new Vector2(MathF.Round(place.X), MathF.Round(place.Y));
    }

    private ScrollableList Make(int count, ScrollMode mode = ScrollMode.Vertical, Action<ScrollableList>? set = null)
    {
        var item = screen.Add("list", Vector2.Zero, mode == ScrollMode.Vertical ? new(300, 500) : new(500, 300));
        item.Add<ScrollView>().content = new SceneItem("content", item);
        var list = item.Add<ScrollableList>();
        list.elementBlueprint = new SceneItem("row", item);
        list.elementBlueprint.Placement.Size = new Vector2(100);
        list.elementBlueprint.Add<Row>().IsFromBlueprint = true;
        (list.scrollMode, list.additionalVisibleElements, list.scrollingSpeed, list.snapingSpeed) = (mode, 1, 5, 3);
        set?.Invoke(list);
        list.SetValue(Enumerable.Range(0, count).Select(number => $"{number}"));
        screen.Frame();
        return list;
    }

    private void Wheel(float steps)
    {
        screen.Move(0, 0);
        screen.Input.Post(new InputEvent(InputKind.Scrolled, new Vector2(0, steps)));
        screen.Frame(60);
    }

    private void Drag(ScrollableList list, Vector2 perFrame, int frames)
    {
        screen.Press(0, 0);
        for (var i = 1; i <= frames; i++)
        {
            screen.Move(perFrame.X * i, perFrame.Y * i);
            Watch(list, perFrame.Length());
        }
    }

    private void Fling(ScrollableList list, Vector2 perFrame, int frames = 8)
    {
        Drag(list, perFrame, frames);
        screen.Release(perFrame.X * frames, perFrame.Y * frames);
        for (var i = 0; i < 150; i++) Watch(list, Math.Max(10, perFrame.Length()));
        Assert.That((list.contentOffset % 100, list.velocity), Is.EqualTo((0f, 0f)), "at rest on a whole element");
    }

    // One frame, after which every entry in sight has a view where it belongs and none has jumped.
    private void Watch(ScrollableList list, float longestWay)
    {
        var before = list.contentAnchoredPosition;
        screen.Frame();
        var now = list.contentAnchoredPosition;
        if (Vector2.Distance(now, before) > longestWay + 0.1f) Assert.Fail($"It jumped from {before} to {now}.");
        if (list.grid) return;
        var (isVertical, travel) = (list.scrollMode == ScrollMode.Vertical, now.Y - now.X);
        for (var i = Math.Max(0, (int)(travel / 100)); i < list.entries.Count && i * 100 < travel + 500; i++)
        {
            var view = list.elements.FirstOrDefault(view => ((Row)view).Shown == list.entries[i]);
            var distance = i * 100 - travel - 200;
            var place = isVertical ? new Vector2(0, -distance) : new Vector2(distance, 0);
            if (view is null || Vector2.Distance(PlaceOf(list, view), place) > 1) Assert.Fail($"Entry {i} is missing.");
        }
    }

    private sealed class Row : IScrollableElement
    {
        public object? Shown { get; private set; }

        public override void DisplayValue(object? entry) => Shown = entry;
    }
}
