using System.Numerics;

namespace Wordtug.Tests;

public sealed class PriceTagTests
{
    private static readonly Vector2 size = new(200), aside = new(0, 600);

    private TouchScreen screen = null!;
    private ButtonControl button = null!;
    private int bought;

    [SetUp]
    public void Begin()
    {
        (screen, bought) = (new TouchScreen(), 0);
        button = screen.Add("price", Vector2.Zero, size).Add<ButtonControl>();
        button.Item.Add<PriceTag>();
        button.Clicked += () => bought++;
        screen.Frame(60);
    }

    [Test]
    public void A_price_takes_no_press_before_it_can_have_been_read(
        [Values("comes up", "glides in", "is uncovered", "may be pressed again", "comes to the front")] string news)
    {
        Bring(news);
        screen.Frame(9);
        screen.Press(0, 0);
        screen.Frame();
        Assert.That(button.State, Is.Not.EqualTo(ControlState.Pressed));
        screen.Release(0, 0);
        Stage.Current.Frame(2);   // in a hiccup nobody reads
        screen.Click(0, 0);
        Assert.That(bought, Is.Zero);
        screen.Frame(10);
        screen.Click(0, 0);
        Assert.That(bought, Is.EqualTo(1));
    }

    [TestCase(1, 5, 1)]
    [TestCase(1, 25, 1)]
    [TestCase(1, 35, 2)]
    [TestCase(8, 28, 2, Description = "it counts from press to press")]
    public void Of_a_double_click_only_the_first_counts(int framesHeld, int framesBetween, int expected)
    {
        screen.Press(0, 0);
        screen.Frame(framesHeld);
        screen.Release(0, 0);
        screen.Frame(framesBetween);
        screen.Click(0, 0);
        Assert.That(bought, Is.EqualTo(expected));
    }

    [Test]
    public void A_price_that_creeps_to_its_rest_can_be_read()
    {
        for (var x = 0f; x < 75; x += 1.5f)
        {
            button.Placement.AnchoredPosition = new Vector2(x, 0);
            screen.Frame();
        }
        screen.Click(0, 0);
        Assert.That(bought, Is.EqualTo(1));
    }

    private void Bring(string news)
    {
        switch (news)
        {
            case "comes up":
                button.Item.IsActive = false;
                screen.Frame();
                button.Item.IsActive = true;
                break;
            case "glides in":
                for (var x = -500; x <= 0; x += 50)
                {
                    button.Placement.AnchoredPosition = new Vector2(x, 0);
                    screen.Frame();
                }
                break;
            case "is uncovered":
                var cover = screen.Add("cover", Vector2.Zero, new Vector2(1000, 1500));
                cover.Add<ButtonControl>().Clicked += () => cover.IsActive = false;
                screen.Frame(60);
                screen.Click(aside.X, aside.Y);
                screen.Frame(10);   // what lay over it fades
                break;
            case "comes to the front":
                AppEvents.RaiseFocusChanged(false);
                screen.Frame();
                AppEvents.RaiseFocusChanged(true);
                break;
            default:
                button.Interactable = false;
                screen.Frame();
                button.Interactable = true;
                break;
        }
        screen.Frame();
    }
}
