using ExponeaEvents;
using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>
/// Leads a new player through the first levels. The steps of a won level are done, whether they were read or not; those
/// of any other level are told again with its next round.
/// </summary>
public sealed class MainTutorial : TutorialRun
{
    public static MainTutorial Instance => Stage.Current.Own<MainTutorial>();

    /// <summary>Hooks that outlast their step: they end with the level's round, or with the tutorial.</summary>
    public Endings UntilLevelEnds { get; } = new();

    // The way out is open between two steps as well.
    protected override bool CanBeSkipped => true;

    private static TutorialConfig Config => WSResourcesManager.tutorialConfig;

    private static IReadOnlyList<string> Completed => Tutorial.CompletedSteps ?? [];

    /// <summary>Starts the tutorial or takes it up again; a finished one stays finished.</summary>
    public override void StartTutorial()
    {
        if (Tutorial.IsFinished) return;
        Run();
        UntilStopped.Add(UntilLevelEnds.EndAll);
        UntilStopped.Add(GameManager.RoundBegan.Listen(_ => PassStepsBeforeRound()));
        UntilStopped.Add(GameManager.GameFinished.Listen(_ => EndLevel()));
        Config.SortStepsAndRemoveDisabled();
        if (Tutorial.CompletedSteps is null) Tutorial.StartedLastTimeStamp = (int)WordsearchUtil.GetCurrentTime();
        else RollBackToCheckPoint();
        if (!MatchWonLevels()) return;
        TutorialBehaviours.SkipCompletedSteps(Completed);
        RemoveSkippedOnStart();
        ShowNextStep();
    }

    public void ShowNextStep()
    {
        if (!Tutorial.IsFinished) Offer(GetCurrentStep());
    }

    public override void HandleNext()
    {
        if (Tutorial.IsFinished || currentStep is not { } step) return;
        if (!string.IsNullOrEmpty(step.exponeaName)) Tutorial.LogTutorialStep(step.exponeaName);
        if (!step.autocomplete) CompleteStep(step.ID, withCustomBehaviour: true);
        if (currentStep is { autoTriggerNextStep: true }) ShowNextStep();
    }

    /// <summary>The first step that is not completed.</summary>
    public static TutorialStep? GetCurrentStep() => Config.tutorialSteps.Find(step => !Completed.Contains(step.ID));

    public static void CompleteStep(string stepID, bool withCustomBehaviour)
    {
        if (withCustomBehaviour) TutorialBehaviours.CompleteCustomBeaviour(stepID);
        Tutorial.CompletedSteps = [.. Completed, stepID];
    }

    /// <summary>Forgets the current step, so that the tutorial can end without counting as skipped.</summary>
    public void RemoveCurrentStep() => Offer(null);

    public override void FinishTutorial()
    {
        if (currentStep is { } step)
        {
            if (step != Config.tutorialSteps[^1]) ExponeaWrapper.LogTutorialSkip(step.exponeaName, "regular");
            CompleteStep(step.ID, withCustomBehaviour: true);
        }
        Stop();
        TutorialHelper.Stop();
        Tutorial.IsFinished = Tutorial.IsChestIntroduced = true;
        TutorialBehaviours.ExpectNextLevel();
        Core.UI.GetWindow<SagaWindow>()?.Release();
    }

    protected override bool IsInPlace(TutorialStep step) => step.place switch
    {
        TutorialPlace.Menu => Core.States.CurrentState is MenuState && SagaWindow.Current.IsVisible,
        TutorialPlace.Intro => Core.UI.GetWindow<LevelInfoWindow>() is { } intro && IsInFront(intro)
            && intro.playButton.Item.IsActive && IsAbout(step, intro.CurrentLevelID),
        TutorialPlace.Round => IsRoundOpen && GameManager.Instance.mainMode == MainMode.Saga
            && IsAbout(step, StoryPathConfig.Instance.selectedLevel?.levelId),
        _ => true,
    };

    protected override void Speak(TutorialStep step)
    {
        if (step.autocomplete) CompleteStep(step.ID, withCustomBehaviour: true);
        if (Tutorial.IsFinished) return;
        Owl.Begin(step);
        Owl.Say(step);
        AdditionalCanvas.Instance.SetPreviewFrameActive(step.skipButtonEnabled);
        TutorialBehaviours.BehaveCustomly(step.ID);
    }

    private static bool IsAbout(TutorialStep step, string? levelID) => step.levelID is null || step.levelID == levelID;

    // In whichever repetition of the story.
    private static bool IsWon(TutorialStep step) => step.levelID is not null
        && GameSave.levelsCompleted.Any(won => won.EndsWith($"_{step.levelID}", StringComparison.Ordinal));

    private static void RollBackToCheckPoint() => Tutorial.CompletedSteps =
        [.. Completed.Take(Completed.ToList().FindLastIndex(id => Config.GetStep(id) is { isCheckPoint: true }) + 1)];

    private static void RemoveSkippedOnStart()
    {
        while (GetCurrentStep() is { skipOnStart: true } step) CompleteStep(step.ID, withCustomBehaviour: false);
    }

    // False when that has finished the tutorial.
    private bool MatchWonLevels()
    {
        var steps = Config.tutorialSteps;
        var won = steps.FindLastIndex(IsWon) + 1;
        var kept = steps.Skip(won).TakeWhile(step => step.levelID is null && Completed.Contains(step.ID));
        if (won > 0 || Completed.Count > 0)
            Tutorial.CompletedSteps = [.. steps.Take(won).Concat(kept).Select(step => step.ID)];
        if (won == steps.Count) FinishTutorial();
        return won < steps.Count;
    }

    // A level that is played again, or before the owl came to its intro, has no use for the steps that lead to it.
    private void PassStepsBeforeRound()
    {
        var levelID = StoryPathConfig.Instance.selectedLevel?.levelId;
        while (GetCurrentStep() is { place: TutorialPlace.Menu or TutorialPlace.Intro } step && IsAbout(step, levelID))
        {
            CompleteStep(step.ID, withCustomBehaviour: false);
            ShowNextStep();
        }
    }

    private void EndLevel()
    {
        RemoveCurrentStep();
        UntilLevelEnds.EndAll();
        if (MatchWonLevels()) ShowNextStep();
    }
}
