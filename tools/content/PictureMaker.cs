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

    /// <summary>Each picture comes whole, halved and halved again: a small window reads what it can show.</summary>
    private static readonly string[] endings = [".png", ".half.png", ".quarter.png"];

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
            string[] files = [.. paths.SelectMany(path => endings.Select(ending => path + ending))];
            if (paths.All(path => before.Contains(path + facts)) && output.TryKeep(files)) return;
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

    private void Write(string path, SKBitmap bitmap, int halvings = 0)
    {
        // This filter makes files hardly larger and large ones twice as fast to read.
        var options = new SKPngEncoderOptions(SKPngEncoderFilterFlags.Up, 6);
        using var data = bitmap.PeekPixels()?.Encode(options)
            ?? throw new InvalidDataException($"'{path}' has no pixels.");
        output.Write(path + endings[halvings], data.AsSpan());
        if (halvings == endings.Length - 1) return;
        var size = new SKSizeI((bitmap.Width + 1) / 2, (bitmap.Height + 1) / 2);
        using var half = bitmap.Resize(size, new SKSamplingOptions(SKFilterMode.Linear));
        Write(path, half, halvings + 1);
    }

    private string Hash(PictureEntry entry) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(
        FormattableString.Invariant($"{DrawingVersion} {entry.Source} {entry.Width} {entry.Colour} ")
        + string.Join(' ', entry.With) + sources.Fingerprint(entry))));
}
