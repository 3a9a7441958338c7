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
    private readonly List<CoreAudioSource> playing = [];
    private ComponentObjectPool<SoundSource> sources = null!;
    private SoundLevels levels = null!;
    private SoundList sounds = null!;
    private BundleSounds bundles = null!;
    private AudioConfigNode node = null!;

    public IPredefinedSounds PredefinedSounds { get; private set; } = new PredefinedSounds();

    public ICoreAudioSource? Play(string key, Action? playbackEndedCallback = null, float time = 0) =>
        Begin(key, playbackEndedCallback, time, 0);

    public ICoreAudioSource? FadeIn(string key, float fadeTime, Action? playbackEndedCallback = null) =>
        Begin(key, playbackEndedCallback, 0, fadeTime);

    public bool IsMuted() => levels.Master.IsMuted;

    public bool IsMuted(SoundType soundType) => levels[soundType].IsMuted;

    public void SetMute(bool isMuted, float fadeTime = 0) => levels.Master.SetMute(isMuted, fadeTime);

    public void SetMute(bool isMuted, SoundType soundType, float fadeTime = 0) =>
        levels[soundType].SetMute(isMuted, fadeTime);

    public void SetMuteTemporary(bool mute, float fadeTime = 0) => levels.SetMuteTemporary(mute, fadeTime);

    public float GetVolume() => levels.Master.Volume;

    public float GetVolume(SoundType soundType) => levels[soundType].Volume;

    public void SetVolume(float volume) => levels.Master.Volume = volume;

    public void SetVolume(float volume, SoundType soundType) => levels[soundType].Volume = volume;

    public void LoadAssetBundleSounds(AssetBundle bundle, Action<IReadOnlyList<string>?> audioAssetsLoaded) =>
        bundles.Load(bundle, audioAssetsLoaded);

    public void UnloadAssetBundleSounds(IEnumerable<string> loadedSoundsKeys) => bundles.Unload(loadedSoundsKeys);

    protected override void Initialize(Action<bool> finished)
    {
        node = Core.Config.GetDeserializedPropertyTree<AudioConfigNode>(AudioConfigNode.ConfigKey);
        levels = new SoundLevels(node);
        sounds = new SoundList(node);
        bundles = new BundleSounds(node);
        PredefinedSounds = node.predefinedSounds;
        sources = new ComponentObjectPool<SoundSource>();
        sources.SceneItem.SurviveSceneChanges();
        sources.Populate(node.audioSourcePoolSize);
        Core.FrameBehaviourHost.FrameUpdate += Advance;
        // Reading one takes as long as a frame, and an effect must answer at once.
        ThreadUtility.RunMethodInThread(ReadSounds);
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        Core.FrameBehaviourHost.FrameUpdate -= Advance;
        playing.Clear();
        sources.SceneItem.Destroy();
        finished();
    }

    private void ReadSounds()
    {
        foreach (var sound in node.soundsData)
            if (sound.soundSource == SoundOrigin.Resources) Resources.Clip(sound.pathToAudioFile);
    }

    private CoreAudioSource? Begin(string key, Action? ended, float time, float fadeTime)
    {
        if (sounds.Choose(key) is not { } chosen) return null;
        var sound = new CoreAudioSource(chosen, sources.Get(), levels, bundles, ended);
        sound.FadeIn(fadeTime);
        sound.PlayNext(time);
        playing.Add(sound);
        return sound;
    }

    private void Advance()
    {
        levels.Advance(GameTime.RealDelta);
        // Backwards, because whoever hears of an end may play something new.
        for (var i = playing.Count - 1; i >= 0; i--)
        {
            var sound = playing[i];
            if (sound.Advance(GameTime.RealDelta)) continue;
            playing.RemoveAt(i);
            sources.Release(sound.Release());
            sound.TellEnd();
        }
    }
}
