namespace Wordtug.Engine;

/// <summary>A sound that is played often and must answer at once, so all of its samples stay in memory.</summary>
public sealed class ShortClip(string name, short[] samples, int channels, int rate)
    : Clip(name, samples.Length / channels, channels, rate)
{
    internal override SampleReader Open() => new(samples, Channels);

    /// <summary>Takes a share of full scale, from -1 to 1.</summary>
    internal static short Sample(float share) =>
        (short)Math.Clamp(share * -short.MinValue, short.MinValue, short.MaxValue);
}
