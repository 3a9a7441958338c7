using System.Numerics;

namespace Wordtug.Tests;

public class PointerTests
{
    private readonly List<string> seen = [];
    private TouchScreen screen = null!;

    [SetUp]
    public void Begin()
    {
        seen.Clear();
        screen = new TouchScreen();
    }

    [Test]
    public void The_topmost_item_takes_the_click_and_a_group_or_mask_hides_it()
    {
        var lower = Watch(screen.Add("lower", Vector2.Zero, new Vector2(400)));
        var upper = Watch(screen.Add("upper", Vector2.Zero, new Vector2(200)));
        var label = screen.Add("label", Vector2.Zero, new Vector2(50), upper);

        Assert.That(Clicked(0, 0), Is.EqualTo("upper"), "through its label");
        Assert.That(Clicked(150, 0), Is.EqualTo("lower"));

        upper.Add<CanvasGroup>().blocksTouches = false;
        Assert.That(Clicked(0, 0), Is.EqualTo("lower"), "the group blocks nothing");

        upper.Get<CanvasGroup>()!.blocksTouches = true;
        upper.Placement.Size = new Vector2(20);
        upper.Add<Mask>();
        label.Placement.Size = new Vector2(300);
        Assert.That(Clicked(100, 0), Is.EqualTo("lower"), "the mask hides that part of the label");

        var front = new SceneItem("front").Add<Canvas>();
        front.sortOrder = 1;
        Watch(screen.Add("cover", Vector2.Zero, new Vector2(1080, 1920), front.Item));
        Assert.That(Clicked(0, 0), Is.EqualTo("cover"));
    }

    [Test]
    public void The_hand_shows_over_a_button_and_its_label_while_a_click_would_count()
    {
        var button = screen.Add("button", Vector2.Zero, new Vector2(200)).Add<ButtonControl>();
        screen.Add("label", Vector2.Zero, new Vector2(50), button.Item);
        screen.Add("cover", new Vector2(-100, 0), new Vector2(100));
        bool IsHandAt(float x)
        {
            screen.Move(x, 0);
            screen.Frame();
            return screen.Input.IsOverClickable;
        }

        Assert.That(((float[])[0, 80, -80, 300]).Select(IsHandAt), Is.EqualTo((bool[])[true, true, false, false]));
        button.Interactable = false;
        Assert.That(IsHandAt(0), Is.False);
    }

    [Test]
    public void What_is_turned_and_scaled_is_hit_where_it_is_seen()
    {
        var item = Watch(screen.Add("bar", new Vector2(100, 0), new Vector2(200, 20)));
        item.Placement.LocalAngles = new Vector3(0, 60, 90);
        item.Placement.LocalScale = new Vector3(2, -2, 1);

        Assert.That(Clicked(100, 190), Is.EqualTo("bar"));
        Assert.That(Clicked(190, 0), Is.Empty);
        Assert.That(Clicked(115, 0), Is.Empty, "narrower by its turn about the y axis");
        Assert.That(Clicked(108, 0), Is.EqualTo("bar"));
    }

    [Test]
    public void A_drag_enters_every_tile_on_its_way_even_within_one_frame()
    {
        for (var i = 0; i < 5; i++)
            Watch(screen.Add($"tile{i}", new Vector2(i * 100 - 200, 0), new Vector2(100)));

        screen.Press(-200, 0);
        for (var x = -150; x <= 200; x += 50)
            screen.Move(x, 0);
        screen.Release(200, 0);
        screen.Frame();

        Assert.That(seen.Where(line => line.EndsWith("enter")),
            Is.EqualTo(new[] { "tile0 enter", "tile1 enter", "tile2 enter", "tile3 enter", "tile4 enter" }));
        Assert.That(screen.Input.IsPointerDown, "the release waits for the next frame");
        screen.Frame();
        Assert.That(screen.Input.Touch, Is.EqualTo(TouchPhase.Ended));
        Assert.That(seen, Has.None.EndsWith("click"), "pressed and released on different tiles");
    }

    [Test]
    public void A_touch_has_its_phases_however_short_and_hovering_is_none()
    {
        var phases = new List<TouchPhase>();
        screen.Move(0, 0);
        Note();
        screen.Press(0, 0);
        screen.Release(0, 0);
        screen.Press(0, 0);
        for (var i = 0; i < 4; i++)
            Note();

        Assert.That(phases, Is.EqualTo(new[]
            { TouchPhase.None, TouchPhase.Began, TouchPhase.Ended, TouchPhase.Began, TouchPhase.Moved }));

        void Note()
        {
            screen.Frame();
            phases.Add(screen.Input.Touch);
        }
    }

    [Test]
    public void A_list_takes_the_drag_from_its_button_and_drops_before_it_ends()
    {
        var list = Watch<DragWitness>(screen.Add("list", Vector2.Zero, new Vector2(600)));
        Watch(screen.Add("button", Vector2.Zero, new Vector2(100), list));
        Watch(screen.Add("slot", new Vector2(0, 500), new Vector2(100)));
        screen.Input.DragThreshold = 45;

        screen.Press(0, 0);
        screen.Move(0, 40);
        screen.Frame();
        Assert.That(seen, Has.None.EndsWith("begins"));
        list.SetParent(new SceneItem("elsewhere", screen.Canvas), keepWorld: true);
        screen.Move(0, 48);
        screen.Release(0, 500);
        screen.Frame(2);

        Assert.That(seen, Is.EqualTo(new[]
        {
            "button enter", "button down", "button up", "list begins", "list drags",
            "button exit", "slot enter", "list drags", "slot drop of list", "list ends on slot",
        }));
    }

    [Test]
    public void A_release_outside_the_window_ends_the_drag_without_a_click()
    {
        Watch<DragWitness>(screen.Add("card", Vector2.Zero, new Vector2(2000)));

        screen.Press(0, 0);
        screen.Move(600, 0);
        screen.Release(900, 0);
        screen.Frame(2);

        Assert.That(seen, Is.EqualTo(new[]
            { "card enter", "card down", "card exit", "card begins", "card drags", "card drags", "card up",
                "card ends" }));
    }

    [Test]
    public void Losing_the_window_ends_the_press_without_a_click()
    {
        Watch(screen.Add("button", Vector2.Zero, new Vector2(100)));
        screen.Press(0, 0);
        screen.Frame();

        screen.Input.Post(new InputEvent(InputKind.Interrupted));
        screen.Release(0, 0);
        screen.Frame(2);

        Assert.That(seen, Is.EqualTo(new[] { "button enter", "button down", "button up" }));
        Assert.That(screen.Input.Touch, Is.EqualTo(TouchPhase.None));
    }

    [Test]
    public void A_drag_that_is_cut_off_over_a_slot_was_not_dropped_there()
    {
        Watch<DragWitness>(screen.Add("card", Vector2.Zero, new Vector2(100)));
        Watch(screen.Add("slot", new Vector2(0, 500), new Vector2(100)));
        foreach (var end in (InputKind[])[InputKind.PointerReleased, InputKind.Interrupted])
        {
            screen.Press(0, 0);
            screen.Move(0, 500);
            screen.Frame();
            screen.Input.Post(new InputEvent(end, screen.Input.PointerPosition));
            screen.Frame();
        }

        Assert.That(seen.Where(what => what.Contains("ends")), Is.EqualTo(new[] { "card ends on slot", "card ends" }));
    }

    [Test]
    public void Escape_is_seen_in_the_middle_of_a_drag_which_goes_on()
    {
        Watch<DragWitness>(screen.Add("board", Vector2.Zero, new Vector2(1000)));
        screen.Press(0, 0);
        screen.Move(100, 0);
        screen.Type(Key.Escape);
        Assert.That(screen.Input.WasPressed(Key.Escape));

        screen.Release(100, 0);
        screen.Frame();
        Assert.That(screen.Input.WasPressed(Key.Escape), Is.False);
        Assert.That(seen, Does.Contain("board ends on board"));
    }

    [Test]
    public void What_is_destroyed_under_the_pointer_hears_no_more_and_frees_what_lies_below()
    {
        Watch(screen.Add("below", Vector2.Zero, new Vector2(100)));
        var doomed = Watch<DragWitness>(screen.Add("doomed", Vector2.Zero, new Vector2(100)));
        screen.Press(0, 0);
        screen.Move(20, 0);
        screen.Frame();
        seen.Clear();

        doomed.Destroy();
        screen.Release(20, 0);
        screen.Frame();
        Assert.That(seen, Is.EqualTo(new[] { "below enter", "below drop of doomed" }));
        screen.Frame(70);   // until nobody is surprised any more
        Assert.That(Clicked(0, 0), Is.EqualTo("below"));
    }

    [Test]
    public void A_top_layer_takes_everything_until_all_its_holds_have_ended()
    {
        var submits = 0;
        var game = Watch(screen.Add("game", Vector2.Zero, new Vector2(1000)));
        game.Add<ButtonControl>().Clicked += () => submits++;
        screen.Input.Selected = game;
        var layer = Watch(screen.Add("layer", Vector2.Zero, new Vector2(100)));
        var first = screen.Input.TakeAll(layer);
        var second = screen.Input.TakeAll(layer);

        first.Dispose();
        screen.Type(Key.Enter);
        Assert.That(submits, Is.Zero);
        Assert.That(Clicked(300, 0), Is.Empty);
        Assert.That(Clicked(0, 0), Is.EqualTo("layer"));
        screen.Type(Key.Escape);
        Assert.That(screen.Input.WasPressed(Key.Escape), Is.False);

        second.Dispose();
        Assert.That(Clicked(300, 0), Is.EqualTo("game"));
        screen.Type(Key.Escape);
        Assert.That(screen.Input.WasPressed(Key.Escape));
    }

    [Test]
    public void A_pointer_that_rests_on_a_list_makes_no_garbage()
    {
        var list = screen.Add("list", Vector2.Zero, new Vector2(600));
        list.Add<VerticalLayout>();
        for (var i = 0; i < 20; i++)
            screen.Add("row", Vector2.Zero, new Vector2(100, 30), list).Add<ButtonControl>();
        var view = list.Add<ScrollView>();
        view.content = list.Children[0];
        screen.Move(0, 0);
        screen.Frame(200);

        var before = GC.GetAllocatedBytesForCurrentThread();
        screen.Frame(100);
        Assert.That(GC.GetAllocatedBytesForCurrentThread() - before, Is.Zero);
    }

    private SceneItem Watch(SceneItem item) => Watch<Witness>(item);

    private SceneItem Watch<T>(SceneItem item) where T : Witness, new()
    {
        item.Add<T>().Seen = seen;
        return item;
    }

    private string Clicked(float x, float y)
    {
        seen.Clear();
        screen.Click(x, y);
        return string.Join(", ", seen.Where(line => line.EndsWith(" click")).Select(line => line[..^6]));
    }
}
