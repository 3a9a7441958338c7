namespace Wordtug.Engine;

/// <summary>A sound that is played often and must answer at once, so all of its samples stay in memory.</summary>
public sealed class ShortClip(string name, short[] samples, int channels, int rate)
    : Clip(name, samples.Length / channels, channels, rate)
{
    internal override SampleReader Open() => new(samples, Channels);

    /// <summary>Turns a value from -1 to 1 into a 16-bit sample.</summary>
    internal static short Sample(float share) =>
        (short)Math.Clamp(share * -short.MinValue, short.MinValue, short.MaxValue);
}
