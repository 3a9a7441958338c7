/*
 * Makes one credit for each dependency named in the package.json beside the package folder, taking
 * version, licence and author from the files of that package. Read is an iterator, so each package
 * is opened only when the caller reaches it. A missing file or property therefore throws while the
 * credits are enumerated, not when Read is called.
 */
using System.Text.Json;

namespace Wordtug.Content;

/// <summary>The pictures, fonts and lists of words that came in packages.</summary>
internal static class PackageCredits
{
    public static IEnumerable<Credit> Read(string packages)
    {
        using var list = Open(Path.Combine(packages, "..", "package.json"));
        foreach (var dependency in list.RootElement.GetProperty("dependencies").EnumerateObject())
        {
            var folder = Path.Combine(packages, dependency.Name);
            using var package = Open(Path.Combine(folder, "package.json"));
            var facts = package.RootElement;
            yield return new Credit($"{dependency.Name} {facts.GetProperty("version")}", Author(folder, facts),
                $"{facts.GetProperty("license")}", folder);
        }
    }

    private static string Author(string folder, JsonElement package)
    {
        // An icon set names the artists apart from those who packed it.
        var info = Path.Combine(folder, "info.json");
        if (File.Exists(info))
        {
            using var set = Open(info);
            return set.RootElement.GetProperty("author").GetProperty("name").GetString()!;
        }
        // The author must be a plain string here, since GetString throws on an object. Without
        // that property the first README line that begins with © is taken, and First throws if
        // none does.
        return package.TryGetProperty("author", out var author) ? author.GetString()!
            : File.ReadLines(Path.Combine(folder, "README.md")).First(line => line.StartsWith('©'));
    }

    private static JsonDocument Open(string file) => JsonDocument.Parse(File.ReadAllText(file));
}
