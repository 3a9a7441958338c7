using Trelvane;
using Trelvane.Audio;
using Trelvane.States;

namespace Wordtug.Screens;

/// <summary>The player is in a round.</summary>
public sealed class GameState : State
{
    private const int Melodies = 6;
    private const float MusicFadeSeconds = 0.5f;

    private ICoreAudioSource? music;

    public static event Action? OnGameEnter, OnGameExit;

    public static bool GameStateActive => Core.States.CurrentState is GameState;

    public override void ProcessBackRequest() => Pause();

    /// <summary>A question about the player's data covers the round: no time is lost meanwhile.</summary>
    public static void ConsentShown() => Timer.IsConsentShown = true;

    public static void ConsentHidden() => Timer.IsConsentShown = false;

    protected override void OnEnter(IState? previousState)
    {
        OnGameEnter?.Invoke();
        GameWindow.Current.Show();
        Core.UI.GetWindow<LevelInfoWindow>()?.Hide();   // not before there is something behind it
        GameManager.Instance.RunDeferredStart();
        if (Core.Audio.GetVolume(SoundType.Music) > 0)
            music = Core.Audio.Play($"music{GameSave.levelsCompleted.Count % Melodies}");
        Core.FrameBehaviourHost.ApplicationPause += PauseWithProgram;
    }

    protected override void OnExit(IState? nextState)
    {
        Core.FrameBehaviourHost.ApplicationPause -= PauseWithProgram;
        music?.FadeOut(MusicFadeSeconds);
        music = null;
        GameManager.Instance.StopGame(RageQuit.None);   // a lost round stays open until the player goes on
        Core.UI.GetWindow<HomeWindow>()?.Cover();
        OnGameExit?.Invoke();
    }

    private static void Pause()
    {
        if (GameManager.IsPlaying && WordsearchUtil.AskToLeave("PauseWarning", "ExitLabel", "Resume", Answer))
            GameManager.Instance.PauseGame();
    }

    private static void Answer(bool isLeaving)
    {
        if (isLeaving) GameManager.Instance.StopGame(RageQuit.Player);
        else GameManager.Instance.ResumeGame();
    }

    private static void PauseWithProgram(bool isPaused)
    {
        if (isPaused) Pause();
    }
}
