/*
 * Plays sounds by key and follows them until they end. The play methods go through Prepare, which
 * chooses a sound, lends it a pooled source and enters it in inUse; Advance then walks that list
 * with each frame update, and returns the sources of ended sounds to the pool. Volumes and mutes
 * live in the shared SoundLevels, which the getters and setters only pass on to. Initialize must
 * run before anything else, because it builds the objects that all of this rests on.
 */
using Trelvane.Data;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.Utility;

namespace Trelvane.Audio;

/// <summary>Looks at everything that plays once a frame: sets how loud it is, and notices when it has ended.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService), typeof(IDataService))]
[FormerlyKnownAs("Trelvane.Audio.CoreAudio")]
public sealed class AudioService : AsyncCoreService, IAudioService
{
    /// <summary>
    /// Holds a sound from Prepare until it has ended; one that is kept stays beyond its end,
    /// together with its source.
    /// </summary>
    private readonly List<CoreAudioSource> inUse = [];
    /// <summary>
    /// This and the fields below are null until Initialize has run.
    /// </summary>
    private ComponentObjectPool<SoundSource> sources = null!;
    private SoundLevels levels = null!;
    private SoundList sounds = null!;
    private BundleSounds bundles = null!;
    private SoundClips clips = null!;
    private AudioConfigNode node = null!;

    public event Action<bool>? MutedAllAudio;

    public event Action<SoundType, bool>? MutedAudioType;

    public event Action<string, bool>? MutedAudioWithTag;

    /// <summary>
    /// An empty set until the configured one replaces it, so that readers never meet null.
    /// </summary>
    public IPredefinedSounds PredefinedSounds { get; private set; } = new PredefinedSounds();

    /// <summary>
    /// Gives null when no sound is found for the key, and then the callback is not called either.
    /// </summary>
    public ICoreAudioSource? Play(
        string key, Action? playbackEndedCallback = null, float time = 0, AudioMixerGroup? mixerGroup = null)
    {
        var sound = Prepare(key, null, mixerGroup);
        sound?.Play(playbackEndedCallback, time);
        return sound;
    }

    public ICoreAudioSource? Play(
        string key, SceneItem sceneItem, Action? playbackEndedCallback = null, AudioMixerGroup? mixerGroup = null)
    {
        // A destroyed item counts as missing too. Callers who want a sound without a place should
        // use the overload without an item.
        if (!sceneItem.IsAlive())
        {
            Exceptions.Throw(new ArgumentException("Referenced SceneItem is null. Pass not null argument or use member "
                + "with a different signature."));
            return null;
        }
        var sound = Prepare(key, sceneItem, mixerGroup);
        sound?.Play(playbackEndedCallback);
        return sound;
    }

    public ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null,
        SceneItem? sceneItem = null, AudioMixerGroup? mixerGroup = null)
    {
        var sound = Prepare(key, sceneItem, mixerGroup);
        sound?.FadeIn(fadeTime, playbackEndedCallback);
        return sound;
    }

    /// <summary>
    /// Only prepares the sound and leaves starting it to the caller. Being kept, it holds its
    /// source after it ends, so it should be given back through DeleteCoreAudioSource.
    /// </summary>
    public ICoreAudioSource? GetAudioSource(
        string key, SceneItem? sceneItem = null, AudioMixerGroup? mixerGroup = null) =>
        Prepare(key, sceneItem, mixerGroup, isKept: true);

    /// <summary>
    /// Clears the caller's variable in any case, but discards only a kept source, as the others go
    /// back by themselves. The list is not touched here: Advance removes what has ended and is no
    /// longer kept.
    /// </summary>
    public void DeleteCoreAudioSource(ref ICoreAudioSource? source)
    {
        if (source is CoreAudioSource { IsKept: true } kept) kept.Discard();
        source = null;
    }

    public bool IsMuted() => levels.Master.IsMuted;

    public bool IsMuted(SoundType soundType) => levels[soundType].IsMuted;

    public bool IsMuted(string tag) => levels[tag].IsMuted;

    public void SetMute(bool isMuted, float fadeTime = 0) => levels.Master.SetMute(isMuted, fadeTime);

    public void SetMute(bool isMuted, SoundType soundType, float fadeTime = 0) =>
        levels[soundType].SetMute(isMuted, fadeTime);

    public void SetMute(bool isMuted, string tag, float fadeTime = 0) => levels[tag].SetMute(isMuted, fadeTime);

    public void SetMuteTemporary(bool mute, float fadeTime = 0) => levels.SetMuteTemporary(mute, fadeTime);

    public float GetVolume() => levels.Master.Volume;

    public float GetVolume(SoundType soundType) => levels[soundType].Volume;

    public float GetVolume(string tag) => levels[tag].Volume;

    public void SetVolume(float volume) => levels.Master.Volume = volume;

    public void SetVolume(float volume, SoundType soundType) => levels[soundType].Volume = volume;

    public void SetVolume(float volume, string tag) => levels[tag].Volume = volume;

    public void SetGlobalAudioMixerGroup(AudioMixerGroup group) => levels.MixerGroup = group;

    public void ResetOutputAudioMixerGroup() => levels.MixerGroup = null;

    public IReadOnlyList<string>? LoadAssetBundleSounds(AssetBundle? bundle)
    {
        if (bundle is not null) return bundles.Load(bundle);
        Log.Error("Unable to load sounds assets from a given AssetBundle.");
        return null;
    }

    /// <summary>
    /// Without a bundle the listener is called at once with null, after the synchronous method has
    /// logged the error.
    /// </summary>
    public void LoadAssetBundleSoundsAsync(AssetBundle? bundle, Action<IReadOnlyList<string>?> audioAssetsLoaded)
    {
        if (bundle is null) audioAssetsLoaded(LoadAssetBundleSounds(null));
        else bundles.Load(bundle, audioAssetsLoaded);
    }

    public void UnloadAssetBundleSounds(IEnumerable<string> loadedSoundsKeys) => bundles.Unload(loadedSoundsKeys);

    protected override void Initialize(Action<bool> finished)
    {
        // The order matters: the levels, the sounds and the bundles read the node, the clips need
        // the bundles, and TellMutes needs the levels.
        node = Core.Config.GetDeserializedPropertyTree<AudioConfigNode>(AudioConfigNode.ConfigKey);
        levels = new SoundLevels(node);
        sounds = new SoundList(node);
        bundles = new BundleSounds(node);
        clips = new SoundClips(bundles);
        PredefinedSounds = node.predefinedSounds;
        TellMutes();
        sources = new ComponentObjectPool<SoundSource>();
        sources.SceneItem.SurviveSceneChanges();
        sources.Populate(node.audioSourcePoolSize);
        // Hooked only now, because Advance uses the levels, and Prepare the pool, that were built
        // above.
        Core.FrameBehaviourHost.FrameUpdate += Advance;
        // Reading one takes as long as a frame, and an effect must answer at once.
        ThreadUtility.RunMethodInThread(ReadSounds);
        Log.Info("Core Audio service initialized.");
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        // Unhooked first, so that no frame can advance sounds whose sources are already gone.
        Core.FrameBehaviourHost.FrameUpdate -= Advance;
        // What still plays is dropped without TellEnd, so its end is not reported from here.
        inUse.Clear();
        (MutedAllAudio, MutedAudioType, MutedAudioWithTag) = (null, null, null);
        sources.SceneItem.Destroy();
        finished();
    }

    private void TellMutes()
    {
        // The events are read when a mute changes, not now, so listeners who join later are heard
        // as well.
        levels.Master.MuteChanged += isMuted => Guard.Each(MutedAllAudio, listener => listener(isMuted));
        foreach (var type in Enum.GetValues<SoundType>())
            levels[type].MuteChanged += isMuted => Guard.Each(MutedAudioType, listener => listener(type, isMuted));
        levels.TagMuteChanged += (tag, isMuted) => Guard.Each(MutedAudioWithTag, listener => listener(tag, isMuted));
    }

    /// <summary>
    /// Runs on a thread of its own, so a sound can be asked for before its clip has been read here.
    /// Sounds of any other origin are passed over.
    /// </summary>
    private void ReadSounds()
    {
        foreach (var sound in node.soundsData)
            if (sound.soundSource == SoundOrigin.Resources) Resources.Clip(sound.pathToAudioFile);
    }

    private CoreAudioSource? Prepare(
        string key, SceneItem? sceneItem, AudioMixerGroup? mixerGroup, bool isKept = false)
    {
        // Chosen before a source is taken, so that an unknown key costs the pool nothing.
        if (sounds.Choose(key) is not { } chosen) return null;
        var sound = new CoreAudioSource(chosen, sources.Get(), levels, clips, sceneItem, isKept);
        if (mixerGroup is not null) sound.SetAudioMixerGroup(mixerGroup);
        // Without this entry Advance would neither update the sound nor return its source.
        inUse.Add(sound);
        return sound;
    }

    private void Advance()
    {
        // The levels go first, so that each sound is advanced with this frame's fades already
        // applied.
        levels.Advance(GameTime.UnhurriedDelta);
        // Backwards, because whoever hears of an end may play something new.
        for (var i = inUse.Count - 1; i >= 0; i--)
        {
            var sound = inUse[i];
            sound.Advance(GameTime.UnhurriedDelta);
            if (!sound.HasEnded) continue;
            if (!sound.IsKept)
            {
                // Removing at i shifts only entries that were already visited. What a listener
                // adds lands at the end and is first advanced in the next frame.
                inUse.RemoveAt(i);
                sources.Release(sound.Release());
            }
            // Told last, when the source is back in the pool, so that a listener who plays the
            // next sound can already get it.
            sound.TellEnd();
        }
    }
}
