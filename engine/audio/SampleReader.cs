namespace Wordtug.Engine;

/// <summary>Hands out the samples of a clip, from the stretch of it that is at hand.</summary>
internal class SampleReader(short[] stretch, int channels)
{
    protected short[] Stretch { get; } = stretch;
    protected int Channels { get; } = channels;

    /// <summary>Where the stretch begins in the clip.</summary>
    protected int Start { get; set; }

    protected int End => Start + Stretch.Length / Channels;

    public float Read(int index, int channel)
    {
        if (index < Start || index >= End) Fetch(index);
        return Stretch[(index - Start) * Channels + channel] / -(float)short.MinValue;
    }

    /// <summary>Moves the stretch to where it holds a sample that is not at hand.</summary>
    protected virtual void Fetch(int index) { }
}
