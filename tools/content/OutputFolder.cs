using System.Collections.Concurrent;
using System.Text;

namespace Wordtug.Content;

/// <summary>
/// The folder of packaged resources. What is not written again leaves it at the end. Two names may not differ by case
/// only, because some systems would keep one file of the two.
/// </summary>
internal sealed class OutputFolder(string root)
{
    private readonly ConcurrentDictionary<string, bool> kept = new(StringComparer.OrdinalIgnoreCase);

    public string? ReadIfThere(string path) =>
        File.Exists(Path.Combine(root, path)) ? File.ReadAllText(Path.Combine(root, path)) : null;

    /// <summary>Keeps files of an earlier build, all or none.</summary>
    public bool TryKeep(IReadOnlyCollection<string> paths)
    {
        if (paths.Any(path => !File.Exists(Path.Combine(root, path)))) return false;
        foreach (var path in paths) Claim(path);
        return true;
    }

    public void Write(string path, string text) => Write(path, Encoding.UTF8.GetBytes(text));

    public void Write(string path, ReadOnlySpan<byte> bytes)
    {
        using var file = File.Create(Claim(path));
        file.Write(bytes);
    }

    public void Copy(string from, string path)
    {
        var to = new FileInfo(Claim(path));
        var source = new FileInfo(from);
        if (to.Exists && to.Length == source.Length && to.LastWriteTimeUtc == source.LastWriteTimeUtc) return;
        source.CopyTo(to.FullName, overwrite: true);
    }

    public void RemoveStrangers()
    {
        foreach (var file in Directory.EnumerateFiles(root, "*", SearchOption.AllDirectories))
            if (!kept.ContainsKey(Path.GetRelativePath(root, file).Replace('\\', '/')))
                File.Delete(file);
    }

    private string Claim(string path)
    {
        if (!kept.TryAdd(path, true)) throw new ContentException(path, 1, "Two sources make this file.");
        var full = Path.Combine(root, path);
        Directory.CreateDirectory(Path.GetDirectoryName(full)!);
        return full;
    }
}
