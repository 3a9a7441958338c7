using System.Numerics;
using Wordtug.Play;
using Wordtug.Progression;

namespace Wordtug.Tutorials;

/// <summary>
/// The step that the owl is on, whichever tutorial it belongs to. It holds the clocks, and everything that a step
/// begins ends with it.
/// </summary>
public static class Owl
{
    /// <summary>None while the owl is away.</summary>
    public static TutorialStep? Step => Now.Step;

    /// <summary>Hooks, holds and loops that end with the step.</summary>
    public static Endings UntilStepEnds => Now.UntilStepEnds;

    private static State Now => Stage.Current.Own<State>();

    /// <summary>Ends the step before, but keeps its holes, so that they can glide on.</summary>
    public static void Begin(TutorialStep step)
    {
        UntilStepEnds.EndAll();
        UntilStepEnds.Add(Now.Delayed = new RoutineGroup());
        Now.Step = step;
        Tutorial.isTimerPaused = true;
        CheeseWindow.instance.Show();
    }

    /// <summary>Shows the text of a step, or another in its place.</summary>
    public static void Say(TutorialStep step, bool isLastStep = false, string? textKey = null)
    {
        if (!step.showBackground && GameManager.IsPlaying) StandAside();
        TutorialHUD.instance.Show(textKey ?? step.LocaleKey, step.showBackground, step.nextButtonEnabled,
            step.nextDelay, step.owlBackground, owlHeightFraction: 0, step.owlVericalOffset, isLastStep);
    }

    /// <summary>Acts after so many real seconds, unless the step has ended by then.</summary>
    public static void After(float seconds, Action action) => Now.Delayed?.After(Wait.RealSeconds(seconds), action);

    /// <summary>Shows a number that runs evenly, again and again until the step ends.</summary>
    public static void Loop(float from, float to, float seconds, Action<float> show) =>
        UntilStepEnds.Add(Motion.Number(from, to, seconds, show).Ease(Easing.Linear).Loop().Stop);

    /// <summary>Lets the player search, and acts on the first word, unless the step has ended by then.</summary>
    public static void AwaitWord(Action found)
    {
        CheeseWindow.instance.IsOnlyForLooking = false;
        var hook = new Endings();
        hook.Add(GameManager.WordFound.Listen((_, _) =>
        {
            hook.EndAll();
            found();
        }));
        UntilStepEnds.Add(hook.EndAll);
    }

    /// <summary>Where an item's middle is, whenever that is asked; once the item is gone, where it was.</summary>
    public static Func<Vector3> MiddleOf(Placement target)
    {
        var middle = Vector3.Zero;
        return () => target.Item.IsAlive() ? middle = target.ToWorld(new Vector3(target.Rect.Center, 0)) : middle;
    }

    /// <summary>Ends the step, and gives the screen and the clocks back.</summary>
    public static void Leave()
    {
        if (Step is null) return;
        Now.Step = null;
        UntilStepEnds.EndAll();
        Tutorial.isTimerPaused = false;
        TutorialHUD.instance.Hide();
        CheeseWindow.instance.Hide();
        AdditionalCanvas.Instance.SetPreviewFrameActive(false);
    }

    // A bright board is free to play on, and she stands before its lowest rows: on the side that hides fewer words.
    private static void StandAside()
    {
        const int CoveredRows = 2;
        if (GameManager.Instance.currentScenario is not { } round) return;
        var tiles = BoardGrid.Instance.tiles;
        List<Vector3> covered =
        [
            .. from word in round.Verifier.WordsToFindRemaining
               from cell in round.GetWordCoordinates(word) ?? []
               where cell.y >= tiles.GetLength(1) - CoveredRows
               select MiddleOf(tiles[cell.x, cell.y].Placement)(),
        ];
        if (covered is not []) TutorialHUD.instance.KeepOwlAwayFrom(covered.Aggregate(Vector3.Add) / covered.Count);
    }

    private sealed class State
    {
        public readonly Endings UntilStepEnds = new();
        public TutorialStep? Step;
        public RoutineGroup? Delayed;
    }
}
