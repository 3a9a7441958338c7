namespace Wordtug.Play;

/// <summary>Counts seconds down to a lower limit and reports each step. Stopped, it keeps what it showed.</summary>
internal sealed class Countdown
{
    private Action<float>? updated;
    private float floor;

    /// <summary>The seconds that the countdown began with.</summary>
    public float Whole { get; set; }

    public float Left { get; set; }

    /// <summary>What is left, as a share of the whole time.</summary>
    public float Share => Whole > 0 ? Left / Whole : 0;

    public bool IsRunning => updated is not null;

    public void Start(float seconds, Action<float> updated, float floor = 0) =>
        (Whole, Left, this.updated, this.floor) = (seconds, seconds, updated, floor);

    public void Stop() => updated = null;

    public void Advance(float delta)
    {
        Left = Math.Max(floor, Left - delta);
        updated?.Invoke(Left);
    }
}
