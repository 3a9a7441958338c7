namespace Wordtug.Engine;

/// <summary>Writes what is heard to a WAV file, for those who tune how the game sounds.</summary>
internal sealed class Recording : IDisposable
{
    private readonly List<short> samples = [];
    private readonly string path;

    public Recording(string path)
    {
        this.path = path;
        File.WriteAllBytes(path, []);   // says now that it cannot be written, not when all has been played
    }

    public void Write(ReadOnlySpan<float> block)
    {
        lock (samples)
            foreach (var sample in block)
                samples.Add(ShortClip.Sample(sample));
    }

    public void Dispose()
    {
        const int Format = 1, Channels = 2, BytesOfSample = 2;
        short[] heard;
        lock (samples) heard = [.. samples];   // the sound device plays on
        var size = heard.Length * BytesOfSample;
        using var file = new BinaryWriter(File.Create(path));
        file.Write("RIFF"u8);
        file.Write(36 + size);
        file.Write("WAVEfmt "u8);
        file.Write(16);
        file.Write((short)Format);
        file.Write((short)Channels);
        file.Write(Mixer.Rate);
        file.Write(Mixer.Rate * Channels * BytesOfSample);
        file.Write((short)(Channels * BytesOfSample));
        file.Write((short)(8 * BytesOfSample));
        file.Write("data"u8);
        file.Write(size);
        foreach (var sample in heard) file.Write(sample);
    }
}
