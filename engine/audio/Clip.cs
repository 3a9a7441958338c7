namespace Wordtug.Engine;

/// <summary>A recorded sound.</summary>
public sealed class Clip(string name, float[] samples, int channels, int rate)
{
    public string Name => name;
    public float[] Samples => samples;
    public int Channels => channels;
    public int Rate => rate;

    /// <summary>Its length in seconds.</summary>
    public float Length => samples.Length / (float)(channels * rate);
}
