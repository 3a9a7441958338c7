using ExponeaEvents;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tutorials;

/// <summary>
/// A few words on the first visit to a mode. What a step does is fixed by its number. An interrupted tutorial goes on
/// with its next step, and after a restart begins again.
/// </summary>
/// <param name="name">The beginning of its saved keys.</param>
/// <param name="stepKind">What analytics calls its steps; none when they are not reported.</param>
/// <param name="skipKind">What analytics calls its skip.</param>
public abstract class ModeTutorial(string name, string? stepKind, string skipKind) : TutorialRun
{
    /// <summary>The number of the current step in its list, from 1; 0 before the first.</summary>
    protected int stepIndex { get; private set; }

    protected bool IsDone => !Tutorial.isTutorialEnabled || FinishedFlag.Value;

    protected abstract IReadOnlyList<TutorialStep> Steps { get; }

    private SmartProperty<bool> FinishedFlag => Core.Data.GetProperty<bool>($"{name}TutorialIsFinished");

    private SmartProperty<int> StartedLastTimeStamp => Core.Data.GetProperty<int>($"{name}TutorialLastTimeStep");

    /// <summary>Starts the tutorial, unless it is finished or under way.</summary>
    public override void StartTutorial()
    {
        if (IsDone || currentStep is not null) return;
        Run();
        if (stepKind is not null) StartedLastTimeStamp.Value = (int)WordsearchUtil.GetCurrentTime();
        ShowNextStep();
    }

    public void ShowNextStep() => ShowStep(NumberAfter(stepIndex));

    public override void HandleNext()
    {
        if (currentStep is { autoTriggerNextStep: true }) ShowNextStep();
        else if (currentStep is not null) FinishTutorial();
    }

    public override void FinishTutorial()
    {
        FinishedFlag.Value = true;
        GameSave.SaveNow();
        if (currentStep is { } step && step != Steps[^1]) ExponeaWrapper.LogTutorialSkip(step.exponeaName, skipKind);
        Stop();
    }

    protected virtual int NumberAfter(int number) => number + 1;

    /// <summary>Whether the step's button says OK instead of Next.</summary>
    protected virtual bool SaysOk(TutorialStep step) => false;

    /// <summary>Does what the step of <see cref="stepIndex"/> does.</summary>
    protected abstract void Behave();

    /// <summary>Goes to the step of a number; past the list's end the tutorial is finished.</summary>
    protected void ShowStep(int number)
    {
        if (number > Steps.Count)
        {
            FinishTutorial();
            return;
        }
        stepIndex = number;
        if (stepKind is not null)
        {
            var now = (int)WordsearchUtil.GetCurrentTime();
            var seconds = now - StartedLastTimeStamp.Value;
            ExponeaWrapper.LogTutorialStep(stepKind, Steps[number - 1].exponeaName, seconds, NumberAfter(number) - 1);
            StartedLastTimeStamp.Value = now;
        }
        Offer(Steps[number - 1]);
    }

    protected override void Withdraw() => Stop();

    protected sealed override void Speak(TutorialStep step)
    {
        Owl.Begin(step);
        Owl.Say(step, SaysOk(step));
        AdditionalCanvas.Instance.SetPreviewFrameActive(true);
        Cheese.pointer.Enable(false);
        Cheese.EnableHudsBlockers(true);
        // Where there is only something to read, a hole is for looking through.
        Cheese.EnableBackgroundRaycast(step.nextButtonEnabled);
        Behave();
    }
}
