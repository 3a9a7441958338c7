using System.Threading.Tasks;
using NVorbis;

namespace Wordtug.Engine;

/// <summary>Decodes Ogg Vorbis.</summary>
internal static class OggSound
{
    /// <summary>So much is ready before the clip is handed out; a long tune's rest follows while it plays.</summary>
    private const int ReadySeconds = 2;

    public static Clip Read(string name, Stream file)
    {
        var reader = new VorbisReader(file, closeOnDispose: true);
        // The length that the file states, because some decoders give a little more, and a loop would stumble.
        var samples = new float[reader.TotalSamples * reader.Channels];
        var clip = new Clip(name, samples, reader.Channels, reader.SampleRate);
        var ready = Math.Min(samples.Length, ReadySeconds * reader.SampleRate * reader.Channels);
        Fill(reader, samples.AsSpan(0, ready));
        if (ready == samples.Length)
            reader.Dispose();
        else
            Task.Run(() =>
            {
                using (reader) Fill(reader, samples.AsSpan(ready));
            });
        return clip;
    }

    private static void Fill(VorbisReader reader, Span<float> samples)
    {
        while (samples.Length > 0)
        {
            var read = reader.ReadSamples(samples);
            if (read == 0) return;
            samples = samples[read..];
        }
    }
}
