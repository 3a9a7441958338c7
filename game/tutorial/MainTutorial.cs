using ExponeaEvents;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;

namespace Wordtug.Tutorials;

/// <summary>
/// Leads a new player through the first levels. The steps of a won level are done, whether they were read or not; those
/// of any other level are told again with its next round.
/// </summary>
internal sealed class MainTutorial : TutorialRun
{
    private bool isIntroLeft;

    public static MainTutorial Instance => Stage.Current.Own<MainTutorial>();

    // The way out is open between two steps as well.
    protected override bool CanBeSkipped => true;

    private static IReadOnlyList<string> Completed => Tutorial.CompletedSteps ?? [];

    public override void Start()
    {
        if (Tutorial.IsFinished) return;
        Run();
        UntilStopped.Add(TutorialBehaviours.DetachEvents);
        UntilStopped.Add(GameManager.RoundBegan.Listen(_ => PassStepsBeforeRound()));
        UntilStopped.Add(GameManager.GameFinished.Listen(_ => EndLevel()));
        Core.UI.WindowFocused += ReturnToIntro;
        UntilStopped.Add(() => Core.UI.WindowFocused -= ReturnToIntro);
        Tutorial.config.SortStepsAndRemoveDisabled();
        if (Tutorial.CompletedSteps is null) Tutorial.StartedLastTimeStamp = (int)WordsearchUtil.GetCurrentTime();
        else RollBackToCheckPoint();
        if (!MatchWonLevels()) return;
        TutorialBehaviours.SkipCompletedSteps(Completed);
        Tutorial.RemoveSkippedOnStart();
        ShowNextStep();
    }

    public void ShowNextStep()
    {
        if (!Tutorial.IsFinished) Offer(Tutorial.GetCurrentStep());
    }

    public override void GoOn()
    {
        if (Tutorial.IsFinished || Step is not { } step) return;
        if (!string.IsNullOrEmpty(step.exponeaName)) Tutorial.LogTutorialStep(step.exponeaName);
        if (!step.autocomplete) Tutorial.CompleteCurrentStep(withCustomBehaviour: true);
        if (Step is { autoTriggerNextStep: true }) ShowNextStep();
    }

    public void RemoveCurrentStep() => Offer(null);

    public override void Finish()
    {
        if (Step is { } step && step != Tutorial.config.tutorialSteps[^1])
            ExponeaWrapper.LogTutorialSkip(step.exponeaName, "regular");
        Tutorial.CompleteCurrentStep(withCustomBehaviour: true);
        Stop();
        TutorialHelper.Stop();
        GameTime.Scale = 1;
        Tutorial.IsFinished = Tutorial.IsChestIntroduced = true;
        GameSave.SaveNow();
        TutorialBehaviours.ExpectNextLevel();
        if (Core.States.CurrentState is MenuState) Core.UI.GetWindow<TopHud>()?.EnableAllButtons(true);
        if (Core.UI.GetWindow<MainHud>() is { } tabs) tabs.SetActiveTab(tabs.currentActiveButton);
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

    protected override void Withdraw()
    {
        isIntroLeft = Step is { place: TutorialPlace.Intro };
        base.Withdraw();
    }

    protected override void Speak(TutorialStep step)
    {
        isIntroLeft = false;
        if (step.autocomplete) Tutorial.CompleteCurrentStep(withCustomBehaviour: true);
        if (Tutorial.IsFinished) return;
        Owl.Begin(step);
        // Or words could be found through the dimming, while the clocks wait.
        Cheese.IsOnlyForLooking = step.nextButtonEnabled && IsRoundOpen;
        TutorialBehaviours.BehaveCustomly(step.ID);
        AdditionalCanvas.Instance.SetPreviewFrameActive(step.skipButtonEnabled);
        Owl.Say(step);
        FreeBrightBoard();
    }

    private static bool IsAbout(TutorialStep step, string? levelID) => step.levelID is null || step.levelID == levelID;

    // In whichever repetition of the story.
    private static bool IsWon(TutorialStep step) => step.levelID is not null
        && GameSave.levelsCompleted.Any(won => won.EndsWith($"_{step.levelID}", StringComparison.Ordinal));

    private static void RollBackToCheckPoint()
    {
        while (Completed is [.., var last] && Tutorial.config.GetStep(last) is not { isCheckPoint: true })
            Tutorial.RemoveCompletedStep(last);
    }

    // False when that has finished the tutorial.
    private bool MatchWonLevels()
    {
        var steps = Tutorial.config.tutorialSteps;
        var won = steps.FindLastIndex(IsWon) + 1;
        var kept = steps.Skip(won).TakeWhile(step => step.levelID is null && Completed.Contains(step.ID));
        if (won > 0 || Completed.Count > 0)
            Tutorial.CompletedSteps = [.. steps.Take(won).Concat(kept).Select(step => step.ID)];
        if (won == steps.Count) Finish();
        return won < steps.Count;
    }

    // Whoever looked into the settings, even before the owl had come, would come back to a bare map without her.
    private void ReturnToIntro(IFocusable focused)
    {
        if (focused is SettingsWindow) isIntroLeft = Step is { place: TutorialPlace.Intro };
        if (!isIntroLeft || focused is not SagaWindow) return;
        isIntroLeft = false;
        TutorialBehaviours.OpenNextIntro();
    }

    // A level that is played again, or before the owl came to its intro, has no use for the steps that lead to it.
    private void PassStepsBeforeRound()
    {
        var levelID = StoryPathConfig.Instance.selectedLevel?.levelId;
        while (Tutorial.GetCurrentStep() is { place: TutorialPlace.Menu or TutorialPlace.Intro } step
            && IsAbout(step, levelID))
        {
            Tutorial.CompleteStep(step.ID, withCustomBehaviour: false);
            ShowNextStep();
        }
    }

    private void EndLevel()
    {
        RemoveCurrentStep();
        TutorialBehaviours.DetachEvents();
        if (MatchWonLevels()) ShowNextStep();
    }
}
