using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Tests;

/// <summary>The rules of the steps and of the owl's panel, on lists of steps that belong to no level.</summary>
public sealed class TutorialStepsTests
{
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
        Assert.That((Pupil.Step, Tutorial.FinishedSteps.Single()), Is.EqualTo(("B", "b")));
        Tutorial.ShowNextStep();
        Assert.That(Pupil.Step, Is.EqualTo("C"));
    }

    [Test]
    public void The_dimming_is_a_next_button_only_when_that_is_asked_for([Values] bool isAsked)
    {
        using var game = Begin([], new() { ID = "Finish", autoTriggerNextStep = true }, new() { ID = "EndGame" });
        TutorialHUD.Instance.ShowNextButton(0, isAsked);
        game.RunUntil(() => game.Shows("nextButton"));
        game.Do("drag from 540,700 to 540,700");
        Assert.That(Pupil.Step, Is.EqualTo(isAsked ? "EndGame" : "Finish"));
    }

    [Test]
    public void The_hand_is_pressed_while_it_drags()
    {
        using var game = Begin([], new TutorialStep { ID = "Finish" });
        var (hand, hud) = (CheeseWindow.Instance.pointer, TutorialHUD.Instance);
        hand.Animate(hud.Placement, hud.owlPicture);
        foreach (var isPressed in (bool[])[false, true, true, false])
        {
            game.Run(0.45);
            Assert.That(hand.handImage.Picture, Is.SameAs(isPressed ? hand.tappedSprite : hand.regularSprite));
        }
    }

    private static TestGame Begin(string[] completed, params TutorialStep[] steps)
    {
        var game = Pupil.StartInMenu();
        (Tutorial.config.tutorialSteps, Tutorial.CompletedSteps) = ([.. steps], completed);
        Tutorial.StartTutorial();
        game.RunUntil(() => Pupil.Step is not null);
        return game;
    }
}
