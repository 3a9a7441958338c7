namespace Wordtug.Engine;

/// <summary>Plays one of its clips at a time, beginning with the first.</summary>
public sealed class Animator : FrameBehaviour
{
    public List<MotionClip> clips = [];

    private MotionClip? clip;
    private float seconds, length;

    /// <summary>A clip begins; the name says which.</summary>
    public event Action<string>? Entered;

    /// <summary>The clip that plays, or stands at its end.</summary>
    public string? State => clip?.name;

    /// <summary>Begins a clip; what the last one changed goes back to where it was.</summary>
    public void Play(string name)
    {
        if (clips.Find(other => other.name == name) is not { } found)
        {
            EngineLog.Error($"'{Item.Name}' has no clip '{name}'.", this);
            return;
        }
        clip?.tracks.ForEach(track => track.End());
        (clip, seconds, length) = (found, 0, found.Seconds);
        found.tracks.ForEach(track => track.Begin());
        found.tracks.ForEach(track => track.Show(0));
        Guard.Each(Entered, listener => listener(name));
    }

    protected override void OnActivated()
    {
        if (clips.Count > 0) Play(clips[0].name);
    }

    protected override void OnFrame()
    {
        if (clip is null) return;
        var wasOver = seconds >= length;
        seconds += GameTime.Delta;
        if (clip.loops && length > 0) seconds %= length;
        else if (wasOver) return;
        foreach (var track in clip.tracks)
            track.Show(seconds);
        if (seconds >= length && clip.next is { } next) Play(next);
    }
}
