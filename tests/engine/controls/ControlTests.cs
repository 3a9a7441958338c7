/*
 * Tests how buttons answer to pointer, keys and selection, and what they tell the parts that show
 * their state. Each test begins with a new TouchScreen, adds items to it, and plays input through
 * it as a player would give it. Look records the states a control reports, so that a test can
 * compare the whole sequence.
 */
using System.Numerics;

namespace Wordtug.Tests;

public class ControlTests
{
    private TouchScreen screen = null!;

    [SetUp]
    public void Begin() => screen = new TouchScreen();

    [Test]
    public void A_button_works_by_click_and_key_only_while_it_and_its_groups_are_enabled()
    {
        var clicks = 0;
        var window = new SceneItem("window", screen.Canvas);
        var group = window.Add<CanvasGroup>();
        var button = screen.Add("button", Vector2.Zero, new Vector2(100), window).Add<ButtonControl>();
        // The failing listener comes first, so a count of one shows that the others are still
        // called and that the exception does not reach the test.
        button.Clicked += () => throw new InvalidOperationException("one listener fails");
        button.Clicked += () => clicks++;

        Assert.That(Count(() => screen.Click(0, 0)), Is.EqualTo(1));
        Assert.That(Count(() => screen.Click(0, 0, button: 1)), Is.Zero, "the right button");
        Assert.That(Count(() => screen.Type(Key.Enter)), Is.Zero, "a click is no choice");
        // Enter did nothing after the click, because a key goes to the selected item and a click
        // does not select.
        screen.Input.Selected = button.Item;
        Assert.That(Count(() => screen.Type(Key.Enter)), Is.EqualTo(1));

        group.interactable = false;
        Assert.That(Count(() => screen.Click(0, 0)), Is.Zero);
        // The group is enabled again first, so that the button's own setting alone must stop the
        // clicks and the key below.
        group.interactable = true;
        button.Interactable = false;
        Assert.That(Count(() => screen.Click(0, 0)), Is.Zero);
        Assert.That(Count(() => screen.Type(Key.Space)), Is.Zero);

        // Starts from zero each time, so that each expectation is about one action only.
        int Count(Action act)
        {
            clicks = 0;
            act();
            return clicks;
        }
    }

    [Test]
    public void A_control_tells_its_looks_what_happens_to_it()
    {
        var item = screen.Add("button", Vector2.Zero, new Vector2(100));
        var look = item.Add<Look>();
        var button = item.Add<ButtonControl>();

        // The states follow from these steps: Normal at first, Highlighted by the move, Pressed by
        // the press, and Normal again once the pointer leaves while still down. The release
        // outside adds no new state; the last two lines bring Selected and Disabled.
        screen.Move(0, 0);
        screen.Press(0, 0);
        screen.Move(200, 0);
        screen.Release(200, 0);
        screen.Frame(2);
        screen.Input.Selected = item;
        button.Interactable = false;

        Assert.That(look.States, Is.EqualTo(new[]
        {
            ControlState.Normal, ControlState.Highlighted, ControlState.Pressed, ControlState.Normal,
            ControlState.Selected, ControlState.Disabled,
        }));
    }

    [Test]
    public void A_control_swells_under_the_hand_only_while_a_press_would_lead_somewhere()
    {
        var item = screen.Add("button", Vector2.Zero, new Vector2(100));
        var leadsOn = true;
        item.Add<ButtonControl>().InvitesWhile = () => leadsOn;
        item.Add<HoverSwell>().scale = 1.5f;

        // The swell multiplies whatever scale the item has: 1 * 1.5 = 1.5, and after the game sets
        // 2, 2 * 1.5 = 3. When it ends, the item must return to the 2 of the game and not to the 1
        // it had at first. A press takes the swell away but leaves the hand.
        screen.Move(0, 0);
        Expect(isHand: true, scale: 1.5f);
        item.Placement.LocalScale = new Vector3(2);   // the game moves it meanwhile
        Expect(isHand: true, scale: 3);
        leadsOn = false;
        Expect(isHand: false, scale: 2);
        leadsOn = true;
        Expect(isHand: true, scale: 3);
        screen.Press(0, 0);
        Expect(isHand: true, scale: 2);
        screen.Release(0, 0);
        Expect(isHand: true, scale: 3);
        screen.Move(400, 0);
        Expect(isHand: false, scale: 2);

        void Expect(bool isHand, float scale)
        {
            // Ten frames give the swell time to reach its final size.
            screen.Frame(10);
            var (placement, input) = (item.Placement, Stage.Current.Input);
            // Dividing by the parent's scale takes out that of the canvas, so only the item's own
            // size as shown remains.
            var shown = placement.ToWorldMatrix.M11 / item.Parent!.Placement.ToWorldMatrix.M11;
            Assert.That(input.IsOverClickable, Is.EqualTo(isHand));
            Assert.That(shown, Is.EqualTo(scale).Within(0.001));
        }
    }

    [Test]
    public void A_key_press_shows_even_while_game_time_stands_still()
    {
        var item = screen.Add("button", Vector2.Zero, new Vector2(100));
        var look = item.Add<Look>();
        item.Add<ButtonControl>();
        screen.Input.Selected = item;
        // With the scale at zero no game time passes, so the return from Pressed has to be timed
        // by something else.
        GameTime.Scale = 0;

        screen.Type(Key.Enter);
        Assert.That(look.States[^1], Is.EqualTo(ControlState.Pressed));
        // The key's press lasts only a few frames and then gives way to Selected, as the button is
        // still chosen.
        screen.Frame(7);
        Assert.That(look.States[^1], Is.EqualTo(ControlState.Selected));
    }

    [TestCase(Key.Enter)]
    [TestCase(Key.Space)]
    public void A_key_presses_the_selected_button_only_while_nothing_covers_it(Key key)
    {
        var presses = 0;
        var button = screen.Add("button", Vector2.Zero, new Vector2(100));
        button.Add<ButtonControl>().Clicked += () => presses++;
        screen.Input.Selected = button;
        // The cover is larger than the button, shares its place and is given no control, yet it
        // must keep the key from the button.
        var cover = screen.Add("cover", Vector2.Zero, new Vector2(500));

        screen.Type(key);
        Assert.That(presses, Is.Zero);
        cover.IsActive = false;
        screen.Type(key);
        // A total of one also shows that the key typed under the cover was not kept for later.
        Assert.That(presses, Is.EqualTo(1));
    }

    private sealed class Look : FrameBehaviour, IControlLook
    {
        public List<ControlState> States { get; } = [];

        public void Show(ControlState state, bool atOnce)
        {
            // A state reported several times in a row is kept once: Normal, Normal, Pressed
            // becomes Normal, Pressed. The empty list is tested first because it has no last
            // element to compare with.
            if (States is [] || States[^1] != state) States.Add(state);
        }
    }
}
