using Trelvane;
using Trelvane.Audio;
using Trelvane.States;
using Trelvane.UI;
using Wordtug.Play;
using Wordtug.Progression;
using Wordtug.Tutorials;

namespace Wordtug.Screens;

/// <summary>The state in which the player is in a round.</summary>
public sealed class GameState : State
{
    private const int Melodies = 6;
    private const float MusicFadeSeconds = 0.5f;

    private readonly Endings untilExit = new();

    public static ISignal<Action> OnGameEnter => Signals.Entered;

    public static ISignal<Action> OnGameExit => Signals.Exited;

    public static bool GameStateActive => Core.States.CurrentState is GameState;

    /// <summary>The state that was active before this one last became so.</summary>
    public IState? previousActiveState { get; private set; }

    private static Passages Signals => Stage.Current.Own<Passages>();

    // Nothing is at stake in a preview, so it is neither paused nor left with a warning.
    private static bool IsPreview => GameManager.Instance.mainMode == MainMode.Preview;

    public override void ProcessBackRequest()
    {
        if (IsPreview) AdditionalCanvas.Instance.CloseButton();
        else if (Tutorial.IsFinished && !TutorialHUD.IsSpeaking)
        {
            if (TryPause()) Core.Audio.PredefinedSounds.ButtonClick.Play();
        }
        else if (GameManager.IsPlaying) AdditionalCanvas.Instance.SkipButton();
    }

    /// <summary>Takes the answer to the question of a pause: the first button leaves.</summary>
    public static void DialogPressed(int index)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (index == 0) GameManager.Instance.StopGame(RageQuit.Player);
        else GameManager.Instance.ResumeGame();
    }

    /// <summary>Holds the clocks while the consent dialog covers the round.</summary>
    public static void ConsentShown() => Timer.constentShown = true;

    public static void ConsentHidden() => Timer.constentShown = false;

    protected override void BecameActive(IState? previousState) => previousActiveState = previousState;

    protected override void OnEnter(IState? previousState)
    {
        Signals.Entered.Listeners?.Invoke();
        untilExit.Add(new RoundWindows());
        GameWindow.Current.Show();
        Core.UI.GetWindow<LevelInfoWindow>()?.Hide();   // not before there is something behind it
        GameManager.Instance.RunDeferredStart();
        if (Core.Audio.GetVolume(SoundType.Music) > 0
            && Core.Audio.Play($"music{GameSave.levelsCompleted.Count % Melodies}") is { } music)
            untilExit.Add(() => music.FadeOut(MusicFadeSeconds));
        Core.FrameBehaviourHost.ApplicationPause += PauseWithProgram;
        untilExit.Add(() => Core.FrameBehaviourHost.ApplicationPause -= PauseWithProgram);
        if (Core.UI.PredefinedWindows.MessageDialog is { } dialog) PauseUnder(dialog);
    }

    protected override void OnExit(IState? nextState)
    {
        untilExit.EndAll();
        GameManager.Instance.StopGame(RageQuit.None);   // a lost round stays open until the player goes on
        MenuTabs.Cover();
        Signals.Exited.Listeners?.Invoke();
    }

    // Whatever a message over the board is about, it must cost no time.
    private void PauseUnder(IMessageDialogWindow dialog)
    {
        var untilAnswered = new Endings();
        dialog.WillShow += Pause;
        dialog.WillHide += untilAnswered.EndAll;
        untilExit.Add(() =>
        {
            dialog.WillShow -= Pause;
            dialog.WillHide -= untilAnswered.EndAll;
            untilAnswered.EndAll();
        });

        void Pause() => untilAnswered.Add(GameManager.HoldPause());
    }

    private static bool TryPause()
    {
        if (!GameManager.IsPlaying) return false;
        var canPause = GameManager.Instance.CanPause;
        var title = canPause ? "PauseTitle" : "ExitTitle";
        var message = GameManager.Instance switch
        {
            { CanPause: false } => "DuelLeaveWarning",
            { mainMode: MainMode.Endless } => "EndlessLeaveWarning",
            { mainMode: MainMode.Multiplayer } => "DuelPauseWarning",
            _ => "PauseWarning",
        };
        if (!WordsearchUtil.Ask(title, message, "ExitLabel", "Resume", DialogPressed, warns: !canPause)) return false;
        GameManager.Instance.PauseGame();
        return true;
    }

    private static void PauseWithProgram(bool isPaused)
    {
        if (isPaused && !IsPreview && GameManager.Instance.CanPause) TryPause();
    }

    private sealed class Passages
    {
        public readonly Signal<Action> Entered = new(), Exited = new();
    }
}
