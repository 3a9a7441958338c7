/*
 * Passes the handlers of window, focus and history events straight on to the Hierarchy or its
 * History, which raise them; the service keeps no list of its own for these. Hierarchy is set in
 * Initialize and null before, so adding or removing a handler any earlier throws. Handlers belong
 * to the Hierarchy they were added to, and Initialize builds a new one.
 */
namespace Trelvane.UI;

// The hierarchy's news, under the roof of the service.
public sealed partial class UIService
{
    public event Action<IWindow>? WindowHidden
    {
        add => Hierarchy.WindowHidden += value;
        remove => Hierarchy.WindowHidden -= value;
    }

    public event Action<IWindow>? WindowShown
    {
        add => Hierarchy.WindowShown += value;
        remove => Hierarchy.WindowShown -= value;
    }

    public event Action<IWindow>? WindowDisabled
    {
        add => Hierarchy.WindowDisabled += value;
        remove => Hierarchy.WindowDisabled -= value;
    }

    public event Action<IWindow>? WindowEnabled
    {
        add => Hierarchy.WindowEnabled += value;
        remove => Hierarchy.WindowEnabled -= value;
    }

    public event Action<IWindow>? WindowWillShow
    {
        add => Hierarchy.WindowWillShow += value;
        remove => Hierarchy.WindowWillShow -= value;
    }

    public event Action<IWindow>? WindowWillHide
    {
        add => Hierarchy.WindowWillHide += value;
        remove => Hierarchy.WindowWillHide -= value;
    }

    public event Action<IFocusable>? WindowFocused
    {
        add => Hierarchy.WindowFocused += value;
        remove => Hierarchy.WindowFocused -= value;
    }

    public event Action<IFocusable>? WindowUnfocused
    {
        add => Hierarchy.WindowUnfocused += value;
        remove => Hierarchy.WindowUnfocused -= value;
    }

    /// <summary>
    /// Attaches to the same History that PushWindowToHistory and RemoveWindowFromHistory change.
    /// Either argument may be null, so a handler has to check both before use.
    /// </summary>
    public event Action<IHistoryTrigger?, IHistoryTrigger?>? HistoryTransitionWillStart
    {
        add => Hierarchy.History.TransitionWillStart += value;
        remove => Hierarchy.History.TransitionWillStart -= value;
    }

    public event Action<IHistoryTrigger?, IHistoryTrigger?>? HistoryTransitionEnded
    {
        add => Hierarchy.History.TransitionEnded += value;
        remove => Hierarchy.History.TransitionEnded -= value;
    }
}
