using Trelvane;
using Trelvane.Audio;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Lets the clocks of a round be heard, whether or not they are seen.</summary>
public sealed class ClockSounds : FrameBehaviour
{
    private ICoreAudioSource? waterDrop, wordTimeWarning;
    private bool isInDanger;

    protected override void OnFrame()
    {
        var isRunning = GameManager.IsPlaying && !Timer.IsHeld;
        // The time of a level is told by its stars.
        var isDraining = isRunning && GameManager.Instance.currentMode == GameMode.Endless
            && !Timer.IsMasterPaused && Timer.time > 0;
        Sound(isRunning && IsLow(Timer.singleWordTime, Timer.fullSingleWordTime), isDraining);
    }

    protected override void OnDeactivated() => Sound(isWordLow: false, isDraining: false);

    private static bool IsLow(float seconds, float whole) => seconds < TimerIndicator.LastShare * whole;

    private static void Keep(ref ICoreAudioSource? sound, string key, bool isHeard)
    {
        if (isHeard)
        {
            sound ??= Core.Audio.Play(key);
            return;
        }
        sound?.Stop();
        sound = null;
    }

    private void Sound(bool isWordLow, bool isDraining)
    {
        Keep(ref wordTimeWarning, "endWordTime", isWordLow);
        Keep(ref waterDrop, "waterDrop", isDraining);
        var isNear = isDraining && IsLow(Timer.time, Timer.fullTime);
        if (isNear != isInDanger) GameManager.Instance.PlayStarBlink(isInDanger = isNear);
    }
}
