using System.Collections;

namespace Trelvane.States;

/// <summary>Counts which scenes the states need, loads those and unloads the others that it loaded.</summary>
internal sealed class RequiredScenes
{
    private const int LastPriority = 100;

    private readonly OrderedDictionary<string, Need> needs = [];

    private static SceneList Scenes => Stage.Current.Scenes;

    public void Lock(IReadOnlyList<string> names)
    {
        for (var i = 0; i < names.Count; i++)
        {
            if (!needs.TryGetValue(names[i], out var need)) needs.Add(names[i], need = new Need());
            need.Holders.Raise();
            need.Priority = i;
        }
    }

    public void Release(IReadOnlyList<string> names)
    {
        foreach (var name in names)
            if (needs.TryGetValue(name, out var need))
            {
                need.Holders.Release();
                need.Priority = LastPriority;
            }
            else
                Log.InfoFormat(
                    "Can't release '{0}' scene since it doesn't belong to required scenes in StateService.", name);
    }

    /// <summary>Unloads what nobody needs, then loads what is missing, one after another.</summary>
    /// <param name="activeScene">The one that new items shall join; none for no change.</param>
    /// <param name="clearsMemory">Frees memory between unloading and loading.</param>
    /// <param name="progress">Hears how far this is.</param>
    /// <param name="loaded">Called when at least one scene had to be loaded.</param>
    public IEnumerator Update(string? activeScene, bool clearsMemory, ProgressShare progress, Action? loaded = null)
    {
        var unwanted = needs.Where(pair => pair.Value.Holders.IsUnlocked).Select(pair => pair.Key)
            .Where(name => Scenes.Find(name) is { } scene && scene != Core.Scene).ToArray();
        for (var i = 0; i < unwanted.Length; i++)
        {
            Log.InfoFormat("Unloading scene '{0}'", unwanted[i]);
            var scene = Scenes.Find(unwanted[i])!;
            if (Scenes.Active == scene) Scenes.Active = Core.Scene;
            yield return Watch(Scenes.Unload(scene), Share(progress.Part(0, 0.4f), i, unwanted.Length));
        }
        if (clearsMemory && unwanted.Length > 0) yield return UnusedMemory.Free();
        progress.Report(0.6f);

        var missing = needs.Where(pair => pair.Value.Holders.IsLocked && Scenes.Find(pair.Key) is null)
            .OrderBy(pair => pair.Value.Priority).Select(pair => pair.Key).ToArray();
        Activate(activeScene);
        for (var i = 0; i < missing.Length; i++)
        {
            if (missing[i].Length == 0)
            {
                Log.Warning("Core is unable to load the scene since its name is empty.");
                continue;
            }
            Log.InfoFormat("Loading scene '{0}' additively.", missing[i]);
            yield return Watch(Scenes.Load(missing[i]), Share(progress.Part(0.6f, 1), i, missing.Length));
            Activate(activeScene);
        }
        progress.Report(1);
        if (missing.Length > 0) loaded?.Invoke();
    }

    private static void Activate(string? name)
    {
        if (name is not null && Scenes.Find(name) is { } scene) Scenes.Active = scene;
    }

    private static ProgressShare Share(ProgressShare whole, int index, int count) =>
        whole.Part((float)index / count, (index + 1f) / count);

    private static IEnumerator Watch(SceneOperation operation, ProgressShare progress)
    {
        while (!operation.IsDone)
        {
            progress.Report(operation.Progress);
            yield return null;
        }
        progress.Report(1);
    }

    private sealed class Need
    {
        public Semaphore Holders { get; } = new();
        public int Priority { get; set; }
    }
}
