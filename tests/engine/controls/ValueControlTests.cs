using System.Numerics;

namespace Wordtug.Tests;

public class ValueControlTests
{
    private TouchScreen screen = null!;

    [SetUp]
    public void Begin() => screen = new TouchScreen();

    [Test]
    public void A_slider_follows_the_finger_and_the_arrow_keys()
    {
        var heard = new List<float>();
        var slider = screen.Add("slider", Vector2.Zero, new Vector2(400, 40)).Add<SliderControl>();
        slider.fill = new SceneItem("fill", slider.Item);
        (slider.maximum, slider.wholeNumbers) = (8, true);
        slider.Changed += heard.Add;

        screen.Press(-100, 0);
        screen.Move(0, 300);
        screen.Move(999, 0);
        screen.Release(999, 0);
        screen.Frame(2);
        Assert.That(heard, Is.EqualTo(new[] { 2f, 4, 8 }));

        screen.Type(Key.Left);
        slider.SetQuietly(2);
        Assert.That(heard[^1], Is.EqualTo(7));
        Assert.That(slider.fill.Placement.AnchorMax.X, Is.EqualTo(0.25f));
    }

    [Test]
    public void A_toggle_changes_with_each_click_and_can_be_set_quietly()
    {
        var heard = new List<bool>();
        var toggle = screen.Add("toggle", Vector2.Zero, new Vector2(100)).Add<ToggleControl>();
        toggle.whenOn = new SceneItem("mark", toggle.Item);
        toggle.Changed += heard.Add;

        toggle.SetQuietly(true);
        Assert.That(toggle.whenOn.IsActive);
        screen.Click(0, 0);
        screen.Click(0, 0);

        Assert.That(heard, Is.EqualTo(new[] { false, true }));
    }
}
