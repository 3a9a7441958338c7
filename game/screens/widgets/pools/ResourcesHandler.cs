using System.Numerics;
using Trelvane;

namespace Wordtug.Screens;

/// <summary>Marks a text field that holds the path of a blueprint.</summary>
[AttributeUsage(AttributeTargets.Field)]
public sealed class ResourcePickerAttribute : Attribute;

/// <summary>Lends copies of the blueprint at a path, which it builds only once.</summary>
public sealed class ResourcesHandler : Singleton<ResourcesHandler>
{
    private readonly Dictionary<string, SceneItem> blueprintsReferences = [];

    private static ResourcesHandler Handler =>
        Me ?? throw new InvalidOperationException("No scene has a ResourcesHandler.");

    public static bool IsAvailable(string resourcesPath) => Handler.Load(resourcesPath) is not null;

    /// <summary>Lends a copy; none when there is no such blueprint.</summary>
    public static SceneItem? Instantiate(string resourcesPath) =>
        Handler.Load(resourcesPath) is { } sample ? BlueprintsFactory.Instantiate(sample) : null;

    /// <summary>Lends a copy at a place in the world; none when there is no such blueprint.</summary>
    public static SceneItem? Instantiate(string resourcesPath, SceneItem parent, Vector3 position) =>
        Handler.Load(resourcesPath) is { } sample ? BlueprintsFactory.Instantiate(sample, parent, position) : null;

    /// <summary>Takes a copy back.</summary>
    public static void Destroy(SceneItem instance) => BlueprintsFactory.Destroy(instance);

    /// <summary>Forgets the blueprint of a path, and destroys its waiting copies unless one is out.</summary>
    public static void ClearBlueprint(string resourcesPath)
    {
        if (!Handler.blueprintsReferences.Remove(resourcesPath, out var sample)) return;
        BlueprintsFactory.Clear(sample);
    }

    protected override void OnCreated() => Me = this;

    private SceneItem? Load(string path)
    {
        if (blueprintsReferences.TryGetValue(path, out var known)) return known;
        // It never wakes, so it lies in no scene and goes with the last reference to it.
        if (Blueprints.BuildAsleep(path) is { } sample) return blueprintsReferences[path] = sample;
        Log.WarningFormat("Blueprint at the path: {0} is not available!", path);
        return null;
    }
}
