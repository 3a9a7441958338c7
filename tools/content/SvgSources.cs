using System.Collections.Concurrent;
using System.Text.Json;

namespace Wordtug.Content;

/// <summary>Finds the text of a drawing: our own art, or an icon of the packages that the build fetched.</summary>
internal sealed class SvgSources(string artFolder, string packages)
{
    private const string OwnArt = "art";
    private const string Flags = "flag";

    private readonly ConcurrentDictionary<string, Lazy<JsonDocument>> iconSets = new();
    private readonly ConcurrentDictionary<string, string> packageVersions = new();

    /// <summary>Changes when the drawing may have. The icon files are too large to be read for that.</summary>
    public string Fingerprint(PictureEntry entry)
    {
        var (set, _) = Parts(entry);
        return set == OwnArt ? Text(entry) : packageVersions.GetOrAdd(set, _ => PackageVersion(set));
    }

    /// <summary>Whether the drawing leaves one colour to the game.</summary>
    public bool HasFreeColour(PictureEntry entry) =>
        entry.Colour is null && Parts(entry).Set == OwnArt && Text(entry).Contains("currentColor");

    public string Text(PictureEntry entry)
    {
        var (set, name) = Parts(entry);
        return set switch
        {
            OwnArt => ReadIfThere(Path.Combine(artFolder, name + ".svg")),
            Flags => ReadIfThere(Path.Combine(PackageFolder(set), "flags", "4x3", name + ".svg")),
            _ => Icon(set, name),
        } ?? throw new ContentException(entry.File, entry.Line, $"There is no drawing '{entry.Source}'.");
    }

    private string? Icon(string set, string name)
    {
        var icons = iconSets.GetOrAdd(set, _ => new Lazy<JsonDocument>(() => OpenIcons(set))).Value.RootElement;
        if (!icons.GetProperty("icons").TryGetProperty(name, out var icon)) return null;
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
                 viewBox="0 0 {Side("width")} {Side("height")}">{icon.GetProperty("body").GetString()}</svg>
            """;

        int Side(string side) =>
            icon.TryGetProperty(side, out var own) || icons.TryGetProperty(side, out own) ? own.GetInt32() : 16;
    }

    private JsonDocument OpenIcons(string set)
    {
        using var stream = File.OpenRead(Path.Combine(PackageFolder(set), "icons.json"));
        return JsonDocument.Parse(stream);
    }

    private string PackageVersion(string set)
    {
        using var package = JsonDocument.Parse(File.ReadAllText(Path.Combine(PackageFolder(set), "package.json")));
        return package.RootElement.GetProperty("version").GetString()!;
    }

    private string PackageFolder(string set) =>
        Path.Combine(packages, set == Flags ? "flag-icons" : Path.Combine("@iconify-json", set));

    private static (string Set, string Name) Parts(PictureEntry entry)
    {
        var colon = entry.Source.IndexOf(':');
        return (entry.Source[..colon], entry.Source[(colon + 1)..]);
    }

    private static string? ReadIfThere(string file) => File.Exists(file) ? File.ReadAllText(file) : null;
}
