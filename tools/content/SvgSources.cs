/*
 * Turns a source such as "art:tug" into SVG text, and into a fingerprint that shows whether it may
 * have changed. Parts splits the source; the set before the colon decides between our own folder,
 * the flags and an icon set. Text and Fingerprint walk through the same nested drawings, but
 * Fingerprint takes a package's version where Text takes the drawing. PictureMaker calls both from
 * parallel work, so the caches are concurrent.
 */
using System.Collections.Concurrent;
using System.Text.Json;
using System.Text.RegularExpressions;

namespace Wordtug.Content;

/// <summary>
/// Finds the text of a drawing: our own art, or an icon of the packages that the build fetched. Own art may hold other
/// drawings: &lt;image href="fluent-emoji:fox" x="0" y="0" width="90" height="90"/>, or href="{1}" for the first one
/// that the list gives with "with=".
/// </summary>
internal sealed partial class SvgSources(string artFolder, string packages)
{
    private const string OwnArt = "art";
    private const string Flags = "flag";

    /// <summary>
    /// GetOrAdd may run its factory on several threads at once, but they all get the one stored
    /// Lazy, so a large set is parsed once. The documents stay open because icons are read from
    /// them later.
    /// </summary>
    private readonly ConcurrentDictionary<string, Lazy<JsonDocument>> iconSets = new();
    /// <summary>
    /// No Lazy is needed here: a second run of the factory only reads a small file again.
    /// </summary>
    private readonly ConcurrentDictionary<string, string> packageVersions = new();

    /// <summary>
    /// A text that changes when the drawing may have changed; the icon files are too large to be read for that.
    /// </summary>
    public string Fingerprint(PictureEntry entry) => Fingerprint(entry.Source, entry);

    /// <summary>Whether the drawing leaves one colour to the game.</summary>
    public bool HasFreeColour(PictureEntry entry) =>
        entry.Colour is null && Fingerprint(entry).Contains("currentColor");

    /// <summary>
    /// Drawings may stand inside others to any depth but not in a circle, since nothing ends the
    /// recursion.
    /// </summary>
    public string Text(PictureEntry entry) => Text(entry.Source, entry);

    private string Fingerprint(string source, PictureEntry entry)
    {
        var (set, name) = Parts(source, entry);
        // One version stands for all drawings of the package. HasFreeColour searches this same
        // text, so it finds currentColor only in our own art.
        if (set != OwnArt) return packageVersions.GetOrAdd(set, _ => PackageVersion(set));
        var text = OwnText(name, source, entry);
        // The inner fingerprints are appended, so that a change at any depth changes the whole.
        return text + string.Concat(Inner().Matches(text).Select(inner => Fingerprint(inner.Groups[1].Value, entry)));
    }

    private string Text(string source, PictureEntry entry)
    {
        var (set, name) = Parts(source, entry);
        // An inner drawing becomes a nested svg element: what followed href in the image tag, such
        // as x="0" width="90", moves into its first svg tag and places it there.
        if (set == OwnArt)
            return Inner().Replace(OwnText(name, source, entry), inner =>
                FirstTag().Replace(Text(inner.Groups[1].Value, entry), $"<svg{inner.Groups[2].Value} ", 1));
        // Both ways give null for an unknown name, which is then reported at the file and line of
        // the entry.
        return (set == Flags
            ? ReadIfThere(Path.Combine(PackageFolder(set), "flags", "4x3", name + ".svg"))
            : Icon(set, name)) ?? throw Missing(source, entry);
    }

    private string OwnText(string name, string source, PictureEntry entry)
    {
        var text = ReadIfThere(Path.Combine(artFolder, name + ".svg")) ?? throw Missing(source, entry);
        // Filled in before anyone looks for inner drawings, so that href="{1}" can become
        // href="fluent-emoji:fox". Places count from 1, the array from 0. Inner drawings of our
        // own get the same values, as the entry is passed down.
        for (var i = 0; i < entry.With.Length; i++) text = text.Replace($"{{{i + 1}}}", entry.With[i]);
        return text;
    }

    private string? Icon(string set, string name)
    {
        var icons = iconSets.GetOrAdd(set, _ => new Lazy<JsonDocument>(() => OpenIcons(set))).Value.RootElement;
        if (!icons.GetProperty("icons").TryGetProperty(name, out var icon)) return null;
        // The tag has no width or height of its own, so those of an image tag can be added without
        // a clash.
        return $"""
            <svg xmlns="http://www.w3.org/2000/svg" xmlns:xlink="http://www.w3.org/1999/xlink"
                 viewBox="0 0 {Side("width")} {Side("height")}">{icon.GetProperty("body").GetString()}</svg>
            """;

        // The icon's own size goes before that of its set; 16 is used when neither gives one.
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

    /// <summary>
    /// Exactly one colon is allowed: "tug" and "art:a:b" are both refused.
    /// </summary>
    private static (string Set, string Name) Parts(string source, PictureEntry entry) =>
        source.Split(':') is [var set, var name] ? (set, name) : throw Missing(source, entry);

    private static ContentException Missing(string source, PictureEntry entry) =>
        new(entry.File, entry.Line, $"There is no drawing '{source}'.");

    private static string? ReadIfThere(string file) => File.Exists(file) ? File.ReadAllText(file) : null;

    [GeneratedRegex("""<image href="([^"]+)"([^>]*)/>""")]
    private static partial Regex Inner();

    [GeneratedRegex(@"<svg\b")]
    private static partial Regex FirstTag();
}
