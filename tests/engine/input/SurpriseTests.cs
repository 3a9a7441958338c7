using System.Numerics;

namespace Wordtug.Tests;

public sealed class SurpriseTests
{
    private TouchScreen screen = null!;
    private ButtonControl? button;
    private int clicks;

    [SetUp]
    public void Begin() => (screen, button, clicks) = (new TouchScreen(), null, 0);

    /// <param name="comesAfter">Frames from the first click until the button is there.</param>
    /// <param name="isClickedAfter">Frames from then until the second click.</param>
    [TestCase(2, 2, 0)]
    [TestCase(20, 40, 0)]
    [TestCase(2, 67, 1, Description = "the button has been there long enough")]
    [TestCase(70, 2, 1, Description = "the hand has waited for it")]
    public void A_button_that_came_up_under_a_busy_hand_takes_no_click_before_it_can_have_been_seen(
        int comesAfter, int isClickedAfter, int expected)
    {
        screen.Click(0, 0);
        screen.Frame(comesAfter);
        Assert.That(ClicksOnNew(isClickedAfter), Is.EqualTo(expected));
    }

    [TestCase(3, 1, 0, Description = "a hand trembles")]
    [TestCase(60, 1, 1, Description = "a hand that moves has seen where to")]
    [TestCase(60, 0, 0, Description = "a finger comes down a little beside its last place")]
    [TestCase(150, 0, 1, Description = "a finger comes down elsewhere")]
    public void Only_a_hand_that_moves_can_mean_what_is_new(float way, int framesToLook, int expected)
    {
        screen.Click(0, 0);
        AddButton();
        screen.Frame();
        screen.Move(way, 0);
        screen.Frame(framesToLook);
        screen.Click(way, 0);
        Assert.That(clicks, Is.EqualTo(expected));
    }

    [TestCase(2, 0)]
    [TestCase(20, 1)]
    public void Who_has_moved_since_the_last_press_is_surprised_only_for_a_blink(int isClickedAfter, int expected)
    {
        screen.Click(300, 0);
        screen.Move(0, 0);
        screen.Frame();
        Assert.That(ClicksOnNew(isClickedAfter), Is.EqualTo(expected));
    }

    [Test]
    public void Who_leaves_a_new_button_and_comes_back_means_it()
    {
        screen.Click(0, 0);
        AddButton();
        screen.Frame();
        screen.Move(300, 0);
        screen.Frame();
        screen.Click(0, 0);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [Test]
    public void What_lay_there_all_the_time_takes_a_click_as_soon_as_it_can()
    {
        AddButton().Interactable = false;
        screen.Click(0, 0);
        button!.Interactable = true;
        screen.Click(0, 0);
        Assert.That(clicks, Is.EqualTo(1));
    }

    [TestCase(2, 0)]
    [TestCase(30, 1)]
    public void What_the_wheel_brings_is_seen_sooner(int isClickedAfter, int expected)
    {
        screen.Move(0, 0);
        screen.Frame();
        screen.Input.Post(new InputEvent(InputKind.Scrolled, new Vector2(0, 1)));
        screen.Frame();
        Assert.That(ClicksOnNew(isClickedAfter), Is.EqualTo(expected));
    }

    [Test]
    public void A_button_that_will_not_answer_does_not_look_pressed_and_one_that_only_leads_on_answers_sooner()
    {
        screen.Click(0, 0);
        AddButton().secondsToSee = 0.2f;
        screen.Frame();
        screen.Press(0, 0);
        screen.Frame();
        Assert.That(button!.State, Is.EqualTo(ControlState.Highlighted));
        screen.Release(0, 0);
        screen.Frame(12);
        screen.Press(0, 0);
        screen.Frame();
        Assert.That(button.State, Is.EqualTo(ControlState.Pressed));
        screen.Release(0, 0);
        screen.Frame();
        Assert.That(clicks, Is.EqualTo(1));
    }

    private int ClicksOnNew(int isClickedAfter)
    {
        AddButton();
        screen.Frame(isClickedAfter);
        screen.Click(0, 0);
        return clicks;
    }

    private ButtonControl AddButton()
    {
        button = screen.Add("button", Vector2.Zero, new Vector2(400)).Add<ButtonControl>();
        button.Clicked += () => clicks++;
        return button;
    }
}
