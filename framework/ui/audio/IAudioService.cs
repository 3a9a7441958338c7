namespace Trelvane.Audio;

/// <summary>Plays the configured sounds by key, and keeps what the player set for their volumes.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/audioServiceType", "Trelvane.Audio.AudioService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IAudioService : IAsyncCoreService
{
    /// <summary>True once everything has fallen silent, false when it begins to come back.</summary>
    event Action<bool>? MutedAllAudio;

    event Action<SoundType, bool>? MutedAudioType;

    event Action<string, bool>? MutedAudioWithTag;

    IPredefinedSounds PredefinedSounds { get; }

    /// <summary>Plays a sound, or sounds of a group. None when the key is not configured.</summary>
    /// <param name="playbackEndedCallback">Called when all have ended; muted effects never call it.</param>
    /// <param name="time">Where to start, in seconds.</param>
    /// <param name="mixerGroup">What it follows in place of the group for all sounds.</param>
    ICoreAudioSource? Play(
        string key, Action? playbackEndedCallback = null, float time = 0, AudioMixerGroup? mixerGroup = null);

    /// <summary>Plays a sound from where an item is, as long as the item is active.</summary>
    ICoreAudioSource? Play(
        string key, SceneItem sceneItem, Action? playbackEndedCallback = null, AudioMixerGroup? mixerGroup = null);

    /// <summary>Plays a sound that grows from silence over seconds of real time.</summary>
    ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null,
        SceneItem? sceneItem = null, AudioMixerGroup? mixerGroup = null);

    /// <summary>Prepares a sound that the caller plays as often as it likes, and deletes at the end.</summary>
    ICoreAudioSource? GetAudioSource(string key, SceneItem? sceneItem = null, AudioMixerGroup? mixerGroup = null);

    /// <summary>
    /// Ends a sound from <see cref="GetAudioSource"/>. Others end by themselves, and are only forgotten.
    /// </summary>
    void DeleteCoreAudioSource(ref ICoreAudioSource? source);

    bool IsMuted();

    bool IsMuted(SoundType soundType);

    bool IsMuted(string tag);

    /// <summary>Mutes everything, at once or over seconds of real time. It is kept, as the player's choice.</summary>
    void SetMute(bool isMuted, float fadeTime = 0);

    void SetMute(bool isMuted, SoundType soundType, float fadeTime = 0);

    void SetMute(bool isMuted, string tag, float fadeTime = 0);

    /// <summary>
    /// Mutes everything for a while, as during an advert. Counted: the last to unmute brings the sound back.
    /// </summary>
    void SetMuteTemporary(bool mute, float fadeTime = 0);

    float GetVolume();

    float GetVolume(SoundType soundType);

    float GetVolume(string tag);

    /// <summary>From 0 to 1; it is kept.</summary>
    void SetVolume(float volume);

    void SetVolume(float volume, SoundType soundType);

    void SetVolume(float volume, string tag);

    /// <summary>Sets the mixer group for all sounds that have none of their own.</summary>
    void SetGlobalAudioMixerGroup(AudioMixerGroup group);

    void ResetOutputAudioMixerGroup();

    /// <summary>
    /// Reads the sounds that the configuration expects in the bundle, and gives their keys; none when one cannot be
    /// read or is there already.
    /// </summary>
    IReadOnlyList<string>? LoadAssetBundleSounds(AssetBundle? bundle);

    /// <summary>Reads a bundle's sounds in the background and calls back with their keys.</summary>
    void LoadAssetBundleSoundsAsync(AssetBundle? bundle, Action<IReadOnlyList<string>?> audioAssetsLoaded);

    void UnloadAssetBundleSounds(IEnumerable<string> loadedSoundsKeys);
}
