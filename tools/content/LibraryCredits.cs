using System.Text.Json.Nodes;
using System.Xml.Linq;

namespace Wordtug.Content;

/// <summary>The libraries of game and relay, as the build has restored them, and what came without a package.</summary>
internal static class LibraryCredits
{
    private static readonly string[] programs = ["App", "Relay"];

    public static IEnumerable<Credit> Read(string source, string restored) =>
    [
        .. Unpackaged(Path.Combine(source, "credits")),
        .. programs.SelectMany(program => ShippedFolders(Path.Combine(restored, program, "project.assets.json")))
            .Distinct().Order(StringComparer.Ordinal).Select(Describe),
    ];

    // A line of the list: the name, the author, the licence, and the folder with its text.
    private static IEnumerable<Credit> Unpackaged(string folder) =>
        File.ReadLines(Path.Combine(folder, "credits.tsv")).Select(line => line.Split('\t'))
            .Select(cells => new Credit(cells[0], cells[1], cells[2], Path.Combine(folder, cells[3])));

    private static IEnumerable<string> ShippedFolders(string assetsFile)
    {
        var assets = JsonNode.Parse(File.ReadAllText(assetsFile))!;
        // The last target is the one for a platform, where there is one.
        var libraries = assets["targets"]!.AsObject().Last().Value!.AsObject()
            .Where(library => (string?)library.Value!["type"] == "package" && HasFilesToShip(library.Value!))
            .Select(library => library.Key);
        var runtimes = (assets["project"]!["frameworks"]![0]!["downloadDependencies"]?.AsArray() ?? [])
            .Select(pack => $"{pack!["name"]}/{pack["version"]!.ToString().Trim('[').Split(',')[0]}")
            .Where(pack => pack.Contains(".App.Runtime.", StringComparison.Ordinal));
        var homes = assets["packageFolders"]!.AsObject().Select(home => home.Key).ToArray();
        return libraries.Concat(runtimes).Select(package =>
            homes.Select(home => Path.Combine(home, package.ToLowerInvariant())).First(Directory.Exists));
    }

    // Analysers and the like bring only the placeholder "_._".
    private static bool HasFilesToShip(JsonNode library) => library.AsObject().Any(part =>
        part.Key is "runtime" or "native" or "runtimeTargets"
        && part.Value!.AsObject().Any(file => !file.Key.EndsWith("_._", StringComparison.Ordinal)));

    private static Credit Describe(string folder)
    {
        var facts = XDocument.Load(Directory.GetFiles(folder, "*.nuspec")[0]).Root!.Elements().First();
        XElement? Fact(string name) => facts.Element(facts.Name.Namespace + name);
        // A licence that comes as a file has its name in the first line.
        var licence = Fact("license") is not { } named ? "see its text below"
            : (string?)named.Attribute("type") == "expression" ? named.Value
            : File.ReadLines(Path.Combine(folder, named.Value)).First();
        return new Credit($"{Fact("id")?.Value} {Fact("version")?.Value}", Fact("authors")!.Value, licence, folder);
    }
}
