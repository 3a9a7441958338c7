using Trelvane;
using Trelvane.Audio;

namespace Wordtug.Play;

// The clocks of a round are heard whether or not they are seen.
public sealed partial class TimerIndicator
{
    private const string WordWarning = "endWordTime", Drop = "waterDrop";

    private ICoreAudioSource? waterDrop, wordTimeWarning;
    private bool isInDanger;

    // The time of a level is told by its stars.
    private static bool IsDraining =>
        GameManager.Instance.currentMode == GameMode.Endless
        && Timer.IsMasterRunning && !Timer.isMasterPaused && Timer.time > 0;

    /// <summary>Lets the round's time drip away, and warns when so small a share of it is left.</summary>
    public void SetSoundProgress(float progress)
    {
        Keep(ref wordTimeWarning, WordWarning, isHeard: false);
        Keep(ref waterDrop, Drop, isHeard: true);
        SetDanger(progress < dangerLevelProgress);
    }

    /// <summary>Warns when so small a share of the word's time is left.</summary>
    public void SetWordSoundProgress(float progress)
    {
        Keep(ref wordTimeWarning, WordWarning, progress < dangerLevelProgress);
        Keep(ref waterDrop, Drop, isHeard: false);
        SetDanger(false);
    }

    public void StopSounds() => SetWordSoundProgress(1);

    /// <summary>Plays what fits the clocks in this frame.</summary>
    internal void FollowClocks()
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

    private void SetDanger(bool isNear)
    {
        if (isNear != isInDanger) GameManager.Instance.PlayStarBlink(isInDanger = isNear);
    }
}
