using System.Globalization;

namespace Wordtug.Content;

/// <summary>One picture to draw.</summary>
/// <param name="Path">Where the game finds it.</param>
/// <param name="Source">"art:tug" or "package:icon".</param>
/// <param name="Width">In canvas units; the drawing's own width when none is given.</param>
/// <param name="Colour">Takes the place of the drawing's currentColor.</param>
/// <param name="Border">The edges that stay as they are when the picture is stretched: left, top, right, bottom.</param>
/// <param name="With">What takes the numbered places of the drawing.</param>
internal sealed record PictureEntry(
    string Path, string Source, float? Width, string? Colour, string? Border, string[] With, string File, int Line);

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
            entries.Add(Entry(parts, listFile, number));
        }

        // Our own drawings need no line: they appear under their name, at the size that they were drawn in.
        var listed = entries.Select(entry => entry.Path).ToHashSet(StringComparer.Ordinal);
        foreach (var file in Directory.EnumerateFiles(artFolder, "*.svg").Order(StringComparer.Ordinal))
        {
            var name = System.IO.Path.GetFileNameWithoutExtension(file);
            if (!listed.Contains("art/" + name))
                entries.Add(new PictureEntry("art/" + name, "art:" + name, null, null, null, [], file, 1));
        }
        return entries;
    }

    private static PictureEntry Entry(string[] parts, string file, int line)
    {
        if (parts.Length < 2 || !parts[1].Contains(':'))
            throw new ContentException(file, line, "Expected: picture source [width] [colour=#RRGGBB] [border=l,t,r,b] [with=source,...]");
        float? width = null;
        string? colour = null, border = null;
        string[] with = [];
        foreach (var part in parts.Skip(2))
        {
            if (part.StartsWith("colour=")) colour = part["colour=".Length..];
            else if (part.StartsWith("border=")) border = part["border=".Length..];
            else if (part.StartsWith("with=")) with = part["with=".Length..].Split(',');
            else if (float.TryParse(part, CultureInfo.InvariantCulture, out var number)) width = number;
            else throw new ContentException(file, line, $"'{part}' is not understood.");
        }
        return new PictureEntry(parts[0], parts[1], width, colour, border, with, file, line);
    }
}
