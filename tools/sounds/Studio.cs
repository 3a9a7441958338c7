/*
 * Brings a sound of one or more channels to the loudness of its kind, tames peaks above 0.9 and
 * pipes it to oggenc as a wave stream. Write runs these steps in order: the gain comes before the
 * limiter, since it decides which peaks stick out. The channels share one gain and one limiter
 * curve, so the balance between them stays; they must be equally long.
 */
using System.Diagnostics;

namespace Wordtug.Sounds;

/// <summary>Brings every sound to the loudness of its kind and writes it.</summary>
static class Studio
{
    /// <summary>
    /// Targets in LUFS. Those for Music and Place, which takes the last line, are averages over the
    /// whole; the others apply to the loudest 0.15 s.
    /// </summary>
    static double Loudness(Kind kind) => kind switch
    {
        Kind.Signal => -14,
        Kind.Touch => -18,
        Kind.Detail => -21,
        Kind.Loop => -25,
        Kind.Music => -20,
        _ => -32,
    };

    public static string Write(string path, Kind kind, Sound[] channels)
    {
        var whole = kind is Kind.Music or Kind.Place;
        var change = Loudness(kind) - Measure(channels, whole);
        channels = [.. channels.Select(channel => channel.Db(change))];
        var peak = channels.Max(channel => channel.Samples.Max(Math.Abs));
        if (peak > 0.9) channels = Limit(channels, 0.9);
        Encode(path, channels, quality: kind is Kind.Place ? 2 : whole ? 3 : 5);
        return string.Create(System.Globalization.CultureInfo.InvariantCulture,
            $"{channels[0].Seconds,7:0.00} s {Measure(channels, whole),7:0.0} LUFS "
            + $"{20 * Math.Log10(peak),6:0.0} dB peak");
    }

    /// <summary>Loudness as the ear weighs it: of the loudest 0.15 s, or of the whole.</summary>
    static double Measure(Sound[] channels, bool whole)
    {
        var power = channels.Select(channel => Heard(channel).Samples).Aggregate(new double[channels[0].Samples.Length],
            (sum, heard) => [.. sum.Zip(heard, (all, value) => all + value * value)]);
        // The short window is 6615 samples. A sound shorter than that is still divided by the full
        // window, so it measures softer than its own average.
        var window = whole ? power.Length : (int)(0.15 * Sound.Rate);
        double now = 0, most = 0;
        for (var i = 0; i < power.Length; i++)
        {
            now += power[i] - (i >= window ? power[i - window] : 0);
            most = Math.Max(most, now);
        }
        var speakers = channels.Length == 1 ? 2 : 1;                 // one channel comes out of both
        return 10 * Math.Log10((whole ? now : most) * speakers / window) - 0.691;
    }

    // The ear's weighting after ITU-R BS.1770: highs count 4 dB more, the lowest tones not at all.
    static Sound Heard(Sound sound) => sound.HighPass(38) + sound.HighPass(1500).Db(-4.7);

    /// <summary>Turns down the few peaks that would clip, gently before and after.</summary>
    static Sound[] Limit(Sound[] channels, double most)
    {
        var gain = new double[channels[0].Samples.Length];
        // Forward, the gain drops at once on a peak and then regains 0.3% of what is missing per
        // sample: a peak of 1.8 gives 0.5, the next sample 0.5015.
        var now = 1.0;
        for (var i = 0; i < gain.Length; i++)
            gain[i] = now = Math.Min(most / Math.Max(most, channels.Max(channel => Math.Abs(channel.Samples[i]))),
                now + (1 - now) * 0.003);
        // Backward, the same with 2% makes the gain sink ahead of the peak. Taking the minimum
        // keeps the first pass's ceiling.
        now = 1;
        for (var i = gain.Length - 1; i >= 0; i--)
            gain[i] = now = Math.Min(gain[i], now + (1 - now) * 0.02);
        // Shape hands over seconds; rounding finds the sample again where a cast could land one
        // too low.
        return [.. channels.Select(channel => channel.Shape(t => gain[(int)Math.Round(t * Sound.Rate)]))];
    }

    static void Encode(string path, Sound[] channels, int quality)
    {
        using var encoder = Process.Start(new ProcessStartInfo("oggenc",
            ["--quiet", "--serial", "1", "--discard-comments", "--quality", $"{quality}", "--output", path,
                "-"]) { RedirectStandardInput = true })!;
        // Closing the pipe tells oggenc that the input has ended; it must happen before the wait,
        // or both would wait forever.
        using (var stream = encoder.StandardInput.BaseStream) WriteWave(stream, channels);
        encoder.WaitForExit();
        if (encoder.ExitCode != 0) throw new InvalidOperationException($"oggenc could not write {path}.");
    }

    public static void WriteWave(Stream stream, Sound[] channels)
    {
        using var wave = new BinaryWriter(stream);
        var frame = channels.Length * sizeof(float);
        var length = channels[0].Samples.Length;
        wave.Write("RIFF"u8);
        // The bytes after this field: 4 for WAVE, 24 for the format chunk, 8 for the data header,
        // then the samples.
        wave.Write(36 + length * frame);
        wave.Write("WAVEfmt "u8);
        wave.Write(16);
        wave.Write((short)3);                                        // floating point
        wave.Write((short)channels.Length);
        wave.Write(Sound.Rate);
        wave.Write(Sound.Rate * frame);
        wave.Write((short)frame);
        wave.Write((short)32);
        wave.Write("data"u8);
        wave.Write(length * frame);
        for (var i = 0; i < length; i++)
            foreach (var channel in channels) wave.Write((float)channel.Samples[i]);
    }
}
