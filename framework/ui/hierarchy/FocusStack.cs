namespace Trelvane.UI.Internal;

/// <summary>
/// The windows in the order in which they get the focus back. A weaker window slides under stronger ones.
/// </summary>
internal sealed class FocusStack
{
    private readonly List<FocusableWindow> windows = [];

    public event Action<IFocusable>? Focused;
    public event Action<IFocusable>? Unfocused;

    public FocusableWindow? Top => windows.Count > 0 ? windows[^1] : null;

    /// <summary>The window that gets the focus when the top one leaves.</summary>
    public FocusableWindow? Next => windows.Count > 1 ? windows[^2] : null;

    public void Add(FocusableWindow window)
    {
        var former = Top;
        windows.Remove(window);
        var below = windows.FindLastIndex(other => !other.IsStrongerThan(window));
        windows.Insert(below + 1, window);
        if (Top != window) return;
        if (former is not null && former != window) Set(former, isFocused: false);
        Settle();
    }

    /// <summary>Removes a window; false when it was not in the stack.</summary>
    public bool Remove(FocusableWindow window)
    {
        if (!windows.Remove(window)) return false;
        Set(window, isFocused: false);
        Settle();
        return true;
    }

    /// <summary>Gives the focus to the top window.</summary>
    public void Settle()
    {
        if (Top is { } top) Set(top, isFocused: true);
    }

    private void Set(FocusableWindow window, bool isFocused)
    {
        if (!window.SetFocus(isFocused)) return;
        Guard.Each(isFocused ? Focused : Unfocused, listener => listener(window));
    }
}
