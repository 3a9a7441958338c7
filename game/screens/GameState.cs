/*
 * Runs a round while this state is current: entering releases the deferred start and begins the
 * music, and leaving stops both. A back request and a pause of the program both lead to Pause,
 * whose dialog reports the pressed button to Answer, which ends or resumes the round.
 */
using Trelvane;
using Trelvane.Audio;
using Trelvane.States;

namespace Wordtug.Screens;

/// <summary>The player is in a round.</summary>
public sealed class GameState : State
{
    private const int Melodies = 6;
    private const int ExitButton = 0;

    private ICoreAudioSource? music;

    public override void ProcessBackRequest() => Pause();

    protected override void OnEnter(IState? previousState)
    {
        GameWindow.Current.Show();
        GameManager.Instance.RunDeferredStart();
        // With 13 levels completed, 13 % 6 = 1 picks music1. At volume zero music stays null.
        if (Core.Audio.GetVolume(SoundType.Music) > 0)
            music = Core.Audio.Play($"music{GameSave.levelsCompleted.Count % Melodies}");
        Core.FrameBehaviourHost.ApplicationPause += PauseWithProgram;
    }

    protected override void OnExit(IState? nextState)
    {
        Core.FrameBehaviourHost.ApplicationPause -= PauseWithProgram;
        music?.Stop();
        music = null;
        GameManager.Instance.StopGame(RageQuit.None);   // a lost round stays open until the player goes on
    }

    private static void Pause()
    {
        if (GameManager.Instance.currentStatus != GameStatus.Playing) return;
        // Checked before PauseGame, because the round resumes through this dialog's answer.
        if (Core.UI.PredefinedWindows.MessageDialog is not { IsVisible: false, IsInTransition: false } dialog) return;
        GameManager.Instance.PauseGame();
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        dialog.Show("ExitTitle", "PauseWarning", ["ExitLabel", "Resume"], Answer);
    }

    private static void Answer(int button)
    {
        Core.Audio.PredefinedSounds.ButtonClick.Play();
        if (button == ExitButton) GameManager.Instance.StopGame(RageQuit.Player);
        else GameManager.Instance.ResumeGame();
    }

    private static void PauseWithProgram(bool isPaused)
    {
        // The program's return resumes nothing; the dialog waits for the player.
        if (isPaused) Pause();
    }
}
