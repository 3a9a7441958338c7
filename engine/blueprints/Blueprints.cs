using System.Collections.Concurrent;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>Builds items from the XML files in the content folder.</summary>
public static class Blueprints
{
    /// <summary>Builds an item with all below it and wakes it under a parent, or in the active scene.</summary>
    public static SceneItem? Build(string path, SceneItem? parent = null)
    {
        var item = BuildAsleep(path);
        item?.Awaken(parent);
        return item;
    }

    /// <summary>Builds without waking, so that the caller can fill more first. None when the file is missing.</summary>
    public static SceneItem? BuildAsleep(string path) => BuildAsleep(path, problem => EngineLog.Error(problem));

    /// <summary>Whether there is such a file, even if no item can be built from it.</summary>
    public static bool Exists(string path) => BlueprintFile.Open(path) is not null;

    /// <summary>Everything that is unknown, unfilled or missing in a blueprint, with file and line.</summary>
    public static IReadOnlyList<string> Check(string path)
    {
        var problems = new List<string>();
        if (BuildAsleep(path, problems.Add) is null && problems.Count == 0)
            problems.Add($"{path}.xml is missing or no XML.");
        return problems;
    }

    /// <summary>
    /// Copies an item as its blueprint fills it, references inside the copy pointing into the copy.
    /// What code added to it later is left out.
    /// </summary>
    public static SceneItem Clone(SceneItem original, SceneItem? parent = null)
    {
        var copy = new BlueprintCopier().Copy(original);
        copy.Awaken(parent);
        return copy;
    }

    /// <summary>Has blueprints read in the background, the first ones first; missing ones are left out.</summary>
    public static void ReadSoon(IEnumerable<string> paths)
    {
        var waiting = new ConcurrentQueue<string>(paths);
        for (var i = 0; i < Math.Max(1, Environment.ProcessorCount / 2); i++)
            Task.Run(() =>
            {
                while (waiting.TryDequeue(out var path)) ReadAhead(path);
            });
    }

    /// <summary>Reads a blueprint, its classes and its pictures, on any thread; it is built sooner then.</summary>
    public static void ReadAhead(string path)
    {
        foreach (var element in BlueprintFile.Open(path)?.Root.DescendantsAndSelf() ?? [])
        {
            if (element.Attribute("blueprint") is { } used) ReadAhead(used.Value);
            else if (ComponentTypes.Find(element.Name.LocalName, out _) is { } type) Member.Of(type);
            foreach (var attribute in element.Attributes())
                if (attribute.Name.LocalName.Split('.') is [.., "picture"]) Resources.Picture(attribute.Value);
        }
    }

    private static SceneItem? BuildAsleep(string path, Action<string> report)
    {
        if (BlueprintFile.Open(path) is not { } file) return null;
        var root = new BlueprintBuilder(file, report).Build();
        foreach (var item in root?.Tree() ?? [])
            foreach (var component in item.Components)
            {
                component.IsFromBlueprint = true;
                foreach (var member in Member.Of(component.GetType()).Values)
                    if (member.IsRequired && member.Get(component) is null)
                        report($"{path}.xml: '{item}' has a {component.GetType().Name} without '{member.Name}'.");
            }
        return root;
    }
}
