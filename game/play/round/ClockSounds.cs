using Trelvane;
using Trelvane.Audio;

namespace Wordtug.Play;

/// <summary>
/// Lets the time of a round drip away, and warns when a clock has little left: also where no clock is seen.
/// </summary>
public static class ClockSounds
{
    private const string WordWarning = "endWordTime", Drop = "waterDrop";

    private static State Now => Stage.Current.Own<State>();

    // The time of a level is told by its stars.
    private static bool IsDraining =>
        GameManager.Instance.currentMode == GameMode.Endless
        && Timer.IsMasterRunning && !Timer.isMasterPaused && Timer.time > 0;

    /// <summary>Lets the round's time drip away, and warns when so small a share of it is left.</summary>
    public static void SetSoundProgress(float progress)
    {
        Keep(ref Now.WordTimeWarning, WordWarning, isHeard: false);
        Keep(ref Now.WaterDrop, Drop, isHeard: true);
        SetDanger(progress < Timer.dangerLevelProgress);
    }

    /// <summary>Warns when so small a share of the word's time is left.</summary>
    public static void SetWordSoundProgress(float progress)
    {
        Keep(ref Now.WordTimeWarning, WordWarning, progress < Timer.dangerLevelProgress);
        Keep(ref Now.WaterDrop, Drop, isHeard: false);
        SetDanger(false);
    }

    public static void StopSounds() => SetWordSoundProgress(1);

    /// <summary>Plays what fits the clocks in this frame.</summary>
    internal static void FollowClocks()
    {
        if (!GameManager.IsPlaying || Timer.IsHeld || Timer.isPaused) StopSounds();
        else if (Timer.IsWordRunning) SetWordSoundProgress(Timer.singleWordTime / Timer.fullSingleWordTime);
        else if (IsDraining) SetSoundProgress(Timer.time / Timer.fullTime);
        else StopSounds();
    }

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

    private static void SetDanger(bool isNear)
    {
        if (isNear != Now.IsInDanger) GameManager.Instance.PlayStarBlink(Now.IsInDanger = isNear);
    }

    private sealed class State
    {
        public ICoreAudioSource? WaterDrop, WordTimeWarning;
        public bool IsInDanger;
    }
}
