namespace Wordtug.Engine;

/// <summary>Plays one clip at a time. Its end is seen by asking <see cref="IsPlaying"/>.</summary>
public class SoundSource : FrameBehaviour
{
    private Voice? voice;
    private float start;

    /// <summary>The clip to play; setting another one stops the one that plays.</summary>
    public Clip? Clip
    {
        get;
        set
        {
            if (field == value) return;
            Stop();
            field = value;
        }
    }

    public float Volume { get; set => Adjust(field = value); } = 1;

    /// <summary>How fast it plays; below zero it runs backwards.</summary>
    public float Pitch { get; set => Adjust(field = value); } = 1;

    /// <summary>From -1, all left, to 1, all right.</summary>
    public float Pan { get; set => Adjust(field = value); }

    public bool Loops { get; set => Adjust(field = value); }

    public bool IsMuted { get; set => Adjust(field = value); }

    /// <summary>Goes on while the game is suspended.</summary>
    public bool IgnoresSuspension { get; set => Adjust(field = value); }

    /// <summary>False when paused, stopped or at the end.</summary>
    public bool IsPlaying => Running is { IsPaused: false };

    /// <summary>The place in the clip, in seconds.</summary>
    public float Time
    {
        get => (float)(Running?.Seconds ?? start);
        set
        {
            start = value;
            if (Running is { } running) running.Seconds = value;
        }
    }

    private Voice? Running => voice is { HasEnded: false, IsStopped: false } ? voice : null;

    /// <summary>Starts at <see cref="Time"/>; backwards from the end, if there is nothing before it.</summary>
    public void Play()
    {
        if (Clip is null || !IsWorking) return;
        if (Running is { } running)
        {
            running.IsPaused = false;
            return;
        }
        voice = new Voice(Clip, Pitch < 0 && start <= 0 ? Clip.Length - 1f / Clip.Rate : start);
        start = 0;
        Adjust();
        Stage.Current.Mixer.Add(voice);
    }

    public void Pause()
    {
        if (Running is { } running) running.IsPaused = true;
    }

    public void Resume()
    {
        if (Running is { } running) running.IsPaused = false;
    }

    public void Stop()
    {
        if (voice is not null) voice.IsStopped = true;
        voice = null;
        start = 0;
    }

    protected override void OnDeactivated() => Stop();

    private void Adjust<T>(T _) => Adjust();

    private void Adjust()
    {
        if (voice is null) return;
        var volume = IsMuted ? 0 : Volume;
        voice.Left = volume * Math.Min(1, 1 - Pan);
        voice.Right = volume * Math.Min(1, 1 + Pan);
        voice.Pitch = Pitch;
        voice.Loops = Loops;
        voice.IgnoresSuspension = IgnoresSuspension;
    }
}
