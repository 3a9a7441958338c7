/*
 * Keeps a lock count for each scene name that was ever asked for. LockScenes and ReleaseScenes
 * change only these records; Update then compares them with the scenes on the stage, unloads the
 * unlocked ones and loads the locked ones that are absent. A caller that swaps one set for another
 * can thus release, lock and only then update, and a scene in both sets stays loaded. Each Update
 * reports as one operation of the shared tracker.
 */
using System.Collections;

namespace Trelvane.States;

/// <summary>Counts which scenes the states need, loads those and unloads the others that it loaded.</summary>
internal sealed class RequiredScenes(OperationsProgressTracker tracker)
{
    /// <summary>
    /// Shares of one Update that add up to 1, so the cleaning share is advanced even when no memory
    /// is freed.
    /// </summary>
    private const float UnloadingShare = 0.4f, CleaningShare = 0.2f, LoadingShare = 0.4f;

    private readonly OrderedDictionary<string, SceneLoadData> known = [];

    /// <summary>An update has ended in which at least one scene had to be loaded.</summary>
    public event Action? ScenesWereUpdated;

    private static SceneList Scenes => Stage.Current.Scenes;

    public void LockScenes(IReadOnlyList<string> names)
    {
        for (var i = 0; i < names.Count; i++)
        {
            if (!known.TryGetValue(names[i], out var data)) known.Add(names[i], data = new SceneLoadData(names[i]));
            // The place in the list is the priority, so the latest caller to lock a scene decides
            // its turn.
            data.lastAssignedPriority = i;
            data.semaphore.Raise();
        }
    }

    public void ReleaseScenes(IReadOnlyList<string> names)
    {
        foreach (var name in names)
            if (known.TryGetValue(name, out var data))
            {
                data.ResetPriority();
                data.semaphore.Release();
            }
            else
                Log.InfoFormat(
                    "Can't release '{0}' scene since it doesn't belong to required scenes in StateService.", name);
    }

    /// <summary>Unloads what nobody needs, then loads what is missing, one after another, as one operation.</summary>
    /// <param name="activeScene">The one that new items shall join; none for no change.</param>
    /// <param name="clearsMemory">Frees memory between unloading and loading.</param>
    public IEnumerator Update(string? activeScene, bool clearsMemory)
    {
        var progress = tracker.RegisterOperation();
        // Only names in known are looked at, so scenes loaded by others stay, as does the core
        // scene. The array fixes the choice before the frames that unloading takes.
        string[] unwanted = [.. known.Values.Where(data => data.semaphore.IsUnlocked).Select(data => data.name)
            .Where(name => Scenes.Find(name) is { } scene && scene != Core.Scene)];
        yield return Unload(unwanted, progress.StartSubprogress(UnloadingShare));
        progress.FinishSubprogress();
        if (clearsMemory && unwanted.Length > 0) yield return UnusedMemory.Free();
        progress.Advance(CleaningShare);

        // Chosen only after unloading, so locks raised meanwhile count too. Equal priorities keep
        // the order in which their names became known.
        string[] missing = [.. known.Values.Where(data => data.semaphore.IsLocked && Scenes.Find(data.name) is null)
            .OrderBy(data => data.lastAssignedPriority).Select(data => data.name)];
        yield return Load(missing, activeScene, progress.StartSubprogress(LoadingShare));
        progress.FinishSubprogress();
        if (missing.Length > 0) Guard.Each(ScenesWereUpdated, listener => listener());
        tracker.UnregisterOperation(progress);
    }

    private static IEnumerator Unload(string[] names, CumulativeProgress progress)
    {
        if (names.Any(name => Scenes.Find(name) == Scenes.Active))
        {
            Scenes.Active = Core.Scene;
            yield return null;
        }
        foreach (var name in names)
        {
            Log.InfoFormat("Unloading scene '{0}'", name);
            yield return Follow(new WaitForSceneUnload(name), progress, 1f / names.Length);
        }
    }

    private static IEnumerator Load(string[] names, string? activeScene, CumulativeProgress progress)
    {
        // The wanted scene may be here already; if not, the call after each load catches it once
        // it arrives.
        Activate(activeScene);
        foreach (var name in names)
        {
            if (name.Length == 0)
            {
                Log.Warning("Core is unable to load the scene since its name is empty.");
                continue;
            }
            Log.InfoFormat("Loading scene '{0}' additively.", name);
            yield return Follow(new WaitForSceneLoad(name), progress, 1f / names.Length);
            Activate(activeScene);
        }
    }

    private static IEnumerator Follow(PendingLoadWait wait, CumulativeProgress whole, float share)
    {
        var part = whole.StartSubprogress(share);
        // Polling the wait raises this event, so the listener is attached before the routine
        // yields.
        wait.ProgressChangedTo += done => part.Progress = done;
        yield return wait;
        whole.FinishSubprogress();
    }

    private static void Activate(string? name)
    {
        if (name is not null && Scenes.Find(name) is { } scene) Scenes.Active = scene;
    }
}
