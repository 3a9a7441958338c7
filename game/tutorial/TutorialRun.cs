using System.Collections;
using Trelvane;
using Trelvane.UI;
using Wordtug.Play;

namespace Wordtug.Tutorials;

/// <summary>
/// A tutorial under way. Its step waits until the screen that it speaks of is there, and leaves when that screen does,
/// so that no text is out of place and nothing stays dimmed.
/// </summary>
public abstract class TutorialRun
{
    private readonly Endings untilStopped = new();
    private bool isDue;

    /// <summary>The step that is shown, waits to be shown, or was shown last.</summary>
    public TutorialStep? Step { get; protected set; }

    protected bool IsSpeaking => Step is not null && Owl.Step == Step;

    /// <summary>Subscriptions that end when the tutorial is finished or started again.</summary>
    protected Endings UntilStopped => untilStopped;

    protected static TutorialHUD Hud => TutorialHUD.instance;

    protected static CheeseWindow Cheese => CheeseWindow.instance;

    /// <summary>A round is being played or paused.</summary>
    protected static bool IsRoundOpen => GameManager.Instance.currentStatus is GameStatus.Playing or GameStatus.Paused;

    protected virtual bool CanBeSkipped => IsSpeaking;

    private static bool IsQuestionAsked => Core.UI.PredefinedWindows.MessageDialog is { IsHidden: false };

    private static bool IsBoardFilled => GameManager.IsPlaying
        && BoardGrid.Instance is { tiles.Length: > 0, gridSupplier.isSupplying: false } board
        && !board.gridSupplier.IsAnyTileEmpty();

    public abstract void Start();

    /// <summary>Goes on, because Next was pressed or the player has done what the step asks.</summary>
    public abstract void GoOn();

    /// <summary>Ends the tutorial for good.</summary>
    public abstract void Finish();

    /// <summary>Ends the step with all its hooks, and stops listening to Next and Skip.</summary>
    public void Stop()
    {
        Offer(null);
        untilStopped.EndAll();
    }

    /// <summary>Whether a window is shown with nothing but a question above it.</summary>
    protected static bool IsInFront(Window? window) => window is { IsVisible: true }
        && Core.UI.GetCurrentFocusedWindow() is var focused
        && (focused is null or MessageDialogWindow || ReferenceEquals(focused, window));

    /// <summary>Whether the screen that the step speaks of is there.</summary>
    protected abstract bool IsInPlace(TutorialStep step);

    protected abstract void Speak(TutorialStep step);

    /// <summary>Listens to Next and Skip, once however often it is called, and follows the screens.</summary>
    protected void Run()
    {
        Stop();
        var (hud, canvas) = (Hud, AdditionalCanvas.Instance);
        hud.ButtonNextPressed += Next;
        canvas.ButtonSkipPressed += Skip;
        untilStopped.Add(() =>
        {
            hud.ButtonNextPressed -= Next;
            canvas.ButtonSkipPressed -= Skip;
        });
        untilStopped.Add(Stage.Current.Routines.Start(FollowScreens()).Stop);

        void Next()
        {
            if (IsSpeaking) GoOn();
        }

        void Skip()
        {
            if (CanBeSkipped) Finish();
        }
    }

    /// <summary>Makes a step the current one, and shows it as soon as its screen is there.</summary>
    protected void Offer(TutorialStep? step)
    {
        var wasSpeaking = IsSpeaking;
        var goesOn = step is not null && (wasSpeaking || Owl.Step is null) && CanSpeak(step);
        if (wasSpeaking && !goesOn) Owl.Leave();
        (Step, isDue) = (step, step is not null && !goesOn);
        if (step is not null && goesOn) Speak(step);
    }

    /// <summary>
    /// Gives the board back to a step that only explains but dims nothing: it looks ready, so a drag goes on as Next
    /// does.
    /// </summary>
    protected void FreeBrightBoard()
    {
        if (!Cheese.IsOnlyForLooking || Cheese.IsDimmed || !IsRoundOpen) return;
        Cheese.IsOnlyForLooking = false;
        var board = BoardGrid.Instance;
        board.DragBegan += GoOn;
        Owl.UntilStepEnds.Add(() => board.DragBegan -= GoOn);
    }

    /// <summary>The screen has left under the step, which comes again with it.</summary>
    protected virtual void Withdraw() => Offer(Step);

    private bool CanSpeak(TutorialStep step) => IsInPlace(step) && !IsQuestionAsked && (!IsRoundOpen || IsBoardFilled);

    private IEnumerator FollowScreens()
    {
        while (true)
        {
            yield return null;
            if (Step is not { } step || Core.States.IsSwitchingState) continue;
            if (isDue) Offer(step);
            else if (IsSpeaking && !IsInPlace(step)) Withdraw();
        }
    }
}
