using ExponeaEvents;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tutorials;

/// <summary>
/// A few words on the first visit to a mode. What a step does is fixed by its number. An interrupted tutorial goes on
/// with its next step, and after a restart begins again.
/// </summary>
/// <typeparam name="T">The tutorial's own class, by whose name it is called; the stage keeps its one run.</typeparam>
/// <param name="name">The beginning of its saved keys.</param>
/// <param name="stepKind">What analytics calls its steps; none when they are not reported.</param>
/// <param name="skipKind">What analytics calls its skip.</param>
public abstract class ModeTutorial<T>(string name, string? stepKind, string skipKind) : TutorialRun
    where T : ModeTutorial<T>, new()
{
    private readonly string finishedKey = $"{name}TutorialIsFinished", stampKey = $"{name}TutorialLastTimeStep";
    private readonly string? stepKind = stepKind;

    public static bool IsFinished
    {
        get => !Tutorial.isTutorialEnabled || Core.Data.GetProperty<bool>(Now.finishedKey).Value;
        set => Core.Data.GetProperty<bool>(Now.finishedKey).Value = value;
    }

    /// <summary>When the last step was reported, in seconds since 1970.</summary>
    public static int StartedLastTimeStamp
    {
        get => Core.Data.GetProperty<int>(Now.stampKey).Value;
        set => Core.Data.GetProperty<int>(Now.stampKey).Value = value;
    }

    public static TutorialStep? currentStep => Now.Step;

    protected static T Now => Stage.Current.Own<T>();

    /// <summary>The position of the next step in the list, and so the number of the current one.</summary>
    protected int stepIndex { get; set; }

    protected abstract IReadOnlyList<TutorialStep> Steps { get; }

    /// <summary>Starts the tutorial, unless it is finished or under way.</summary>
    public static void StartTutorial() => Now.Start();

    public static void HandleNext() => Now.GoOn();

    public static void FinishTutorial() => Now.Finish();

    /// <summary>Ends the step with its hooks; started again, the tutorial goes on with the next one.</summary>
    public static void DetachEvents() => Now.Stop();

    /// <summary>Takes the next step from the list; none past its end.</summary>
    public static TutorialStep? GetCurrentStep() => Now.TakeStep();

    /// <summary>Shows the next step. Past the list's end the tutorial is finished, or it could never be.</summary>
    public static void ShowNextStep()
    {
        if (GetCurrentStep() is not { } step)
        {
            FinishTutorial();
            return;
        }
        if (Now.stepKind is { } kind)
        {
            var time = (int)WordsearchUtil.GetCurrentTime();
            ExponeaWrapper.LogTutorialStep(kind, step.exponeaName, time - StartedLastTimeStamp, Now.stepIndex);
            StartedLastTimeStamp = time;
        }
        Now.Offer(step);
    }

    public override void Start()
    {
        if (IsFinished || Step is not null) return;
        Run();
        OnStarting();
        ShowNextStep();
    }

    public override void GoOn()
    {
        if (Step is { autoTriggerNextStep: true }) ShowNextStep();
        else if (Step is not null) Finish();
    }

    public override void Finish()
    {
        IsFinished = true;
        GameSave.SaveNow();
        if (Step is { } step && step != Steps[^1]) ExponeaWrapper.LogTutorialSkip(step.exponeaName, skipKind);
        Stop();
    }

    protected virtual TutorialStep? TakeStep() => Steps.ElementAtOrDefault(stepIndex++);

    protected virtual void OnStarting() { }

    /// <summary>Whether the step's button says OK instead of Next.</summary>
    protected virtual bool SaysOk(TutorialStep step) => false;

    /// <summary>The key of another text than the step's own; mostly none.</summary>
    protected virtual string? TextInPlaceOf(TutorialStep step) => null;

    /// <summary>Does what the step of <see cref="stepIndex"/> does.</summary>
    protected abstract void Behave();

    protected override void Withdraw() => Stop();

    protected sealed override void Speak(TutorialStep step)
    {
        Owl.Begin(step);
        Owl.Say(step, SaysOk(step), TextInPlaceOf(step));
        AdditionalCanvas.Instance.SetPreviewFrameActive(true);
        Cheese.pointer.Enable(false);
        Cheese.EnableHudsBlockers(true);
        Cheese.IsOnlyForLooking = step.nextButtonEnabled;
        Behave();
        FreeBrightBoard();
    }
}
