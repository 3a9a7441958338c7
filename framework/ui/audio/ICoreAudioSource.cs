namespace Trelvane.Audio;

/// <summary>
/// A sound, or a list of sounds, that was started by one call. It ends by itself and need only be kept to change or
/// stop it; one that was prepared without being played belongs to the caller.
/// </summary>
public interface ICoreAudioSource
{
    /// <summary>Everything that it had to play has ended or was stopped.</summary>
    event Action? SoundPlaybackStopped;

    /// <summary>A sound that had to be read first can be heard from now on.</summary>
    event Action? ClipLoaded;

    /// <summary>The key of the sound that plays now.</summary>
    string Key { get; }

    /// <summary>What that sound has in common with others; mutes and volumes go by it too.</summary>
    string Tag { get; }

    /// <summary>The clip that plays; null while it is being read.</summary>
    Clip? Clip { get; }

    /// <summary>Where it is heard from; it ends with the item.</summary>
    SceneItem? SceneItem { get; }

    bool IsPlaying { get; }

    bool IsPaused { get; }

    /// <summary>Its own volume from 0 to 1, before all others are applied.</summary>
    float Volume { get; set; }

    /// <summary>1 is the recorded pitch and speed.</summary>
    float Pitch { get; set; }

    bool Loop { get; set; }

    bool Mute { get; set; }

    /// <summary>It can be heard while the game is suspended.</summary>
    bool IgnoreListenerPause { get; set; }

    /// <summary>From 0, equally loud everywhere, to 1, softer with the distance of its item.</summary>
    float SpatialBlend { get; set; }

    /// <summary>The place in the sound, in seconds.</summary>
    float Time { get; set; }

    /// <summary>Goes on where it was paused, or else begins as soon as the sound has been read.</summary>
    void Play(Action? playbackEndedCallback = null, float time = 0);

    /// <summary>Plays the sound, growing from silence over seconds of real time.</summary>
    void FadeIn(float fadeTime, Action? playbackEndedCallback = null);

    void Pause();

    void Resume();

    /// <summary>Ends the sound; the next one of its group follows, if there is one.</summary>
    void Stop();

    /// <summary>Grows silent over seconds of real time, then stops.</summary>
    void FadeOut(float fadeTime);

    /// <summary>Follows this group, or none, in place of the one for all sounds.</summary>
    void SetAudioMixerGroup(AudioMixerGroup? group);

    void ResetAudioMixerGroup();
}
