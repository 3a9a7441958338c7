namespace Trelvane.Audio;

/// <summary>A share of the volume that grows or sinks over time.</summary>
internal sealed class Fade
{
    private float target = 1, seconds;

    public float Value { get; private set; } = 1;

    public void Begin(float from, float to, float duration)
    {
        (Value, target, seconds) = (from, to, duration);
        Advance(0);   // without a duration it is over at once
    }

    public void Advance(float delta)
    {
        var step = seconds > 0 ? delta / seconds : 1;
        Value = Value < target ? Math.Min(target, Value + step) : Math.Max(target, Value - step);
    }
}
