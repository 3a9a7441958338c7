using System.Numerics;
using Trelvane;
using Trelvane.Effects;
using Trelvane.UI;

namespace Wordtug.Tests.Framework.UI;

public sealed class WindowLookTests
{
    [Test]
    public void A_window_is_half_there_in_the_middle_of_its_transition_and_turns_back_from_where_it_is()
    {
        using var game = TestWindows.Start();
        var window = TestWindows.Add<Window>("map");
        window.showTransitionTime = 1;
        var fade = window.Item.Add<Effect>();
        (fade.controlMode, fade.container) =
            (ControlMode.Transition, EffectDataContainer.FromText("Effects/Fade", window.Item));
        window.Show();
        game.Run(0.5);
        Assert.That(window.CanvasGroup.Alpha, Is.EqualTo(0.5f).Within(0.05f));
        window.Hide();
        game.Run(0.3);
        Assert.That(window.CanvasGroup.Alpha, Is.EqualTo(0.2f).Within(0.05f));
        window.Show();
        game.Run(1);
        Assert.That((window.CanvasGroup.Alpha, window.IsVisible), Is.EqualTo((1f, true)));
    }

    [Test]
    public void A_screen_longer_than_the_design_keeps_its_ends_free_of_all_but_backgrounds()
    {
        using var game = TestWindows.Start("""
            ,"safeAreaProportions":0.75,"mainCanvas":{"referenceResolutionWidth":900,"referenceResolutionHeight":1200}
            """);
        var window = TestWindows.Make<Window>("map");
        var background = SceneItem.Asleep("background", window.Item);
        background.Add<SafeAreaStretch>().alwaysAddSmallPadding = false;
        Core.UI.RegisterWindow(window);
        window.ShowWithoutTransition();
        game.RunFrames(2);

        Assert.That(Core.UI.IsShrankToSafeArea);
        Assert.That(Vector2.Distance(window.Placement.Size, new(900, 1200)), Is.LessThan(0.5f));
        Assert.That(background.Placement.OffsetMax.Y, Is.EqualTo(300).Within(0.5f), "three quarters of 400 above");
        Assert.That(background.Placement.OffsetMin.Y, Is.EqualTo(-100).Within(0.5f));
    }
}
