using System.Collections;

namespace Wordtug.Engine;

/// <summary>The scenes that are loaded side by side.</summary>
public sealed class SceneList
{
    private readonly List<Scene> loaded = [];

    public SceneList()
    {
        Lasting = new Scene("Lasting") { IsLoaded = true };
        Active = Create("Main");
    }

    /// <summary>A scene is complete, its items awake.</summary>
    public event Action<Scene>? Loaded;

    /// <summary>A scene's items are gone.</summary>
    public event Action<Scene>? Unloaded;

    public IReadOnlyList<Scene> All => loaded;

    /// <summary>The scene that new items join.</summary>
    public Scene Active { get; set; }

    /// <summary>Holds the items that survive scene changes.</summary>
    public Scene Lasting { get; }

    /// <summary>Makes an empty scene.</summary>
    public Scene Create(string name)
    {
        var scene = new Scene(name) { IsLoaded = true };
        loaded.Add(scene);
        return scene;
    }

    public Scene? Find(string nameOrPath) =>
        loaded.Find(scene => scene.Name == nameOrPath || (scene.Path.Length > 0 && scene.Path == nameOrPath));

    /// <summary>Loads a scene's blueprint beside the scenes that are there.</summary>
    public SceneOperation Load(string path)
    {
        var operation = new SceneOperation();
        Stage.Current.Routines.Start(Load(path, operation));
        return operation;
    }

    public SceneOperation Unload(Scene scene)
    {
        var operation = new SceneOperation { Scene = scene };
        Stage.Current.Routines.Start(Unload(scene, operation));
        return operation;
    }

    // A frame passes before the work, so that a loading screen can be drawn first.
    private IEnumerator Load(string path, SceneOperation operation)
    {
        yield return null;
        try
        {
            var scene = new Scene(path[(path.LastIndexOf('/') + 1)..], path);
            if (Blueprints.BuildAsleep(path) is { } root)
            {
                root.Awaken(scene: scene);
                scene.IsLoaded = true;
                loaded.Add(scene);
                operation.Scene = scene;
            }
        }
        finally
        {
            operation.Finish();
        }
        if (operation.Scene is { } done) Guard.Each(Loaded, listener => listener(done));
    }

    private IEnumerator Unload(Scene scene, SceneOperation operation)
    {
        foreach (var root in scene.Roots.ToArray())
            root.Destroy();
        scene.IsLoaded = false;
        loaded.Remove(scene);
        if (Active == scene) Active = loaded.Count > 0 ? loaded[0] : Create("Main");
        yield return null;
        operation.Finish();
        Guard.Each(Unloaded, listener => listener(scene));
    }
}
