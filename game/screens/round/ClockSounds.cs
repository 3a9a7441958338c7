using Trelvane;
using Trelvane.Audio;
using Wordtug.Play;

namespace Wordtug.Screens;

/// <summary>Lets the clocks of a round be heard, whether or not they are seen.</summary>
public sealed class ClockSounds : FrameBehaviour
{
    private const string WordWarning = "endWordTime", Drop = "waterDrop";

    private ICoreAudioSource? waterDrop, wordTimeWarning;
    private bool isInDanger;

    // The time of a level is told by its stars.
    private static bool IsDraining =>
        GameManager.Instance.currentMode == GameMode.Endless && !Timer.isMasterPaused && Timer.time > 0;

    /// <summary>Lets the round's time drip away, and warns when so small a share of it is left.</summary>
    public void SetSoundProgress(float progress)
    {
        Keep(ref wordTimeWarning, WordWarning, isHeard: false);
        Keep(ref waterDrop, Drop, isHeard: true);
        SetDanger(progress < TimerIndicator.LastShare);
    }

    /// <summary>Warns when so small a share of the word's time is left.</summary>
    public void SetWordSoundProgress(float progress)
    {
        Keep(ref wordTimeWarning, WordWarning, progress < TimerIndicator.LastShare);
        Keep(ref waterDrop, Drop, isHeard: false);
        SetDanger(false);
    }

    public void StopSounds() => SetWordSoundProgress(1);

    protected override void OnFrame()
    {
        if (!GameManager.IsPlaying || Timer.IsHeld) StopSounds();
        else if (Timer.fullSingleWordTime > 0) SetWordSoundProgress(Timer.singleWordTime / Timer.fullSingleWordTime);
        else if (IsDraining) SetSoundProgress(Timer.time / Timer.fullTime);
        else StopSounds();
    }

    protected override void OnDeactivated() => StopSounds();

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
