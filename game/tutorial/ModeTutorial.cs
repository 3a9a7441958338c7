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
    /// <summary>When the last step was reported, in seconds since 1970.</summary>
    public int StartedLastTimeStamp
    {
        get => Core.Data.GetProperty<int>($"{name}TutorialLastTimeStep").Value;
        set => Core.Data.GetProperty<int>($"{name}TutorialLastTimeStep").Value = value;
    }

    /// <summary>The position of the next step in the list, and so the number of the current one.</summary>
    protected int stepIndex { get; set; }

    protected bool IsDone
    {
        get => !Tutorial.isTutorialEnabled || Core.Data.GetProperty<bool>($"{name}TutorialIsFinished").Value;
        set => Core.Data.GetProperty<bool>($"{name}TutorialIsFinished").Value = value;
    }

    protected abstract IReadOnlyList<TutorialStep> Steps { get; }

    /// <summary>Starts the tutorial, unless it is finished or under way.</summary>
    public override void StartTutorial()
    {
        if (IsDone || currentStep is not null) return;
        Run();
        OnStarting();
        ShowNextStep();
    }

    /// <summary>Takes the next step from the list; none past its end.</summary>
    public virtual TutorialStep? GetCurrentStep() => Steps.ElementAtOrDefault(stepIndex++);

    /// <summary>Shows the next step. Past the list's end the tutorial is finished, or it could never be.</summary>
    public void ShowNextStep()
    {
        if (GetCurrentStep() is not { } step)
        {
            FinishTutorial();
            return;
        }
        if (stepKind is not null)
        {
            var now = (int)WordsearchUtil.GetCurrentTime();
            ExponeaWrapper.LogTutorialStep(stepKind, step.exponeaName, now - StartedLastTimeStamp, stepIndex);
            StartedLastTimeStamp = now;
        }
        Offer(step);
    }

    public override void HandleNext()
    {
        if (currentStep is { autoTriggerNextStep: true }) ShowNextStep();
        else if (currentStep is not null) FinishTutorial();
    }

    public override void FinishTutorial()
    {
        IsDone = true;
        GameSave.SaveNow();
        if (currentStep is { } step && step != Steps[^1]) ExponeaWrapper.LogTutorialSkip(step.exponeaName, skipKind);
        DetachEvents();
    }

    protected virtual void OnStarting() { }

    /// <summary>Whether the step's button says OK instead of Next.</summary>
    protected virtual bool SaysOk(TutorialStep step) => false;

    /// <summary>Does what the step of <see cref="stepIndex"/> does.</summary>
    protected abstract void Behave();

    protected override void Withdraw() => DetachEvents();

    protected sealed override void Speak(TutorialStep step)
    {
        Owl.Begin(step);
        Owl.Say(step, SaysOk(step));
        AdditionalCanvas.Instance.SetPreviewFrameActive(true);
        Cheese.pointer.Enable(false);
        Cheese.EnableHudsBlockers(true);
        Cheese.IsOnlyForLooking = step.nextButtonEnabled;
        Behave();
    }
}
