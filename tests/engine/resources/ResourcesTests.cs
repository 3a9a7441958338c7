/*
 * Checks the loading of texts, pictures and sounds from the game's resources, and the reading of
 * WAV data that the tests make themselves. Expected values come from a second source where there
 * is one: the Ogg file's own count of samples, or a decoding of the whole tune. The WAV tests
 * build their files with the Wav helper, mono and at a rate of 8000.
 */
using System.Buffers.Binary;
using NVorbis;

namespace Wordtug.Tests.Engine;

public sealed class ResourcesTests
{
    /// <summary>
    /// A path has no ending, matches in case and takes no "..", even where that would lead back to
    /// an existing text.
    /// </summary>
    [TestCase("Core/config", true)]
    [TestCase("core/config", false)]
    [TestCase("Core/config.json", false)]
    [TestCase("../README", false)]
    [TestCase("Core/../Core/config", false)]
    [TestCase("", false)]
    public void A_text_is_found_by_its_exact_path_only(string path, bool exists) =>
        Assert.That(Resources.Text(path), exists ? Is.Not.Empty : Is.Null);

    [Test]
    public void A_picture_has_the_size_that_it_was_drawn_in_however_many_pixels_and_is_read_once()
    {
        var tug = Resources.Picture("art/tug")!;
        // The picture measures 280 x 240 in its own units; at a scale of 4 it is 1120 pixels wide.
        Assert.That((tug.Size.Width, tug.Size.Height, tug.PixelsAt(4).Width), Is.EqualTo((280f, 240f, 1120)));
        Assert.That(Resources.Picture("art/tug"), Is.SameAs(tug));
        Assert.That(Resources.Picture("art/Tug"), Is.Null);
    }

    [Test]
    public void A_clip_is_as_long_as_its_file_says()
    {
        var loop = Resources.Clip("sounds/blinkLoop")!;
        var file = Resources.Bytes("sounds/blinkLoop")!;
        // The last page of an Ogg file says how many samples there are up to its end.
        var stated = BinaryPrimitives.ReadInt64LittleEndian(file.AsSpan(file.AsSpan().LastIndexOf("OggS"u8) + 6));
        Assert.That(loop.SampleCount, Is.EqualTo(stated));
        Assert.That(loop.Samples(), Has.Some.GreaterThan(0.05f));
    }

    [Test]
    public void A_tune_is_decoded_as_it_plays_from_any_place_and_in_both_directions()
    {
        var tune = Resources.Clip("sounds/TutorialAmbient")!;
        using var decoder = new VorbisReader(new MemoryStream(Resources.Bytes("sounds/TutorialAmbient")!));
        // Two floats for each sample, as the channels of a stereo tune alternate.
        var whole = new float[tune.SampleCount * 2];
        OggSound.Decode(decoder, whole, new short[whole.Length]);

        Assert.That(tune, Is.InstanceOf<LongClip>());
        var reader = tune.Open();
        // Plays on, then backwards from the middle, then leaps to the last sample and to the
        // first, so the reader cannot rely on going forward.
        int[] places =
            [.. Enumerable.Range(0, 10_000), .. Enumerable.Range(500_000, 10_000).Reverse(), tune.SampleCount - 1, 0];
        foreach (var place in places)
            Assert.That(reader.Read(place, 1), Is.EqualTo(whole[place * 2 + 1]).Within(0.0001f), $"at {place}");
    }

    /// <summary>
    /// Samples of 8 bits have no sign and rest at 128, so 0xC0 is (192 - 128) / 128 = 0.5. Wider
    /// ones are signed and little-endian: 0x4000 of 0x8000 is 0.5 too. Kind 3 holds floats, taken
    /// as they are.
    /// </summary>
    [TestCase(1, 8, new byte[] { 0x80, 0xC0 }, 0, 0.5f)]
    [TestCase(1, 16, new byte[] { 0x00, 0x80, 0x00, 0x40 }, -1, 0.5f)]
    [TestCase(1, 24, new byte[] { 0, 0, 0x80, 0, 0, 0x40 }, -1, 0.5f)]
    [TestCase(1, 32, new byte[] { 0, 0, 0, 0x80, 0, 0, 0, 0x40 }, -1, 0.5f)]
    [TestCase(3, 32, new byte[] { 0, 0, 0x80, 0xBF, 0, 0, 0, 0x3F }, -1, 0.5f)]
    public void Wav_samples_of_every_kind_become_shares_of_one(
        int kind, int bits, byte[] data, float first, float second)
    {
        var clip = WavSound.Read("test", Wav(kind, bits, data));
        Assert.That(clip.Samples(), Is.EqualTo(new[] { first, second }));
        Assert.That((clip.Channels, clip.Rate), Is.EqualTo((1, 8000)));
    }

    [Test]
    public void A_cut_off_wav_file_is_reported_and_never_read_past_its_end()
    {
        var whole = Wav(1, 16, [0, 0, 1, 0, 2, 0]);
        // Tries each length short of the whole. A cut file may yield fewer than its three samples
        // or throw InvalidDataException; any other exception fails the test.
        for (var length = 0; length < whole.Length; length++)
            try
            {
                Assert.That(WavSound.Read("test", whole.AsSpan(0, length)).Samples(), Has.Length.LessThan(3));
            }
            catch (InvalidDataException)
            {
            }
    }

    /// <summary>Makes a WAV file with an odd chunk before the samples, as many programs write one.</summary>
    private static byte[] Wav(int kind, int bits, byte[] data)
    {
        // Bytes 8 to 13, the byte rate and the block size, stay zero, so the tests need a reader
        // that does without them.
        var format = new byte[16];
        BinaryPrimitives.WriteInt16LittleEndian(format, (short)kind);
        BinaryPrimitives.WriteInt16LittleEndian(format.AsSpan(2), 1);
        BinaryPrimitives.WriteInt32LittleEndian(format.AsSpan(4), 8000);
        BinaryPrimitives.WriteInt16LittleEndian(format.AsSpan(14), (short)bits);
        // The LIST chunk states 3 bytes, but a fourth follows, because chunks begin at even
        // places; a reader that ignores this misses "data". The length of the samples is written
        // as one byte, so they must stay below 256 bytes.
        return [.. "RIFF\0\0\0\0WAVEfmt "u8, 16, 0, 0, 0, .. format, .. "LIST"u8, 3, 0, 0, 0, 1, 2, 3, 0,
            .. "data"u8, (byte)data.Length, 0, 0, 0, .. data];
    }
}
