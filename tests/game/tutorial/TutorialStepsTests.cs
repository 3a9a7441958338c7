/*
 * Checks how a list of tutorial steps is sorted, resumed and advanced, and how the owl's panel,
 * the pointing hand and the holes in the dimming behave while a step is up. Most tests go through
 * Begin, which brings a game to the menu, puts in the test's own steps and completed IDs, and
 * starts the tutorial on them. They then drive Tutorial, TutorialHUD and CheeseWindow directly,
 * and let game time pass before they read anything animated. The sorting test needs no game, and
 * the spotlight test plays a level instead.
 */
using System.Numerics;
using Trelvane;
using Wordtug.Cards;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>The rules of the steps and of the owl's panel, on lists of steps that belong to no level.</summary>
public sealed class TutorialStepsTests
{
    /// <summary>
    /// C and D share the value 3, so only a stable sort keeps C first. The numbers count the
    /// disabled B as well: A, B, C and D take 0 to 3, and B's 1 stays as a gap.
    /// </summary>
    [Test]
    public void Steps_are_sorted_stably_and_keep_the_gaps_of_disabled_ones()
    {
        var config = new TutorialConfig
        {
            tutorialSteps =
            [
                new() { ID = "C", sortingValue = 3 }, new() { ID = "A", sortingValue = 1 },
                new() { ID = "B", sortingValue = 2, isEnabled = false }, new() { ID = "D", sortingValue = 3 },
            ],
        };
        config.SortStepsAndRemoveDisabled();
        Assert.That(config.tutorialSteps.Select(step => $"{step.ID}{step.stepNumber}"),
            Is.EqualTo((string[])["A0", "C2", "D3"]));
        Assert.That(config.GetStep("B"), Is.Null);
    }

    /// <summary>
    /// Only B is a checkpoint. With A to D completed, C and D lie behind it and are forgotten, so C
    /// is shown again. Gone is the ID of no step and is dropped. With A alone no checkpoint has
    /// been reached, and the start goes back to A.
    /// </summary>
    [TestCase("A B C D", "A B", "C")]
    [TestCase("A B Gone", "A B", "C")]
    [TestCase("A", "", "A")]
    public void A_start_goes_back_to_the_last_checkpoint(string completed, string kept, string shown)
    {
        using var game = Begin(completed.Split(' '),
            new() { ID = "A" }, new() { ID = "B", isCheckPoint = true }, new() { ID = "C" }, new() { ID = "D" });
        Assert.That(string.Join(' ', Tutorial.CompletedSteps!), Is.EqualTo(kept));
        Assert.That(Pupil.Step, Is.EqualTo(shown));
    }

    [Test]
    public void A_step_that_completes_itself_is_recorded_once_and_the_next_one_waits_to_be_asked_for()
    {
        using var game = Begin([], new() { ID = "A", skipOnStart = true },
            new() { ID = "B", autocomplete = true, exponeaName = "b" }, new() { ID = "C" });
        Tutorial.HandleNext();
        Assert.That(Tutorial.CompletedSteps, Is.EqualTo((string[])["A", "B"]));
        // Completion and display are separate: B is already recorded while it is still shown.
        // Single would throw if "b" had been reported twice or not at all.
        Assert.That((Pupil.Step, Tutorial.FinishedSteps.Single()), Is.EqualTo(("B", "b")));
        Tutorial.ShowNextStep();
        Assert.That(Pupil.Step, Is.EqualTo("C"));
    }

    [Test]
    public void The_dimming_is_a_next_button_only_when_that_is_asked_for([Values] bool isAsked)
    {
        using var game = Begin([], new() { ID = "Finish", autoTriggerNextStep = true }, new() { ID = "EndGame" });
        TutorialHUD.instance.ShowNextButton(0, isAsked);
        game.RunUntil(() => game.Shows("nextButton"));
        // A drag without length is a click, in the 1080 by 1920 units that Pupil.PlaceOf writes.
        // It must land on the dimming and clear of the button, or the false case would move on
        // too.
        game.Do("drag from 540,700 to 540,700");
        Assert.That(Pupil.Step, Is.EqualTo(isAsked ? "EndGame" : "Finish"));
    }

    [Test]
    public void The_hand_is_pressed_while_it_drags()
    {
        using var game = Begin([], new TutorialStep { ID = "Finish" });
        var (hand, hud) = (CheeseWindow.instance.pointer, TutorialHUD.instance);
        hand.Animate(hud.Placement, hud.owlRectTransform);
        // The looks fall at 0.45, 0.9, 1.35 and 1.8 seconds after Animate: before the press, twice
        // during the drag, and after the release.
        foreach (var isPressed in (bool[])[false, true, true, false])
        {
            game.Run(0.45);
            Assert.That(hand.handImage.Picture, Is.SameAs(isPressed ? hand.tappedSprite : hand.regularSprite));
        }
    }

    [Test]
    public void A_hand_that_goes_back_drags_only_while_it_is_shown([Values] bool isShown)
    {
        using var game = Begin([], new TutorialStep { ID = "Finish" });
        var (hand, hud) = (CheeseWindow.instance.pointer, TutorialHUD.instance);
        // The hand is shown or hidden before Animate, so in the hidden case it is never visible
        // during the drag.
        hand.Enable(isShown);
        hand.Animate(hud.Placement, hud.owlAnchor.Item.Children[0].Placement, isBack: true);
        var start = Owl.MiddleOf(hud.owlAnchor.Item.Children[0].Placement);
        game.Run(1.7);
        // MiddleOf gives a function, so the expected place is worked out when the assertion calls
        // it, after the 1.7 seconds.
        var end = isShown ? Owl.MiddleOf(hud.Placement) : start;
        Assert.That(Vector3.Distance(hand.Placement.Position, end()), Is.LessThan(0.01));
    }

    [Test]
    public void A_hole_stands_where_it_is_put_and_widens_only_while_it_is_animated()
    {
        using var game = Begin([], new TutorialStep { ID = "Finish" });
        var (holes, camera) = (CheeseWindow.instance.cheeseBg, Core.UI.Camera);
        var (rim, place) = (holes.rims[0].Placement, camera.ViewToWorld(new Vector2(0.25f, 0.5f)));
        TutorialHUD.instance.SetHole(place, 0.1f, animate: false);
        ExpectRim(0.25f, radius: 0.1f);
        holes.SetPosition(0.75f, 0.5f, 0);
        holes.AnimateRadius(0.2f, 0);
        // Stopping holds the rim at 0.1 but does not forget the goal of 0.2: StartAnimation below
        // takes it up again, together with the new position.
        holes.StopAnimateRadius();
        ExpectRim(0.75f, radius: 0.1f);
        holes.AnimatePosition(camera, place);
        holes.StartAnimation();
        ExpectRim(0.25f, radius: 0.2f);
        holes.SetPosition(camera, camera.ViewToWorld(new Vector2(0.5f)), 0);
        ExpectRim(0.5f, radius: 0.2f);

        // Waits until any animation is over, then compares the place as a share of the view's
        // width and the radius as a share of the layout's height. A radius of 0.1 is thus a rim
        // whose width is a fifth of LayoutHeight.
        void ExpectRim(float across, float radius)
        {
            game.Run(0.6);
            var laid = rim.Size.X / 2 / CheeseBackgroundScript.LayoutHeight;
            Assert.That(new[] { camera.WorldToView(rim.Position).X, laid },
                Is.EqualTo(new[] { across, radius }).Within(0.001));
        }
    }

    [Test]
    public void The_canvas_finds_the_spotlight_and_its_parent_outlasts_the_scene()
    {
        using var game = TestGame.StartInMenu();
        game.PlayLevel("Tutorial-Level1");
        var dimmer = AdditionalCanvas.Instance.spotlightDimmer!;
        Assert.That(dimmer.Item.IsActive, Is.False);
        CardsManager.ApplyCard("Spotlight", 0);
        Assert.That(dimmer.Item.IsActive);
        // Adding the component is enough to take the item out of the active scene's roots.
        var parent = new SceneItem("parent").Add<AdditionalCanvasParent>();
        Assert.That(Stage.Current.Scenes.Active.Roots, Does.Not.Contain(parent.Item));
    }

    /// <summary>
    /// Steps and completed IDs must be in place before StartTutorial, which works from both. At
    /// least one step must be left to show, or the wait for Pupil.Step is not met. The caller
    /// disposes of the game.
    /// </summary>
    private static TestGame Begin(string[] completed, params TutorialStep[] steps)
    {
        var game = Pupil.StartInMenu();
        (Tutorial.config.tutorialSteps, Tutorial.CompletedSteps) = ([.. steps], completed);
        Tutorial.StartTutorial();
        game.RunUntil(() => Pupil.Step is not null);
        return game;
    }
}
