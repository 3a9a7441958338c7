using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>Says once that stars wake a world's boss, where worlds have such gates.</summary>
public sealed class StarsTutorial : TutorialRun
{
    private const string TextKey = "collectStarsTutorial";

    public static StarsTutorial Instance => Stage.Current.Own<StarsTutorial>();

    public override void Start()
    {
        if (WSGameSettings.WasGatesTutorialShown || Step is not null) return;
        Run();
        Offer(new TutorialStep { ID = TextKey });
    }

    public override void GoOn() => Finish();

    public override void Finish() => Stop();

    protected override bool IsInPlace(TutorialStep step) =>
        Tutorial.IsFinished && IsInFront(SagaWindow.Current) && SagaWindow.Current.starsCounter.Item.IsActive;

    protected override void Speak(TutorialStep step)
    {
        WSGameSettings.WasGatesTutorialShown = true;
        Owl.Begin(step);
        Hud.Show(TextKey, showBackground: true, showNext: true, owlBackground: true, isLastStep: true);
        Hud.Frame(SagaWindow.Current.starsCounter.Placement);
        Cheese.IsOnlyForLooking = true;
    }
}
