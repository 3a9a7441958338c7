using System.Numerics;

namespace Wordtug.Tests;

public class LookTests
{
    private TouchScreen screen = null!;
    private Plate face = null!;
    private ButtonControl button = null!;

    [SetUp]
    public void Begin()
    {
        screen = new TouchScreen();
        var item = screen.Add("button", Vector2.Zero, new Vector2(200, 100));
        face = new SceneItem("face", item).Add<Plate>();
        (face.LipHeight, face.Top) = (10, new Color(1, 0.8f, 0));
        item.Add<PlateLook>().face = face;
        button = item.Add<ButtonControl>();
        screen.Frame();
    }

    [Test]
    public void A_plate_sinks_onto_its_lip_and_stays_lifted_until_the_pointer_leaves()
    {
        screen.Press(0, 0);
        screen.Frame(6);
        Assert.That((face.Placement.AnchoredPosition.Y, face.LipHeight), Is.EqualTo((-7f, 3f)));

        screen.Release(0, 0);
        screen.Frame(7);
        Assert.That(face.Placement.AnchoredPosition.Y, Is.GreaterThan(5), "it overshoots");
        screen.Frame(10);
        Assert.That((face.Placement.AnchoredPosition.Y, face.LipHeight), Is.EqualTo((5f, 15f)));

        screen.Move(300, 0);
        screen.Frame(10);
        Assert.That((face.Placement.AnchoredPosition.Y, face.LipHeight), Is.EqualTo((0f, 10f)));
    }

    [Test]
    public void A_disabled_plate_is_grey_and_then_has_the_colour_that_the_game_gave_it()
    {
        face.Top = new Color(0, 0, 1);
        button.Interactable = false;
        Assert.That(face.Top.ToString(), Is.EqualTo("#C9D3D8FF"));

        button.Interactable = true;
        Assert.That(face.Top, Is.EqualTo(new Color(0, 0, 1)));
    }
}
