namespace Wordtug.Engine;

/// <summary>Plays one clip at a time.</summary>
public class SoundSource : FrameBehaviour
{
    public Clip? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public float Pitch { get; set; } = 1;
    public float Pan { get; set; }
    public bool Loops { get; set; }
    public bool IsMuted { get; set; }

    /// <summary>Goes on while the game is suspended.</summary>
    public bool IgnoresSuspension { get; set; }

    /// <summary>False when paused, stopped or at the end.</summary>
    public bool IsPlaying { get; private set; }

    /// <summary>The place in the clip, in seconds.</summary>
    public float Time { get; set; }

    public void Play() => IsPlaying = Clip is not null;

    public void Pause() => IsPlaying = false;

    public void Resume() => IsPlaying = Clip is not null;

    public void Stop() => IsPlaying = false;
}
