/*
 * Builds Roslyn compilations of the Game and Services projects from their source, so that the
 * guard tests can ask what a name means. Each is read on first use and then kept. The projects
 * must have been built before, since the generated global usings are taken from the build's
 * artifacts.
 */
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp;

namespace Wordtug.Tests;

/// <summary>A project's code as the compiler understands it; files are named from the project's folder.</summary>
internal static class Sources
{
    public static string Root { get; } = FindRoot(new DirectoryInfo(AppContext.BaseDirectory));

    public static CSharpCompilation Game => field ??= Read("Game");

    public static CSharpCompilation Services => field ??= Read("Services");

    /// <summary>
    /// Climbs from the test's output folder until the solution file is found, and throws when no
    /// parent is left.
    /// </summary>
    private static string FindRoot(DirectoryInfo folder) =>
        folder.GetFiles("Wordtug.slnx") is [] ? FindRoot(folder.Parent ?? throw new FileNotFoundException(
            $"No Wordtug.slnx lies above '{AppContext.BaseDirectory}'.")) : folder.FullName;

    private static CSharpCompilation Read(string project)
    {
        var folder = Path.Combine(Root, project.ToLowerInvariant());
        var files = Directory.GetFiles(folder, "*.cs", SearchOption.AllDirectories).AsParallel().Select(file =>
            CSharpSyntaxTree.ParseText(
                File.ReadAllText(file), path: Path.GetRelativePath(folder, file).Replace('\\', '/')));

        // The output folder bears the configuration's name, which the path below artifacts/obj
        // needs as well.
        var configuration = new DirectoryInfo(AppContext.BaseDirectory).Name;
        var usings = Path.Combine(Root, "artifacts", "obj", project, configuration, $"{project}.GlobalUsings.g.cs");

        string[] below = project == "Game" ? ["Engine", "Framework", "Services"] : ["Engine", "Framework"];
        // Keeps the project's own assembly out, or its types would exist both in source and as a
        // reference. For Services, Wordtug.Engine stays while Wordtug.Services and Wordtug.Game
        // go.
        var libraries = (AppContext.GetData("TRUSTED_PLATFORM_ASSEMBLIES") as string ?? "").Split(Path.PathSeparator)
            .Where(path => Path.GetFileNameWithoutExtension(path).Split('.') is not ["Wordtug", .. var rest]
                || rest.Any(below.Contains));

        // Importing all metadata shows the private fields of library types, which StaticsTests
        // looks through.
        return CSharpCompilation.Create($"Wordtug.{project}",
            [.. files, CSharpSyntaxTree.ParseText(File.ReadAllText(usings))],
            libraries.Select(path => MetadataReference.CreateFromFile(path)),
            new(OutputKind.DynamicallyLinkedLibrary, metadataImportOptions: MetadataImportOptions.All));
    }
}
