namespace Wordtug.Play;

/// <summary>Counts seconds down to a lower limit and reports each step.</summary>
internal sealed class Countdown(float seconds, Action<float> updated, float floor = 0)
{
    /// <summary>The seconds that the countdown began with.</summary>
    public float Whole { get; set; } = seconds;

    public float Left { get; set; } = seconds;

    /// <summary>What is left, as a share of the whole time.</summary>
    public float Share => Whole > 0 ? Left / Whole : 0;

    public void Advance(float delta)
    {
        Left = Math.Max(floor, Left - delta);
        updated(Left);
    }
}
