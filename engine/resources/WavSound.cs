/*
 * Walks the chunks of a RIFF file up to the samples and turns them into a ShortClip of 16-bit
 * values. Read remembers the format chunk and hands it to Decode with the data chunk, so the
 * format has to come first. What they reject ends in an InvalidDataException, which
 * Resources.ReadClip logs and answers with no clip.
 */
using System.Buffers.Binary;

namespace Wordtug.Engine;

/// <summary>Reads WAV files with whole numbers of 8 to 32 bits or with floats.</summary>
internal static class WavSound
{
    private const int WholeNumbers = 1, Floats = 3, Extended = 0xFFFE;

    public static Clip Read(string name, ReadOnlySpan<byte> file)
    {
        if (file.Length < 12 || !file[..4].SequenceEqual("RIFF"u8) || !file[8..12].SequenceEqual("WAVE"u8))
            throw new InvalidDataException("It is no WAV file.");

        ReadOnlySpan<byte> format = default;
        for (var rest = file[12..]; rest.Length >= 8;)
        {
            // A stated length that runs past the end is cut to the bytes that are there, so a
            // shortened file still gives its samples.
            var length = (int)Math.Min(BinaryPrimitives.ReadUInt32LittleEndian(rest[4..]), (uint)rest.Length - 8);
            var chunk = rest.Slice(8, length);
            if (rest[..4].SequenceEqual("fmt "u8)) format = chunk;
            if (rest[..4].SequenceEqual("data"u8)) return Decode(name, format, chunk);
            rest = rest[Math.Min(rest.Length, 8 + length + length % 2)..];   // chunks begin at even places
        }
        throw new InvalidDataException("It has no samples.");
    }

    private static Clip Decode(string name, ReadOnlySpan<byte> format, ReadOnlySpan<byte> data)
    {
        if (format.Length < 16) throw new InvalidDataException("It does not say how its samples are stored.");
        int kind = BinaryPrimitives.ReadUInt16LittleEndian(format);
        int channels = BinaryPrimitives.ReadUInt16LittleEndian(format[2..]);
        var rate = BinaryPrimitives.ReadInt32LittleEndian(format[4..]);
        int bits = BinaryPrimitives.ReadUInt16LittleEndian(format[14..]);
        // An extended format names the real kind in the two bytes at 24, so 26 bytes are needed to
        // read it.
        if (kind == Extended && format.Length >= 26) kind = BinaryPrimitives.ReadUInt16LittleEndian(format[24..]);
        if (channels == 0 || rate <= 0 || (kind, bits) is not ((WholeNumbers, 8 or 16 or 24 or 32) or (Floats, 32)))
            throw new InvalidDataException($"Its samples are of kind {kind} with {bits} bits.");

        var size = bits / 8;
        // Rounds down to whole frames: 11 bytes of 16-bit stereo hold 5 samples, so 2 frames and 4
        // values.
        var samples = new short[data.Length / size / channels * channels];
        for (var i = 0; i < samples.Length; i++)
        {
            var sample = data.Slice(i * size, size);
            // Samples of 8 bits are unsigned around 128: 128 becomes 0, 255 becomes 32512 and 0
            // becomes -32768. Wider whole numbers keep their upper 16 bits.
            samples[i] = (kind, size) switch
            {
                (Floats, _) => ShortClip.Sample(BinaryPrimitives.ReadSingleLittleEndian(sample)),
                (_, 1) => (short)((sample[0] - 128) << 8),
                _ => BinaryPrimitives.ReadInt16LittleEndian(sample[^2..]),   // the highest bits come last
            };
        }
        return new ShortClip(name, samples, channels, rate);
    }
}
