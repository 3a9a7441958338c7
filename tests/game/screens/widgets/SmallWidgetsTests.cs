using System.Numerics;
using IPhoneXFixes.UI;
using Wordtug.Screens;

namespace Wordtug.Tests;

public sealed class SmallWidgetsTests
{
    // Eight fragments, a sixteenth of a turn after the start.
    [TestCase(1, new[] { 13, 0, 0, 0, 0, 88, 63, 38 })]
    [TestCase(-1, new[] { 0, 0, 0, 0, 88, 63, 38, 13 })]
    public void Half_of_the_loading_ring_is_lit_and_the_sign_of_its_speed_gives_the_direction(int sign, int[] percents)
    {
        using var game = TestGame.Empty();
        var ring = new SceneItem("ring") { IsActive = false };
        var handler = ring.Add<LoadingHandler>();
        handler.rotationSpeed = sign / 16f;
        handler.fragments = [.. percents.Select(_ => new SceneItem("fragment", ring).Add<LoadingFragment>())];
        foreach (var fragment in handler.fragments) fragment.img = fragment.Item.Add<Image>();
        ring.IsActive = true;
        game.Run(1);
        Assert.That(handler.fragments.Select(fragment => fragment.img.Alpha * 100), Is.EqualTo(percents).Within(1));
        Assert.That(handler.fragments[2].Placement.AnchoredPosition.Y, Is.EqualTo(100).Within(0.01));
    }

    [Test]
    public void A_blueprint_is_lent_by_its_path_until_it_is_cleared()
    {
        using var game = TestGame.StartInMenu();
        Assert.That(ResourcesHandler.IsAvailable("Controls/Nothing"), Is.False);
        var first = ResourcesHandler.Instantiate("Controls/Tick")!;
        Assert.That(first.GetActive());
        ResourcesHandler.Destroy(first);
        var parent = new SceneItem("parent");
        Assert.That(ResourcesHandler.Instantiate("Controls/Tick", parent, DefinedVectors.vectorUp), Is.SameAs(first));
        Assert.That((first.Parent, first.Placement.Position), Is.EqualTo((parent, new Vector3(0, 1, 0))));
        ResourcesHandler.Destroy(first);
        ResourcesHandler.ClearBlueprint("Controls/Tick");
        game.RunFrames(1);
        Assert.That(first.IsDestroyed && ResourcesHandler.Instantiate("Controls/Tick")!.GetActive());
    }

    [Test]
    public void A_fixed_button_looks_disabled_as_soon_as_it_is_moved_under_a_locked_group()
    {
        using var game = TestGame.Empty();
        var (item, locked) = (new SceneItem("button"), new SceneItem("locked"));
        locked.Add<CanvasGroup>().interactable = false;
        var (look, button) = (item.Add<Look>(), item.Add<FixedButton>());
        item.SetParent(locked);
        Assert.That((look.State, button.IsInteractable), Is.EqualTo((ControlState.Disabled, false)));
        item.SetParent(null);
        Assert.That((look.State, button.IsInteractable), Is.EqualTo((ControlState.Normal, true)));
    }

    [Test]
    public void A_label_asks_for_no_more_than_its_limit_until_that_is_lifted_and_cleared()
    {
        using var game = TestGame.StartInMenu();
        var label = new SceneItem("label").Add<LabelWithMaxSize>();
        (label.maxWidth, label.Text) = (200, "A text far wider than its limit");
        Assert.That(label.PreferredWidth, Is.EqualTo(200));
        label.maxWidth = 0;
        label.ClearRequiredValues();
        Assert.That(label.PreferredWidth, Is.GreaterThan(200));
        (label.maxWidth, label.Text) = (200, "A");
        Assert.That(label.PreferredWidth, Is.InRange(1, 100));
    }

    [Test]
    public void An_offset_for_long_screens_leaves_the_usual_one_alone_and_removes_itself()
    {
        using var game = TestGame.Start();
        var item = new SceneItem("title") { IsActive = false };
        item.Add<OffsetOnIPhoneX>().verticalPadding = new Vector2(0, -40);
        item.IsActive = true;
        game.RunFrames(1);
        Assert.That(item.Placement.AnchoredPosition == Vector2.Zero && item.Get<OffsetOnIPhoneX>() is null);
    }

    private sealed class Look : FrameBehaviour, IControlLook
    {
        public ControlState State { get; private set; }

        public void Show(ControlState state, bool atOnce) => State = state;
    }
}
