using System.Numerics;

namespace Wordtug.Tests;

public class ScrollViewTests
{
    private TouchScreen screen = null!;
    private ScrollView view = null!;

    private float Height => view.content.Placement.AnchoredPosition.Y;

    /// <summary>A view 400 high on a list 1000 high, whose upper edges meet at 0.</summary>
    [SetUp]
    public void Begin()
    {
        screen = new TouchScreen();
        var item = screen.Add("view", Vector2.Zero, new Vector2(400));
        view = item.Add<ScrollView>();
        view.content = new SceneItem("content", item);
        view.content.Placement.Anchor(new Vector2(0, 1), new Vector2(1, 1), new Vector2(0.5f, 1), Vector2.Zero,
            new Vector2(0, 1000));
        screen.Frame();
    }

    [Test]
    public void The_content_follows_the_finger_coasts_and_stops()
    {
        var heard = 0;
        view.Scrolled += _ => heard++;
        screen.Input.DragThreshold = 0;
        screen.Press(0, 0);
        for (var i = 1; i <= 10; i++)
        {
            screen.Move(80, i * 10);
            screen.Frame();
        }
        Assert.That(view.content.Placement.AnchoredPosition.X, Is.Zero, "only upwards");
        Assert.That(Height, Is.EqualTo(100).Within(0.01f));
        Assert.That(view.Velocity.Y, Is.EqualTo(600).Within(150));

        screen.Release(80, 100);
        screen.Frame(10);
        Assert.That(Height, Is.GreaterThan(130));
        screen.Frame(600);
        var rest = Height;
        var before = heard;
        screen.Frame(10);
        Assert.That((Height, heard), Is.EqualTo((rest, before)));
    }

    // Pulled down by 170, after a threshold of 10.
    [TestCase(ScrollEnds.Elastic, -76, 0)]
    [TestCase(ScrollEnds.Fixed, 0, 0)]
    [TestCase(ScrollEnds.Unrestricted, -170, -170)]
    public void At_its_ends_it_yields_springs_back_or_stops(ScrollEnds ends, float pulled, float after)
    {
        (view.ends, view.inertia) = (ends, false);

        screen.Press(0, 180);
        screen.Move(0, 0);
        screen.Frame();
        Assert.That(Height, Is.EqualTo(pulled).Within(1));

        screen.Release(0, 0);
        screen.Frame(120);
        Assert.That(Height, Is.EqualTo(after).Within(0.01f));
    }

    [Test]
    public void The_wheel_moves_it_up_to_its_ends()
    {
        screen.Move(0, 0);
        foreach (var (steps, expected) in new[] { (-1, 120), (-10, 600), (2, 360), (9, 0) })
        {
            screen.Input.Post(new InputEvent(InputKind.Scrolled, new Vector2(0, steps)));
            screen.Frame();
            Assert.That(Height, Is.EqualTo(expected));
        }
    }

    [Test]
    public void A_set_velocity_moves_it_even_while_game_time_stands()
    {
        GameTime.Scale = 0;
        view.Velocity = new Vector2(500, 500);
        screen.Frame(6);
        Assert.That(Height, Is.EqualTo(45).Within(5));
    }
}
