using Wordtug.Play;
using Wordtug.Tutorials;

namespace Wordtug.Progression;

// The way through the steps. Which of them belong to which level and screen is known to the MainTutorial.
public static partial class Tutorial
{
    /// <summary>The step that is shown, waits to be shown, or was shown last.</summary>
    public static TutorialStep? currentStep => Main.Step;

    /// <summary>Clocks, mana and the computer opponent wait for the owl.</summary>
    public static bool isTimerPaused { get => Timer.IsPausedByTutorial; set => Timer.IsPausedByTutorial = value; }

    public static TutorialConfig config => WSResourcesManager.tutorialConfig;

    private static MainTutorial Main => MainTutorial.Instance;

    /// <summary>Starts the tutorial or takes it up again; a finished one stays finished.</summary>
    public static void StartTutorial() => Main.Start();

    public static void ShowNextStep() => Main.ShowNextStep();

    public static void HandleNext() => Main.GoOn();

    public static void FinishTutorial() => Main.Finish();

    /// <summary>Forgets the current step, so that the tutorial can end without counting as skipped.</summary>
    public static void RemoveCurrentStep() => Main.RemoveCurrentStep();

    /// <summary>The first step that is not completed.</summary>
    public static TutorialStep? GetCurrentStep() =>
        config.tutorialSteps.Find(step => CompletedSteps?.Contains(step.ID) != true);

    public static void CompleteStep(string stepID, bool withCustomBehaviour)
    {
        if (withCustomBehaviour) TutorialBehaviours.CompleteCustomBeaviour(stepID);
        CompletedSteps = [.. CompletedSteps ?? [], stepID];
    }

    public static void CompleteCurrentStep(bool withCustomBehaviour)
    {
        if (currentStep is { } step) CompleteStep(step.ID, withCustomBehaviour);
    }

    public static void RemoveCompletedStep(string stepID)
    {
        if (CompletedSteps?.ToList() is { } steps && steps.Remove(stepID)) CompletedSteps = steps;
    }

    public static void RemoveSkippedOnStart()
    {
        while (GetCurrentStep() is { skipOnStart: true } step) CompleteStep(step.ID, withCustomBehaviour: false);
    }
}
