namespace Trelvane.Audio;

/// <summary>What one call plays. It ends by itself; keep it to change or stop it earlier.</summary>
public interface ICoreAudioSource
{
    /// <summary>Everything that it had to play has ended or was stopped.</summary>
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

    /// <summary>Ends the sound; the next one of its group follows, if there is one.</summary>
    void Stop();

    /// <summary>Grows silent over seconds of real time, then stops.</summary>
    void FadeOut(float fadeTime);
}
