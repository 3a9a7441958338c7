using System.Text.Json;
using SkiaSharp;
using Wordtug.Tests.Engine;

namespace Wordtug.Tests.Content;

public sealed class AssetsTests
{
    private static readonly JsonElement config = JsonDocument.Parse(Resources.Text("Core/config")!).RootElement;

    // Read here and not through the resources, which would keep them all in memory.
    [Test]
    public void Every_picture_shows_something()
    {
        var paths = Resources.Text("pictures")!.Split('\n').Select(line => line.Split('\t')[0]);
        Assert.That(paths.AsParallel().Where(IsBlank), Is.Empty);
    }

    [Test]
    public void Every_sound_of_the_configuration_can_be_heard()
    {
        var paths = config.GetProperty("audio").GetProperty("soundsData").EnumerateArray()
            .Select(sound => sound.GetProperty("pathToAudioFile").GetString()!).Distinct();
        Assert.That(paths.AsParallel().Where(path =>
            OggSound.Read(path, Resources.Bytes(path)!).Samples().Max() < 0.01f), Is.Empty);
    }

    // The list of the configuration, the name of an entry's identifier, and the picture that goes with it.
    [TestCase("Avatars", "avatars", "id", "avatars/{0}")]
    [TestCase("Cards", "cards", "ID", "cards/{0}")]
    [TestCase("Rewards", "chests", "ID", "items/{0}")]
    [TestCase("storeConfig", "currencies", "currencyID", "currencies/{0}")]
    public void What_the_configuration_names_has_a_picture(string node, string list, string identifier, string path) =>
        Assert.That(
            config.GetProperty(node).GetProperty(list).EnumerateArray()
                .Select(entry => string.Format(path, entry.GetProperty(identifier).GetString()))
                .Where(picture => Resources.Picture(picture) is null),
            Is.Empty);

    [Test]
    public void The_credits_name_what_game_and_relay_are_built_with_and_nothing_that_only_builds_them()
    {
        var names = Resources.Text("CREDITS")!.Split("\n\n")[1].Split('\n').Select(line => line.Split(' ', ',')[0]);

        Assert.That(names, Is.SupersetOf(
            (string[])["SDL", "Skia", "HarfBuzz", "Unicode", "NVorbis", "StackExchange.Redis", "flag-icons"]));
        Assert.That(names, Has.None.Contains("Analyzer").And.None.Contains("Svg"));
        Assert.That(Resources.Text("CREDITS")!.Contains('\0'), Is.False, "an editor opens it as a text");
    }

    private static bool IsBlank(string path)
    {
        using var picture = SKBitmap.Decode(Resources.Bytes(path));
        return picture.GetPixelSpan().IndexOfAnyExcept((byte)0) < 0;
    }
}
