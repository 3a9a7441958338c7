using System.Security.Cryptography;
using System.Text;
using System.Threading;
using System.Threading.Tasks;
using SkiaSharp;

namespace Wordtug.Content;

/// <summary>Draws the listed pictures, except those that an earlier build drew from the same source.</summary>
internal sealed class PictureMaker(SvgSources sources, OutputFolder output)
{
    /// <summary>Pixels for each canvas unit: sharp on a dense screen, smooth on a small one.</summary>
    private const float Density = 2;

    /// <summary>To be raised when the same drawing gives other pixels than before.</summary>
    private const string DrawingVersion = "2";

    /// <summary>One line a picture: path, pixels for each unit, border, hash of its source.</summary>
    private const string IndexFile = "pictures.txt";

    /// <summary>Draws the pictures and returns how many were not up to date.</summary>
    public int Make(IReadOnlyList<PictureEntry> entries)
    {
        var before = (output.ReadIfThere(IndexFile) ?? "").Split('\n').ToHashSet(StringComparer.Ordinal);
        var index = new string[entries.Count];
        var drawn = 0;
        Parallel.For(0, entries.Count, i =>
        {
            var entry = entries[i];
            string[] paths = sources.HasFreeColour(entry) ? [entry.Path, entry.Path + "-tint"] : [entry.Path];
            var facts = FormattableString.Invariant($"\t{Density * entry.Enlarged}\t{entry.Border}\t{Hash(entry)}");
            index[i] = string.Join('\n', paths.Select(path => path + facts));
            if (paths.All(path => before.Contains(path + facts)) && output.TryKeep([.. paths.Select(FileOf)])) return;
            Draw(entry, paths);
            Interlocked.Increment(ref drawn);
        });
        output.Write(IndexFile, string.Join('\n', index));
        return drawn;
    }

    private void Draw(PictureEntry entry, string[] paths)
    {
        var text = sources.Text(entry);
        var density = Density * entry.Enlarged;
        using var white = SvgDrawing.Draw(text, entry.Colour ?? "#FFFFFF", entry.Width, density);
        if (paths is not [var detailsPath, var tintPath])
        {
            Write(paths[0], white);
            return;
        }
        using var black = SvgDrawing.Draw(text, "#000000", entry.Width, density);
        var (tint, details) = TintSplit.Split(black, white);
        Write(detailsPath, details);
        Write(tintPath, tint);
    }

    private void Write(string path, SKBitmap bitmap)
    {
        // This filter makes files hardly larger and large ones twice as fast to read.
        var options = new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 6);
        using var data = bitmap.PeekPixels()?.Encode(options)
            ?? throw new InvalidDataException($"'{path}' has no pixels.");
        output.Write(FileOf(path), data.AsSpan());
    }

    private static string FileOf(string path) => path + ".png";

    private string Hash(PictureEntry entry) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(
        FormattableString.Invariant($"{DrawingVersion} {entry.Source} {entry.Width} {entry.Colour} ")
        + string.Join(' ', entry.With) + sources.Fingerprint(entry))));
}
