using System.Threading;

namespace Wordtug.Engine;

/// <summary>
/// The running engine: the tree of items and everything that moves it. The window, the headless host and the tests
/// step it in the same way; only their clock, screen and inputs differ.
/// </summary>
public sealed class Stage
{
    private readonly PostedWork posted = new();
    private readonly Dictionary<Type, object> owned = [];

    private Stage() { }

    public static Stage Current { get; private set; } = new();

    /// <summary>The tree changed at this item: it came, went, moved, or became active or inactive.</summary>
    public event Action<SceneItem>? TreeChanged;

    public SceneList Scenes { get; } = new();
    public Routines Routines { get; } = new();
    public Tweens Tweens { get; } = new();
    public InputSystem Input { get; } = new();
    public LayoutSystem Layout { get; } = new();
    public Drawing Drawing { get; } = new();
    public Mixer Mixer { get; } = new();

    /// <summary>Whether time passes only when a frame is stepped.</summary>
    public bool HasVirtualTime { get; internal set; }

    /// <summary>Whether this is the thread that does the frames.</summary>
    public bool IsMainThread => SynchronizationContext.Current == posted;

    /// <summary>What the game tells play scripts and tests about itself.</summary>
    public IStateReport? Report { get; set; }

    internal ComponentLists Components { get; } = new();
    internal List<SceneItem> Doomed { get; } = [];

    /// <summary>Begins anew with an empty stage; nothing of an earlier one is left.</summary>
    public static Stage Begin()
    {
        GameTime.Reset();
        AppEvents.Reset();
        Current = new Stage();
        SynchronizationContext.SetSynchronizationContext(Current.posted);
        return Current;
    }

    /// <summary>
    /// The stage's one object of a type, made when it is first asked for. Static facades keep their state in such an
    /// object, so that a new stage starts clean. One that is disposable is disposed when the stage ends.
    /// </summary>
    public T Own<T>() where T : class, new()
    {
        if (!owned.TryGetValue(typeof(T), out var one)) owned[typeof(T)] = one = new T();
        return (T)one;
    }

    /// <summary>Does everything that one frame takes.</summary>
    public void Frame(double realSeconds)
    {
        GameTime.BeginFrame(realSeconds);
        while (GameTime.TakeFixedStep())
        {
            Components.RunFixedStep();
            Routines.RunFixedStep();
        }
        Input.Dispatch();
        Components.Start();
        Components.RunFrame();
        posted.Run();
        Routines.RunFrame();
        Tweens.Advance();
        Components.RunLateFrame();
        RemoveDestroyed();
        Drawing.FitCanvases();
        Layout.Settle();
        Drawing.Draw();
        Mixer.KeepTime();
        Routines.RunEndOfFrame();
    }

    /// <summary>Ends all items, those that survive scene changes too, with their last hooks.</summary>
    public void End()
    {
        foreach (var scene in (Scene[])[.. Scenes.All, Scenes.Lasting])
            foreach (var root in scene.Roots.ToArray())
                root.Destroy();
        RemoveDestroyed();
        foreach (var one in owned.Values.OfType<IDisposable>().ToArray())
            one.Dispose();
        Drawing.End();
        Mixer.End();
    }

    /// <summary>Hands a call from another thread to the main thread, which runs it in its next frame.</summary>
    public void Post(Action call) => posted.Post(static call => ((Action)call!)(), call);

    internal void RaiseTreeChanged(SceneItem item)
    {
        Layout.Request(item);
        Drawing.TouchTree();
        TreeChanged?.Invoke(item);
    }

    private void RemoveDestroyed()
    {
        for (var i = 0; i < Doomed.Count; i++)   // a last hook may destroy more
            Doomed[i].RunDestroyed();
        Doomed.Clear();
    }
}
