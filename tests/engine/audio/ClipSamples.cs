namespace Wordtug.Tests.Engine;

internal static class ClipSamples
{
    /// <summary>All samples of a clip, those of its channels in turn.</summary>
    public static float[] Samples(this Clip clip)
    {
        var reader = clip.Open();
        return [.. from index in Enumerable.Range(0, clip.SampleCount)
            from channel in Enumerable.Range(0, clip.Channels)
            select reader.Read(index, channel)];
    }
}
