namespace Wordtug.Engine;

/// <summary>A recorded sound.</summary>
/// <param name="sampleCount">How many samples each channel has.</param>
public abstract class Clip(string name, int sampleCount, int channels, int rate)
{
    public string Name => name;
    public int SampleCount => sampleCount;
    public int Channels => channels;
    public int Rate => rate;

    /// <summary>Its length in seconds.</summary>
    public float Length => sampleCount / (float)rate;

    /// <summary>Opens a new reader, because each voice reads at a position of its own.</summary>
    internal abstract SampleReader Open();
}
