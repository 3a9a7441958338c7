namespace Trelvane.Audio;

/// <summary>Plays a list of sounds one after another. The engine's source is only lent to it.</summary>
internal sealed class CoreAudioSource(
    IEnumerable<ListedSound> sounds, SoundSource lent, SoundLevels levels, BundleSounds bundles, Action? ended)
    : ICoreAudioSource
{
    private readonly Queue<ListedSound> waiting = new(sounds);
    private readonly Fade fade = new();
    private SoundSource? source = lent;
    private SoundType type;
    private bool isFadingOut;

    public event Action? SoundPlaybackStopped;

    public string Key { get; private set; } = "";

    public bool IsPlaying => source is { IsPlaying: true };

    public bool IsPaused { get; private set; }

    public float Volume { get; set => field = Math.Clamp(value, 0, 1); } = 1;

    public float Pitch { get => source?.Pitch ?? 1; set => source?.Pitch = value; }

    public bool Loop { get => source is { Loops: true }; set => source?.Loops = value; }

    public float Time { get => source?.Time ?? 0; set => source?.Time = value; }

    /// <summary>Begins the next sound that can be heard or may be later. Answers whether there was one.</summary>
    public bool PlayNext(float time = 0)
    {
        while (source is not null && waiting.TryDequeue(out var next))
        {
            (Key, type) = (next.Sound.key, next.Sound.type);
            // Nobody misses an effect later, but music must be there when the mute ends.
            if (type == SoundType.Sfx && (levels.Master.IsMuted || levels[type].IsMuted))
            {
                ended = null;
                continue;
            }
            var clip = next.Sound.soundSource == SoundOrigin.AssetBundle
                ? bundles.Find(Key) : Resources.Clip(next.Sound.pathToAudioFile);
            if (clip is null)
            {
                Log.WarningFormat("There is no sound with a key: '{0}' and a source: '{1}' at a path: '{2}'.",
                    Key, next.Sound.soundSource, next.Sound.pathToAudioFile);
                continue;
            }
            source.Clip = clip;
            Volume = next.Playback.defaultVolume;
            (source.Pitch, source.Pan, source.Loops) =
                (next.Playback.defaultPitch, next.Playback.stereoPan, next.Playback.loop);
            SetLevel();
            source.Time = time;
            source.Play();
            return true;
        }
        return false;
    }

    public void FadeIn(float fadeTime) => fade.Begin(0, 1, fadeTime);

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
    }

    /// <summary>Answers whether there is still something to play.</summary>
    public bool Advance(float realSeconds)
    {
        fade.Advance(realSeconds);
        if (isFadingOut && fade.Value == 0)
        {
            Stop();
            isFadingOut = false;
            fade.Begin(1, 1, 0);
        }
        SetLevel();
        return IsPlaying || IsPaused || PlayNext();
    }

    /// <summary>Gives the engine's source back; others may play on it from now on.</summary>
    public SoundSource Release()
    {
        var freed = source!;
        freed.Stop();
        freed.Clip = null;
        source = null;
        return freed;
    }

    public void TellEnd()
    {
        Guard.Each(SoundPlaybackStopped, hearer => hearer());
        Guard.Each(ended, hearer => hearer());
    }

    private void SetLevel() => source?.Volume = Volume * fade.Value * levels.LevelOf(type);
}
