using System.Numerics;
using System.Threading.Tasks;

namespace Trelvane.Audio;

/// <summary>Plays a list of sounds one after another. The engine's source is only lent to it.</summary>
internal sealed class CoreAudioSource : ICoreAudioSource
{
    private readonly IReadOnlyList<ListedSound> sounds;
    private readonly SoundLevels levels;
    private readonly SoundClips clips;
    private readonly Fade fade = new();
    private SoundSource? source;
    private Phase phase;
    private int index;
    private Task<Clip?>? reading;
    private float start;
    private Action? ended;
    private bool isFadingOut, hasOwnGroup;
    private AudioMixerGroup? ownGroup;

    /// <param name="isKept">It is not given back at its end, but can play again.</param>
    public CoreAudioSource(IReadOnlyList<ListedSound> sounds, SoundSource lent, SoundLevels levels, SoundClips clips,
        SceneItem? sceneItem, bool isKept)
    {
        (this.sounds, source, this.levels, this.clips) = (sounds, lent, levels, clips);
        (SceneItem, IsKept) = (sceneItem, isKept);
        Prepare(0);
    }

    public event Action? SoundPlaybackStopped;

    public event Action? ClipLoaded;

    private enum Phase { Ready, Waiting, Playing, Ended }

    public string Key => Sound.key;

    public string Tag => Sound.tag;

    public Clip? Clip => source?.Clip;

    public SceneItem? SceneItem { get; }

    public bool IsKept { get; private set; }

    public bool HasEnded => phase == Phase.Ended;

    public bool IsPlaying => source is { IsPlaying: true };

    public bool IsPaused { get; private set; }

    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public float Pitch { get => source?.Pitch ?? 1; set => source?.Pitch = value; }

    public bool Loop { get => source is { Loops: true }; set => source?.Loops = value; }

    public bool Mute { get => source is { IsMuted: true }; set => source?.IsMuted = value; }

    public bool IgnoreListenerPause
    {
        get => source is { IgnoresSuspension: true };
        set => source?.IgnoresSuspension = value;
    }

    public float SpatialBlend { get; set => field = Math.Clamp(value, 0, 1); }

    public float Time
    {
        get => source?.Time ?? 0;
        set
        {
            if (value < Clip?.Length) source!.Time = value;
            else if (Clip is not null)
                Log.WarningFormat(
                    "Playback position you are trying to set ({0}) is greater than the Audio Clip's length "
                    + "({1}).", value, Clip.Length);
        }
    }

    // The end is only noticed with the next frame.
    private bool IsStopped => phase == Phase.Playing && !IsPlaying;

    private SoundData Sound => sounds[index].Sound;

    private AudioMixerGroup? MixerGroup => hasOwnGroup ? ownGroup : levels.MixerGroup;

    // Nobody misses an effect later, but music must be there when the mute ends.
    private bool IsMutedEffect => Sound.type == SoundType.Sfx && (levels.Master.IsMuted || levels[Sound.type].IsMuted);

    public void Play(Action? playbackEndedCallback = null, float time = 0)
    {
        if (source is null) Log.ErrorFormat("Error while trying to start playing sound with a key: '{0}'.", Key);
        else if (IsPaused) Resume();
        else if (phase == Phase.Ready || IsStopped)
        {
            (ended, start) = (playbackEndedCallback, time);
            Begin();
        }
    }

    public void FadeIn(float fadeTime, Action? playbackEndedCallback = null)
    {
        isFadingOut = false;
        fade.Begin(0, 1, fadeTime);
        Play(playbackEndedCallback);
    }

    public void FadeOut(float fadeTime)
    {
        isFadingOut = true;
        fade.Begin(fade.Value, 0, fadeTime);
    }

    public void Pause()
    {
        if (!IsPlaying) return;
        IsPaused = true;
        source!.Pause();
    }

    public void Resume()
    {
        if (!IsPaused) return;
        IsPaused = false;
        source?.Resume();
    }

    public void Stop()
    {
        IsPaused = false;
        source?.Stop();
        if (phase == Phase.Waiting) phase = Phase.Playing;   // it has ended before it could begin
    }

    public void SetAudioMixerGroup(AudioMixerGroup? group) => (ownGroup, hasOwnGroup) = (group, true);

    public void ResetAudioMixerGroup() => (ownGroup, hasOwnGroup) = (null, false);

    public void Advance(float realSeconds)
    {
        if (reading is { IsCompleted: true })
        {
            TakeClip();
            if (Clip is not null) Guard.Each(ClipLoaded, listener => listener());
            if (phase == Phase.Waiting) Begin();
        }
        if (phase != Phase.Playing) return;
        fade.Advance(realSeconds);
        if (isFadingOut && fade.Value == 0)
        {
            Stop();
            isFadingOut = false;
            fade.Begin(1, 1, 0);
        }
        if (SceneItem is { IsActiveInTree: false })
        {
            Stop();
            phase = Phase.Ended;
        }
        else if (IsPlaying || IsPaused) SetLevel();
        else GoOn();
    }

    /// <summary>Ends the source silently and without events, because its owner needs it no more.</summary>
    public void Discard()
    {
        (ended, SoundPlaybackStopped, ClipLoaded) = (null, null, null);
        IsKept = false;
        phase = Phase.Ended;
    }

    /// <summary>Gives the engine's source back; others may play on it from now on.</summary>
    public SoundSource Release()
    {
        var freed = source!;
        freed.Stop();
        freed.Clip = null;
        (freed.IsMuted, freed.IgnoresSuspension) = (false, false);
        source = null;
        return freed;
    }

    public void TellEnd()
    {
        if (IsKept)
        {
            phase = Phase.Ready;   // whoever hears of the end may play it again
            if (sounds.Count > 1) Prepare(0);
        }
        var told = ended;
        ended = null;
        Guard.Each(SoundPlaybackStopped, listener => listener());
        Guard.Each(told, listener => listener());
    }

    private void Prepare(int place)
    {
        index = place;
        var playback = sounds[index].Playback;
        source!.Clip = null;
        (source.Pitch, source.Pan, source.Loops) = (playback.defaultPitch, playback.stereoPan, playback.loop);
        (Volume, SpatialBlend) = (playback.defaultVolume, playback.spatialBlend);
        reading = clips.Read(Sound);
        if (reading.IsCompleted) TakeClip();
    }

    private void TakeClip()
    {
        source!.Clip = reading!.IsCompletedSuccessfully ? reading.Result : null;
        reading = null;
        if (Clip is null)
            Log.WarningFormat("There is no sound with a key: '{0}' and a source: '{1}' at a path: '{2}'.",
                Key, Sound.soundSource, Sound.pathToAudioFile);
    }

    /// <summary>Begins the sound, or the next one that there is and that can be heard now or later.</summary>
    private void Begin()
    {
        phase = Phase.Waiting;
        if (reading is not null) return;
        if (IsMutedEffect) ended = null;
        else if (Clip is not null)
        {
            SetLevel();
            if (start > 0) Time = start;
            start = 0;
            source!.Play();
            phase = Phase.Playing;
            return;
        }
        GoOn();
    }

    private void GoOn()
    {
        if (index + 1 == sounds.Count)
        {
            phase = Phase.Ended;
            return;
        }
        Prepare(index + 1);
        Begin();
    }

    private void SetLevel() =>
        source!.Volume = Volume * fade.Value * levels.LevelOf(Sound) * (MixerGroup?.Volume ?? 1) * Nearness();

    private float Nearness()
    {
        if (SpatialBlend == 0 || SceneItem is null || Camera.Main is not { } listener) return 1;
        var way = SceneItem.Placement.Position - listener.Placement.Position;
        return float.Lerp(1, sounds[index].Playback.LevelAt(new Vector2(way.X, way.Y).Length()), SpatialBlend);
    }
}
