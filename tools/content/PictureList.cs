using System.Globalization;

namespace Wordtug.Content;

/// <summary>One picture to draw.</summary>
/// <param name="Path">Where the game finds it.</param>
/// <param name="Source">"art:tug" or "package:icon".</param>
/// <param name="Width">In canvas units; the drawing's own width when none is given.</param>
/// <param name="Enlarged">So many times as large it is shown at most, and gets the pixels for that.</param>
/// <param name="Colour">Takes the place of the drawing's currentColor.</param>
/// <param name="Border">The edges that keep their size when the picture is stretched: left, top, right, bottom.</param>
/// <param name="With">What takes the numbered places of the drawing.</param>
internal sealed record PictureEntry(
    string Path, string Source, float? Width, float Enlarged, string? Colour, string? Border, string[] With,
    string File, int Line);

/// <summary>Reads which icon or drawing becomes which picture, and at what size.</summary>
internal static class PictureList
{
    public static List<PictureEntry> Read(string listFile, string artFolder)
    {
        var entries = new List<PictureEntry>();
        var number = 0;
        foreach (var line in File.ReadLines(listFile))
        {
            number++;
            var parts = line.Split((char[]?)null, StringSplitOptions.RemoveEmptyEntries);
            if (parts is [] or ["#", ..]) continue;
            var entry = Entry(parts, listFile, number);
            if (entries.Find(other => other.Path.Equals(entry.Path, StringComparison.OrdinalIgnoreCase)) is { } first)
                throw new ContentException(listFile, number, $"'{entry.Path}' is listed in line {first.Line} already.");
            entries.Add(entry);
        }

        // Our own drawings need no line: they appear under their name, at the size that they were drawn in.
        var families = entries.FindAll(entry => entry.Path.EndsWith('*'));
        entries.RemoveAll(families.Contains);
        var listed = entries.Select(entry => entry.Path).ToHashSet(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(artFolder, "*.svg").Order(StringComparer.Ordinal))
        {
            var name = System.IO.Path.GetFileNameWithoutExtension(file);
            var path = "art/" + name;
            if (listed.Contains(path)) continue;
            var entry = families.Find(family => path.StartsWith(family.Path[..^1], StringComparison.Ordinal))
                ?? new PictureEntry("", "", null, 1, null, null, [], file, 1);
            entries.Add(entry with { Path = path, Source = "art:" + name });
        }
        return entries;
    }

    private static PictureEntry Entry(string[] parts, string file, int line)
    {
        if (parts.Length < 2) throw new ContentException(file, line, "A picture needs a source.");
        var entry = new PictureEntry(parts[0], parts[1], null, 1, null, null, [], file, line);
        foreach (var part in parts.Skip(2))
            entry = part.Split('=') switch
            {
                [var width] when Number(width) is { } units => entry with { Width = units },
                ["enlarged", var times] when Number(times) is { } factor => entry with { Enlarged = factor },
                ["colour", var colour] => entry with { Colour = colour },
                ["border", var sides] => entry with { Border = sides },
                ["with", var sources] => entry with { With = sources.Split(',') },
                _ => throw new ContentException(file, line, $"'{part}' is not understood."),
            };
        return entry;
    }

    private static float? Number(string text) =>
        float.TryParse(text, CultureInfo.InvariantCulture, out var number) ? number : null;
}
