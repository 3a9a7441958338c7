using NVorbis;

namespace Wordtug.Engine;

/// <summary>Reads Ogg Vorbis.</summary>
internal static class OggSound
{
    private const int LongestEffectSeconds = 10;

    public static Clip Read(string name, byte[] file)
    {
        using var reader = new VorbisReader(new MemoryStream(file));
        // The length that the file states, because some decoders give a little more, and a loop would stumble.
        var (length, channels, rate) = ((int)reader.TotalSamples, reader.Channels, reader.SampleRate);
        if (length > LongestEffectSeconds * rate) return new LongClip(name, file, length, channels, rate);
        var samples = new short[length * channels];
        Decode(reader, new float[samples.Length], samples);
        return new ShortClip(name, samples, channels, rate);
    }

    /// <summary>Fills all of the samples; where the file ends early, they are silent.</summary>
    public static void Decode(VorbisReader reader, Span<float> decoded, Span<short> samples)
    {
        var filled = 0;
        while (filled < decoded.Length && reader.ReadSamples(decoded[filled..]) is > 0 and var read) filled += read;
        decoded[filled..].Clear();
        for (var i = 0; i < samples.Length; i++)
            samples[i] = ShortClip.Sample(decoded[i]);
    }
}
