using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using static ExponeaEvents.DefinedStrings;

namespace Wordtug.Tutorials;

/// <summary>
/// What the steps of the main tutorial do on the screen, by their identifiers; an unknown one does nothing. The
/// configuration chooses among them. Radii are shares of the screen's height.
/// </summary>
public static partial class TutorialBehaviours
{
    /// <summary>Logs the first level that is started after the tutorial, and whether it is of new game plus.</summary>
    public static Action<UIManager.ActiveTab, bool>? PostTutorialAction => Now.PostTutorialAction;

    private static State Now => Stage.Current.Own<State>();

    private static TutorialHUD Hud => TutorialHUD.instance;

    private static CheeseWindow Cheese => CheeseWindow.instance;

    /// <summary>Runs what a step does when it is shown.</summary>
    public static void BehaveCustomly(string stepID) => BehaviourOf(stepID)?.Invoke();

    /// <summary>Restores what the completed steps had left on the screen.</summary>
    public static void SkipCompletedSteps(IEnumerable<string> stepIDs)
    {
        foreach (var stepID in stepIDs) SkipCustomBeaviour(stepID);
    }

    /// <summary>Runs what a step does when it was completed in an earlier run.</summary>
    public static void SkipCustomBeaviour(string stepID)
    {
        if (stepID == nameof(TapLevel1)) OpenNextIntro();
    }

    /// <summary>Runs what a step does when it is completed.</summary>
    public static void CompleteCustomBeaviour(string stepID) => CompletionOf(stepID)?.Invoke();

    /// <summary>Logs the player's first drag, once a step has asked for it.</summary>
    public static void TryLogFirstWordDrag()
    {
        if (!Tutorial.IsFinished) Now.logFirstDragAction?.Invoke();
        Now.logFirstDragAction = null;
    }

    /// <summary>Ends the hooks that outlast their step, because the level's round or the tutorial is over.</summary>
    public static void DetachEvents() => Now.UntilLevelEnds.EndAll();

    internal static void ExpectNextLevel() => Now.PostTutorialAction = (_, isNewGamePlus) =>
    {
        Now.PostTutorialAction = null;
        Tutorial.LogTutorialStep(isNewGamePlus ? t342_worldplus : t341_world1);
    };

    private static Action? BehaviourOf(string stepID) => stepID switch
    {
        nameof(BeginSaga) => BeginSaga,
        nameof(TapLevel1) => TapLevel1,
        nameof(LevelInfo) => LevelInfo,
        nameof(WordsToFind) => WordsToFind,
        nameof(MoreWords) => MoreWords,
        nameof(DragWord) => DragWord,
        nameof(SetWordToFindIndicator) => SetWordToFindIndicator,
        nameof(IntroduceHint) => IntroduceHint,
        nameof(IntroduceStars) => IntroduceStars,
        nameof(IntroduceStars3) => IntroduceStars3,
        nameof(HighlightStars) => HighlightStars,
        nameof(IntroduceStars4) => IntroduceStars4,
        nameof(EndGame) => EndGame,
        nameof(HighlightDiagonalLevel) => HighlightDiagonalLevel,
        nameof(PlayDiagonal) => PlayDiagonal,
        nameof(IntroduceDiagonal) => IntroduceDiagonal,
        nameof(HighlightTimeChallengeLevel) => HighlightTimeChallengeLevel,
        "IntroduceTimeChallenge" => AwaitFirstWord,
        nameof(IntroduceBoss) => IntroduceBoss,
        nameof(IntroduceBoss2) => IntroduceBoss2,
        nameof(IntroduceBoss3) => IntroduceBoss3,
        nameof(AnimateFillImage) => AnimateFillImage,
        nameof(Finish) => Finish,
        _ => null,
    };

    private static Action? CompletionOf(string stepID) => stepID switch
    {
        nameof(MoreWords) or nameof(IntroduceHint) or nameof(IntroduceStars4) or "EndGameTimeChallenge"
            or "IntroduceBackwards" => LetPlayerSearch,
        nameof(IntroduceBoss3) => IntroduceBoss3Complete,
        "EndGameBoss" => EndGameBossComplete,
        _ => null,
    };

    /// <summary>Logs the next words that are found in this level, each by its own name.</summary>
    private static void LogFoundWords(params string[] names)
    {
        var unlogged = new Queue<string>(names);
        Now.UntilLevelEnds.Add(GameManager.WordFound.Listen((_, _) =>
        {
            if (unlogged.TryDequeue(out var name)) Tutorial.LogTutorialStep(name);
        }));
    }

    private static void EndGame()
    {
        TutorialHelper.Stop();
        Cheese.EnableHudsBlockers(true);
    }

    private static void Finish()
    {
        Hud.RemoveHoles();
        Cheese.pointer.Enable(false);
        Core.UI.GetWindow<TopHud>()?.EnableAllButtons(true);
    }

    private sealed class State
    {
        public readonly Endings UntilLevelEnds = new();
        public Action<UIManager.ActiveTab, bool>? PostTutorialAction;
        public Action? logFirstDragAction;
    }
}
