namespace Trelvane.States;

/// <summary>The current state with the sub-states on it. Tells all of them, and the listeners, who is active.</summary>
internal sealed class StateStack
{
    private readonly CoreTransitionState transition = new();
    private readonly List<State> states = [];

    public event StateSwitchAction? ActiveWillChange;
    public event StateSwitchAction? ActiveChanged;

    public IReadOnlyList<State> States => states;
    public State? Active { get; private set; }

    /// <summary>The state at the bottom; it stays the old one until a switch has ended.</summary>
    public State? Current { get; private set; }

    /// <summary>A switch, or the way into a sub-state, is under way; no other may begin.</summary>
    public bool IsChanging { get; private set; }

    private State? Top => states.Count > 0 ? states[^1] : null;

    /// <summary>Begins with a state that needs no loading.</summary>
    public void StartWith(State first)
    {
        states.Clear();
        states.Add(first);
        Active = Current = first;
    }

    public void TellChanged(State last, State next) => Raise(ActiveChanged, last, next);

    /// <summary>Takes the state off, after the sub-states on it, and answers it.</summary>
    public State? BeginSwitch()
    {
        IsChanging = true;
        while (Top is SubState substate)
        {
            Log.InfoFormat("Will abort substate '{0}'", substate.Identifier);
            states.Remove(substate);
            substate.Abort();
            substate.SendExited(Top);
        }
        var last = Top;
        states.Clear();
        Active = transition;
        return last;
    }

    public void Leave(State? last, State next)
    {
        Log.InfoFormat("Will invoke ActiveStateWillChange event. Last state: '{0}', new state: '{1}'", last, next);
        Raise(ActiveWillChange, last, next);
        last?.SendDeactivated(next);
        last?.SendExited(next);
    }

    public void EndSwitch(State? last, State next)
    {
        Log.InfoFormat("Will switch active state from '{0}' to '{1}'", last, next);
        states.Add(next);
        Current = next;
        IsChanging = false;
        Activate(last, next, isNew: true);
    }

    public void BeginEntry() => IsChanging = true;

    public void EndEntry(SubState next)
    {
        var last = Active;
        states.Remove(next);
        // What the player must wait for stays above everything.
        if (Top is ActivitySubstate)
        {
            states.Insert(states.Count - 1, next);
            IsChanging = false;
            next.SendEntered(last);
            return;
        }
        states.Add(next);
        Raise(ActiveWillChange, last, next);
        last?.SendDeactivated(next);
        IsChanging = false;
        Activate(last, next, isNew: true);
    }

    /// <summary>Takes a sub-state off; what was below it goes on.</summary>
    public void Remove(SubState leaving)
    {
        var wasOnTop = Top == leaving;
        if (!states.Remove(leaving)) return;
        leaving.SendExited(Top);
        if (!wasOnTop)
        {
            Log.Warning("State that is called to leave is not top substate! Make sure it is intended");
            return;
        }
        Raise(ActiveWillChange, leaving, Top);
        leaving.SendDeactivated(Top);
        Activate(leaving, Top, isNew: false);
    }

    private void Activate(State? last, State? next, bool isNew)
    {
        Active = next;
        Raise(ActiveChanged, last, next);
        if (isNew) next?.SendEntered(last);
        next?.SendActivated(last);
        Log.InfoFormat("Switched active state to '{0}'", next?.Identifier);
    }

    private static void Raise(StateSwitchAction? listeners, State? last, State? next) =>
        Guard.Each(listeners, listener => listener(last, next));
}
