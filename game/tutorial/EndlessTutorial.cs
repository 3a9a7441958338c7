using Trelvane;
using Wordtug.Play;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>Explains the two clocks in the first endless round.</summary>
public sealed class EndlessTutorial()
    : ModeTutorial<EndlessTutorial>("Endless", stepKind: "endless", skipKind: "endless")
{
    private const float ClockRadius = 0.074f;

    protected override IReadOnlyList<TutorialStep> Steps => WSResourcesManager.tutorialConfig.endlessTutorialSteps;

    private static TimerIndicator Clock => GameWindow.Current.timerIndicator;

    public override void Finish()
    {
        base.Finish();
        Core.UI.GetWindow<EndlessWindow>()?.endlessSlotPanelsList.blockSwiping = false;
    }

    // The third entry of the list is not told.
    protected override TutorialStep? TakeStep()
    {
        var step = base.TakeStep();
        if (stepIndex == 2) stepIndex++;
        return step;
    }

    protected override void OnStarting() => StartedLastTimeStamp = (int)WordsearchUtil.GetCurrentTime();

    protected override bool IsInPlace(TutorialStep step) =>
        IsRoundOpen && GameManager.Instance.currentScenario is TwoClocksEndless;

    protected override void Behave()
    {
        var clock = Clock;
        Owl.UntilStepEnds.Add(() =>
        {
            if (clock.IsAlive()) clock.SetFull();
        });
        switch (stepIndex)
        {
            case 1:
                Owl.AwaitWord(GoOn);   // at the first press already, the next step would darken the board
                break;
            case 3:
                IntroduceClock(clock);
                break;
            case 4:
                Hud.SetHole(clock.Placement, ClockRadius);
                clock.SetWordVisualProgress(0);
                Owl.After(0.5f, () => Owl.Loop(1, 0, 15, share => clock.SetVisualProgress(share)));
                break;
            case 5:
                Hud.SetHole(clock.Placement, ClockRadius);
                break;
            case 6:
                Hud.HideHole();
                Owl.After(1, clock.PlayAddTimeEffect);
                break;
        }
    }

    private static void IntroduceClock(TimerIndicator clock)
    {
        Hud.SetHole(clock.Placement, ClockRadius);
        Owl.After(0.5f, () =>
        {
            clock.SetVisualProgress(0);
            Owl.Loop(1, 0.2f, 12, clock.SetWordVisualProgress);
        });
    }
}
