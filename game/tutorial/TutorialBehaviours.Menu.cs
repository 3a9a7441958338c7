using Trelvane;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Screens;
using static ExponeaEvents.DefinedStrings;

namespace Wordtug.Tutorials;

// The steps on the map and over a level's intro.
public static partial class TutorialBehaviours
{
    private static LevelInfoWindow LevelWindow => Core.UI.GetWindow<LevelInfoWindow>()
        ?? throw new InvalidOperationException("The LevelInfoWindow is not loaded.");

    private static void BeginSaga()
    {
        Hud.SetHole(Cheese.Placement, 0.4f);
        SagaWindow.Current.isTutorial = true;
    }

    private static void TapLevel1()
    {
        Cheese.EnableHudsBlockers(true);
        Owl.After(2, () => HighlightLevel(1));
        WhenIntroShows(Tutorial.HandleNext);
        if (!LevelWindow.IsVisible) OpenNextIntro();
    }

    private static void LevelInfo() => AskForPlay();

    private static void HighlightDiagonalLevel() => HighlightLevel(2);

    private static void PlayDiagonal()
    {
        AskForPlay();
        LogFoundWords(t111_findword1end, t112_findword2end, t113_findword3end, t114_findword4end);
    }

    private static void HighlightTimeChallengeLevel()
    {
        HighlightLevel(3);
        WhenIntroShows(OnLevelInfoShownTimeChallenge);
    }

    private static void OnLevelInfoShownTimeChallenge()
    {
        Tutorial.LogTutorialStep(t130_taplevel3);
        Owl.UntilStepEnds.Add(GameManager.GameStarted.Listen(() => Tutorial.LogTutorialStep(t140_tapplay)));
        AskForPlay();
    }

    private static void IntroduceBoss() => AskForPlay();

    // The next step waits until the boss's prize has been opened and looked at.
    private static void EndGameBossComplete()
    {
        const float AfterPrizeSeconds = 1.2f;
        Owl.Leave();
        if (Core.UI.GetOrLoadWindow<OpenChestWindow>() is not { } prize) return;
        var delayed = new RoutineGroup();
        prize.Hidden += OnOpenChestWindowHidden;
        Now.UntilLevelEnds.Add(() => prize.Hidden -= OnOpenChestWindowHidden);
        Now.UntilLevelEnds.Add(delayed);

        void OnOpenChestWindowHidden()
        {
            prize.Hidden -= OnOpenChestWindowHidden;
            delayed.After(Wait.RealSeconds(AfterPrizeSeconds), Tutorial.ShowNextStep);
        }
    }

    internal static void OpenNextIntro() => UIManager.SetActiveTab(UIManager.ActiveTab.Saga, false);

    /// <param name="number">The level's place in the world, from 1; the map lists them from the last.</param>
    private static void HighlightLevel(int number)
    {
        if (SagaWindow.Current.currentWorld is not { } world) return;
        Hud.ResetHole();
        Hud.SetHole(world.mapGridNodes[^number].Placement, 0.15f, showPointer: true);
    }

    // It may be there already, and then raises no event.
    private static void WhenIntroShows(Action shown)
    {
        var window = LevelWindow;
        var hook = new Ending(() => window.Shown -= OnLevelInfoShown);
        Owl.UntilStepEnds.Add(hook);
        if (window.IsVisible) Owl.After(0, shown);
        else window.Shown += OnLevelInfoShown;

        void OnLevelInfoShown()
        {
            window.Shown -= OnLevelInfoShown;
            shown();
        }
    }

    private static void KeepIntroOpen()
    {
        var window = LevelWindow;
        window.EnableBackButtons(false);
        Owl.UntilStepEnds.Add(() => window.EnableBackButtons(true));
    }

    // Only a round that starts counts: the window also hides when it is closed.
    private static void AskForPlay()
    {
        KeepIntroOpen();
        Hud.RemoveHoles();
        // Once the text has dimmed the screen, if it does: without a hole that would swallow the click.
        Owl.After(0, Hud.HideHole);
        Cheese.pointer.ShowPoint(LevelWindow.playButton.Placement, isBeside: true);
        Owl.UntilStepEnds.Add(() => Cheese.pointer.Enable(false));
        Owl.UntilStepEnds.Add(GameManager.GameStarted.Listen(Tutorial.HandleNext));
    }
}
