namespace Trelvane.Audio;

/// <summary>Plays the configured sounds by key, and keeps what the player set for their volumes.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/audioServiceType", "Trelvane.Audio.AudioService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IAudioService : IAsyncCoreService
{
    IPredefinedSounds PredefinedSounds { get; }

    /// <summary>Plays a sound, or sounds of a group. None when the key is not configured.</summary>
    /// <param name="playbackEndedCallback">Called when all have ended; muted effects never call it.</param>
    /// <param name="time">Where to start, in seconds.</param>
    ICoreAudioSource? Play(string key, Action? playbackEndedCallback = null, float time = 0);

    /// <summary>The same, growing from silence over seconds of real time.</summary>
    ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null);

    bool IsMuted();

    bool IsMuted(SoundType soundType);

    /// <summary>Mutes everything, at once or over seconds of real time. It is kept, as the player's choice.</summary>
    void SetMute(bool isMuted, float fadeTime = 0);

    void SetMute(bool isMuted, SoundType soundType, float fadeTime = 0);

    /// <summary>Silence for a while, as during an advert. The last to end it brings the sound back.</summary>
    void SetMuteTemporary(bool mute, float fadeTime = 0);

    float GetVolume();

    float GetVolume(SoundType soundType);

    /// <summary>From 0 to 1; it is kept.</summary>
    void SetVolume(float volume);

    void SetVolume(float volume, SoundType soundType);

    /// <summary>Reads the sounds that the configuration expects in the bundle.</summary>
    /// <param name="audioAssetsLoaded">Called later with their keys; with none when one cannot be read.</param>
    void LoadAssetBundleSounds(AssetBundle bundle, Action<IReadOnlyList<string>?> audioAssetsLoaded);

    void UnloadAssetBundleSounds(IEnumerable<string> loadedSoundsKeys);
}
