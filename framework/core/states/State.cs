using System.Collections;
using Trelvane.UI;

namespace Trelvane.States;

/// <summary>The base of every state; it is made by the class name in the configuration.</summary>
public abstract class State : IState
{
    public event Action? Created;
    public event Action? Destroyed;
    public event Action? Loaded;
    public event Action? Unloaded;
    public event Action<IState?>? Entered;
    public event Action<IState?>? Exited;
    public event Action<IState?>? Activated;
    public event Action<IState?>? Deactivated;

    public string Identifier { get; internal set; } = "";

    public bool HasResourcesLoaded { get; private set; }

    internal StateData Data { get; set; } = new();

    /// <summary>By default the focused window hides.</summary>
    public virtual void ProcessBackRequest() => Core.GetService<IUIService>()?.HideCurrentFocusedWindow();

    /// <summary>Loads what the state needs beside its scenes, before it is entered.</summary>
    public virtual IEnumerator ProcessLoad()
    {
        yield break;
    }

    public virtual IEnumerator ProcessUnload(IState? nextState)
    {
        yield break;
    }

    protected virtual void OnCreated() { }

    protected virtual void OnDestroyed() { }

    protected virtual void OnLoaded() { }

    protected virtual void OnUnloaded() { }

    protected virtual void OnEnter(IState? previousState) { }

    protected virtual void OnExit(IState? nextState) { }

    /// <summary>
    /// Called when the state is on top: after it was entered, and each time a sub-state above it has left.
    /// </summary>
    protected virtual void BecameActive(IState? previousState) { }

    protected virtual void BecameInactive(IState? nextState) { }

    internal void SendCreated() => Send("created", OnCreated + Created);

    internal void SendDestroyed() => Send("destroyed", OnDestroyed + Destroyed);

    internal void SendLoaded()
    {
        HasResourcesLoaded = true;
        Send("loaded", OnLoaded + Loaded);
    }

    internal void SendUnloaded()
    {
        HasResourcesLoaded = false;
        Send("unloaded", OnUnloaded + Unloaded);
    }

    internal void SendEntered(IState? previous) => Send(["entered"], OnEnter + Entered, previous);

    internal void SendExited(IState? next) => Send(["exited"], OnExit + Exited, next);

    internal void SendActivated(IState? previous) =>
        Send(["activated", "became active"], BecameActive + Activated, previous);

    internal void SendDeactivated(IState? next) =>
        Send(["deactivated", "became inactive"], BecameInactive + Deactivated, next);

    // A failing state or listener must not stop the switch that is under way.
    private void Send(string news, Action listeners)
    {
        Log.InfoFormat("State '{0}' {1}.", Identifier, news);
        Guard.Each(listeners, listener => listener());
    }

    private void Send(string[] news, Action<IState?> listeners, IState? other)
    {
        foreach (var line in news)
            Log.InfoFormat("State '{0}' {1}.", Identifier, line);
        Guard.Each(listeners, listener => listener(other));
    }
}
