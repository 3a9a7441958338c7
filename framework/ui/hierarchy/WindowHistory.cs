namespace Trelvane.UI.Internal;

/// <summary>The windows that Back returns to, and the transitions between them that are under way.</summary>
internal sealed class WindowHistory
{
    private readonly List<StandardWindow> windows = [];

    // Each ends with the arrival of the second window; without one, when the first is gone.
    private readonly List<(StandardWindow? From, StandardWindow? To)> transitions = [];

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionWillStart;
    public event Action<IHistoryTrigger?, IHistoryTrigger?>? TransitionEnded;

    /// <summary>The oldest first.</summary>
    public IReadOnlyList<StandardWindow> Windows => windows;

    public StandardWindow? Top => windows.Count > 0 ? windows[^1] : null;

    public bool IsInTransition => transitions.Count > 0;

    /// <summary>A window's distance from the top: 0 for the top; -1 for one that is not in the history.</summary>
    public int PositionOf(IHistoryTrigger window)
    {
        var index = windows.FindIndex(other => other == window);
        return index < 0 ? -1 : windows.Count - 1 - index;
    }

    /// <summary>Puts a window on top of those that are not stronger; answers with the one that it covers.</summary>
    public StandardWindow? Add(StandardWindow window)
    {
        Log.InfoFormat("[ui] Window {0} -- will be registered in history.", window.Key);
        windows.Remove(window);
        var below = windows.FindLastIndex(other => other.HierarchyPower <= window.HierarchyPower);
        windows.Insert(below + 1, window);
        return below >= 0 ? windows[below] : null;
    }

    public void Remove(StandardWindow window) => windows.Remove(window);

    /// <summary>Clears the history except for one window.</summary>
    public void Rebuild(StandardWindow window)
    {
        windows.Clear();
        windows.Add(window);
    }

    /// <summary>Removes a window from the history, with any transition to or from it.</summary>
    public void Forget(StandardWindow window)
    {
        windows.Remove(window);
        EndArrival(window);
        EndDeparture(window);
    }

    /// <summary>
    /// Prepares the history for a window that is about to show, and calls back when the covered one allows it.
    /// </summary>
    public void Enter(StandardWindow window, Action goOn, Action fail)
    {
        if (Top == window)
        {
            goOn();
            return;
        }
        var covered = Add(window);
        Begin(covered, window);
        if (covered is null) goOn();
        else covered.MakeWayFor(window, goOn, fail);
    }

    /// <summary>A window is about to hide; the one below comes back, unless a new window is the reason.</summary>
    public void Leave(StandardWindow window, HideCallArgs args)
    {
        if (Top != window)
        {
            if (args.CallSourceWindow is null) windows.Remove(window);
            return;
        }
        Log.InfoFormat("[ui] Window {0} will hide and unregister from history.", window.Key);
        windows.Remove(window);
        var next = args.TriggerHierarchyEvents ? Top : null;
        Begin(window, next);
        next?.ComeBackAfter(window);
    }

    public void EndArrival(StandardWindow window) => End(way => way.To == window);

    public void EndDeparture(StandardWindow window) => End(way => way.To is null && way.From == window);

    private void Begin(StandardWindow? from, StandardWindow? to)
    {
        transitions.Add((from, to));
        if (transitions.Count > 1) return;
        Log.InfoFormat("[ui] History transition started from '{0}' to '{1}'.", from?.Key, to?.Key);
        Guard.Each(TransitionWillStart, listener => listener(from, to));
    }

    private void End(Predicate<(StandardWindow? From, StandardWindow? To)> isOver)
    {
        var last = transitions.FindLast(isOver);
        if (transitions.RemoveAll(isOver) == 0 || IsInTransition) return;
        Log.InfoFormat("[ui] History transition ended from '{0}' to '{1}'.", last.From?.Key, last.To?.Key);
        Guard.Each(TransitionEnded, listener => listener(last.From, last.To));
    }
}
