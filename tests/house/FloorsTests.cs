/*
 * Compares the references in the game's code with the plan in game/floors.txt, which gives each
 * folder a floor and lists the exceptions. The main test resolves the names in each file to
 * symbols through Sources.Game, and reports those that live on a higher floor than the file. A
 * second test searches the source text for dealing above the kit's floor. The third makes sure
 * that types in declarations can be resolved, because a name without a symbol would slip past the
 * main test.
 */
using System.Globalization;
using Microsoft.CodeAnalysis;
using Microsoft.CodeAnalysis.CSharp.Syntax;

namespace Wordtug.Tests;

/// <summary>Holds the game's code to game/floors.txt: a folder knows its own floor and those below.</summary>
public sealed class FloorsTests
{
    /// <summary>
    /// The kit's floor is the highest that may deal; the windows' floor is the one that window
    /// types from further down are counted on.
    /// </summary>
    private const int KitFloor = 2, WindowsFloor = 4;

    /// <summary>
    /// A library symbol has no declaration here, so its floor is null and never counts as higher,
    /// unless it leads to a window. Such a window counts as floor 4: a file on floor 3 may not name
    /// it, one on floor 4 may, and files on the kit's own floor are exempt.
    /// </summary>
    [Test]
    public void No_reference_runs_upwards()
    {
        var (folders, allowed) = ReadPlan();
        // The global usings that Sources adds have an empty path and belong to no folder.
        var files = Sources.Game.SyntaxTrees.Where(file => file.FilePath != "")
            .Select(file => Sources.Game.GetSemanticModel(file)).ToList();
        // A file that declares a ConfigNode lies on floor 1, whatever its folder says. Files in
        // folders without a floor are left out here and reported through their folder below.
        var floors = files.Where(file => folders.ContainsKey(FolderOf(file)))
            .ToDictionary(file => file.SyntaxTree, file => DeclaresConfigNode(file) ? 1 : folders[FolderOf(file)]);

        // A partial type lies on the lowest of its floors, each of its members on its own.
        var upwards = (
            from file in files.AsParallel()
            where floors.ContainsKey(file.SyntaxTree)
            let own = floors[file.SyntaxTree]
            from symbol in NamedIn(file)
            let home = symbol.DeclaringSyntaxReferences.Min(part => (int?)floors.GetValueOrDefault(part.SyntaxTree))
            // The windows of the framework and of the kit are no more for rules than the game's own.
            let isLowWindow = own != KitFloor && home is null or <= KitFloor && LeadsToWindow(Outermost(symbol))
            let other = isLowWindow ? WindowsFloor : home
            where other > own
            select (File: file.SyntaxTree.FilePath, Type: isLowWindow ? "windows" : Outermost(symbol).Name, own, other))
            .Distinct().ToList();

        // An exception covers one file and one outermost type, or the word "windows" for all
        // windows from further down. One that no longer matches a use is itself a fault, which
        // keeps the plan from going stale.
        string[] faults =
        [
            .. files.Select(FolderOf).Except(folders.Keys).Select(folder => $"The folder {folder} has no floor."),
            .. upwards.Where(use => !allowed.Contains((use.File, use.Type)))
                .Select(use => $"{use.File} (floor {use.own}) names {use.Type} (floor {use.other})."),
            .. allowed.Except(upwards.Select(use => (use.File, use.Type)))
                .Select(unused => $"The exception 'allow {unused.File} {unused.Type}' is not needed."),
        ];
        if (faults is not []) Assert.Fail($"Against game/floors.txt:\n{string.Join('\n', faults.Order())}");
    }

    // Or a new sparkle would deal another board from the same seed.
    [Test]
    public void Only_the_facts_and_the_kit_deal()
    {
        var (floors, _) = ReadPlan();
        var dice = Path.Combine(Sources.Root, "engine", "Dice.cs");
        // Outside the game project no file but Dice.cs may deal. The search is by text, so a
        // mention in a comment counts too. A game folder that has no floor makes the lookup throw.
        var dealers =
            from project in new[] { "engine", "framework", "services", "game" }
            let folder = Path.Combine(Sources.Root, project)
            from file in Directory.EnumerateFiles(folder, "*.cs", SearchOption.AllDirectories)
            where file != dice && File.ReadAllText(file).Contains("Dice.Deal")
            let home = Path.GetRelativePath(folder, Path.GetDirectoryName(file)!).Replace('\\', '/')
            where project != "game" || floors[home] > KitFloor
            select Path.GetRelativePath(Sources.Root, file);
        Assert.That(dealers, Is.Empty, "These throw Dice.Luck or Dice.Looks.");
    }

    /// <summary>
    /// Only declarations are checked, not the bodies of methods.
    /// </summary>
    [Test]
    public void The_guards_understand_the_code_as_the_build_does() =>
        Assert.That(
            Sources.Game.GetDeclarationDiagnostics().Concat(Sources.Services.GetDeclarationDiagnostics())
                .Where(found => found.Id is "CS0246" or "CS0234" or "CS0104"), // unknown and ambiguous types
            Is.Empty);

    /// <summary>
    /// Text after '#' is cut off, and a line with no words left is passed over. When a folder is
    /// listed twice the later floor wins, and a floor that is no number throws.
    /// </summary>
    private static (Dictionary<string, int> Folders, List<(string File, string Type)> Allowed) ReadPlan()
    {
        var (folders, allowed) = (new Dictionary<string, int>(), new List<(string, string)>());
        foreach (var line in File.ReadLines(Path.Combine(Sources.Root, "game", "floors.txt")))
        {
            var words = line.Split('#')[0].Split(' ', StringSplitOptions.RemoveEmptyEntries);
            if (words is ["allow", var file, var type]) allowed.Add((file, type));
            else if (words is [var folder, var floor]) folders[folder] = int.Parse(floor, CultureInfo.InvariantCulture);
            else Assert.That(words, Is.Empty, "A line of floors.txt is 'FOLDER FLOOR' or 'allow FILE TYPE'.");
        }
        return (folders, allowed);
    }

    /// <summary>
    /// "a/b/C.cs" gives "a/b", and a file in the project's own folder gives ".", the name that
    /// GetRelativePath gives it in the dealing test.
    /// </summary>
    private static string FolderOf(SemanticModel file) =>
        Path.GetDirectoryName(file.SyntaxTree.FilePath) is { Length: > 0 } folder ? folder.Replace('\\', '/') : ".";

    private static bool DeclaresConfigNode(SemanticModel file) =>
        file.SyntaxTree.GetRoot().DescendantNodes().OfType<ClassDeclarationSyntax>()
            .Any(type => IsConfigNode(file.GetDeclaredSymbol(type) as ITypeSymbol));

    /// <summary>
    /// Climbs the base types by name, so ConfigNode itself and its distant heirs count; the climb
    /// ends at null above object.
    /// </summary>
    private static bool IsConfigNode(ITypeSymbol? type) =>
        type is not null && (type.Name == "ConfigNode" || IsConfigNode(type.BaseType));

    /// <summary>
    /// Where a name cannot be settled, all its candidates count. Even "var" names something: the
    /// type it stands for. Namespaces are dropped because they are spread over folders and have no
    /// floor.
    /// </summary>
    private static IEnumerable<ISymbol> NamedIn(SemanticModel file) =>
        file.SyntaxTree.GetRoot().DescendantNodes().OfType<SimpleNameSyntax>()
            .Select(name => file.GetSymbolInfo(name))
            .SelectMany(meant => meant.Symbol is { } symbol ? [symbol] : meant.CandidateSymbols)
            .Where(symbol => symbol is not INamespaceSymbol);

    private static bool LeadsToWindow(ISymbol symbol) => symbol is INamedTypeSymbol type
        && type.AllInterfaces.Append(type).Any(kind => kind.Name is "IWindow" or "IUIService");

    /// <summary>
    /// A member leads to its type and a nested type to the one around it, so faults and exceptions
    /// speak of outermost types.
    /// </summary>
    private static ISymbol Outermost(ISymbol symbol) => symbol.ContainingType is { } outer ? Outermost(outer) : symbol;
}
