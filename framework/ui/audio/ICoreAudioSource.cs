namespace Trelvane.Audio;

/// <summary>One sound that plays, or is about to. It ends by itself; keep it to change or stop it earlier.</summary>
public interface ICoreAudioSource
{
    /// <summary>The sound has ended or was stopped, and so have all that followed it in its list.</summary>
    event Action? SoundPlaybackStopped;

    /// <summary>The key of the sound that plays now.</summary>
    string Key { get; }

    bool IsPlaying { get; }

    bool IsPaused { get; }

    /// <summary>Its own volume from 0 to 1, before all others are applied.</summary>
    float Volume { get; set; }

    /// <summary>1 is the recorded pitch and speed.</summary>
    float Pitch { get; set; }

    bool Loop { get; set; }

    /// <summary>The place in the sound, in seconds.</summary>
    float Time { get; set; }

    void Pause();

    void Resume();

    void Stop();

    /// <summary>Grows silent over seconds of real time, then stops.</summary>
    void FadeOut(float fadeTime);
}
