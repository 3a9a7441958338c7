namespace Trelvane.States;

/// <summary>Lets a routine wait for a scene on its way in or out, and tells how far it is.</summary>
public class PendingLoadWait : IPending
{
    private readonly SceneOperation? operation;
    private float lastCheckedProgress;

    public PendingLoadWait(SceneOperation? operation)
    {
        this.operation = operation;
        if (operation is null)
            Log.Error("PendingLoad that is assigned in the constructor is null. This is not supported.");
    }

    public event Action<float>? ProgressChangedTo;

    public float Progress => operation?.Progress ?? 0;

    public bool IsPending
    {
        get
        {
            if (operation is null)
                Log.Error("PendingLoad has to be set in the constructor of the PendingLoadWait.");
            else if (!CumulativeProgress.AreAlike(Progress, lastCheckedProgress))
                TellProgress();
            return operation is { IsDone: false };
        }
    }

    private void TellProgress()
    {
        lastCheckedProgress = Progress;
        Guard.Each(ProgressChangedTo, listener => listener(lastCheckedProgress));
    }
}

/// <summary>Begins to load a scene beside the others, and waits for it.</summary>
public sealed class WaitForSceneLoad(string sceneName) : PendingLoadWait(Stage.Current.Scenes.Load(sceneName));

/// <summary>Begins to unload a scene, and waits until it is gone.</summary>
public sealed class WaitForSceneUnload(Scene? scene)
    : PendingLoadWait(scene is null ? null : Stage.Current.Scenes.Unload(scene))
{
    public WaitForSceneUnload(string sceneName) : this(Stage.Current.Scenes.Find(sceneName)) { }
}
