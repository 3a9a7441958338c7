/*
 * Lets a sub-state end in two ways. Join hands it its stack; after that Leave tells the listeners
 * and then takes it off the stack, while Abort drops the one-time callback unheard, raises
 * WillAbort and runs Aborted, without touching the stack.
 */
namespace Trelvane.States;

/// <summary>The base of every sub-state.</summary>
public abstract class SubState : State, ISubState
{
    private StateStack? stack;
    private Action<ISubState>? leaving;

    public event Action<ISubState>? WillLeave;
    public event Action<ISubState>? WillAbort;

    internal SubStateData SubstateData { get; set; } = new();

    public virtual void Leave()
    {
        if (stack is null)
        {
            Log.Error("This substate was not initialised yet, but Leave was called!");
            return;
        }
        // The one-time callback comes before WillLeave, and is cleared before the calls so that a
        // Leave from within a listener cannot repeat it.
        var listeners = leaving + WillLeave;
        leaving = null;
        Guard.Each(listeners, listener => listener(this));
        stack.Remove(this);
    }

    public void Abort()
    {
        leaving = null;
        Guard.Each(WillAbort, listener => listener(this));
        Guard.Each<Action>(Aborted, hook => hook());
    }

    public virtual void Aborted() { }

    public virtual void WillTerminate() { }

    /// <summary>Prepares the sub-state for a stack; the callback runs once, when it leaves by itself.</summary>
    internal void Join(StateStack joined, Action<ISubState>? toHear)
    {
        stack = joined;
        leaving += toHear;
    }
}
