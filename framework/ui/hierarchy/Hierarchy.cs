using Trelvane.UI.Configuration;
using Trelvane.UI.Internal;
using Trelvane.Worker;

namespace Trelvane.UI;

/// <summary>
/// Knows all windows and what they do to each other: whose turn it is to show or hide, who has the focus, where Back
/// leads, what lies in front, and what a modal window locks.
/// </summary>
public abstract class Hierarchy
{
    private readonly OrderedDictionary<string, Window> windows = [];
    private readonly List<Window> visibleWindows = [];
    private readonly List<ModalWindow> modals = [];
    private readonly Worker<UITask> commands = new();
    private readonly FocusStack focus = new();

    // Not the lock of the queue, which a window that turns back holds too.
    private int dropsUnderWay;

    public event Action<IWindow>? WindowHidden;
    public event Action<IWindow>? WindowShown;
    public event Action<IWindow>? WindowDisabled;
    public event Action<IWindow>? WindowEnabled;
    public event Action<IWindow>? WindowWillShow;
    public event Action<IWindow>? WindowWillHide;

    public event Action<IFocusable>? WindowFocused
    {
        add => focus.Focused += value;
        remove => focus.Focused -= value;
    }

    public event Action<IFocusable>? WindowUnfocused
    {
        add => focus.Unfocused += value;
        remove => focus.Unfocused -= value;
    }

    /// <summary>The main canvas leaves room at the ends of a long screen.</summary>
    public bool IsShrankToSafeArea { get; protected init; }

    /// <summary>All registered windows, the oldest first.</summary>
    public IReadOnlyList<Window> Windows => windows.Values;

    /// <summary>The visible windows, back to front; one counts from the start of its show until it is hidden.</summary>
    public IReadOnlyList<Window> VisibleWindows => visibleWindows;

    public FocusableWindow? CurrentFocusedWindow => focus.Top;
    public bool IsLockedByModal => modals.Count > 0;

    public bool IsFocusInTransition =>
        visibleWindows.Exists(window => window is FocusableWindow { IsInTransition: true });

    internal WindowHistory History { get; } = new();

    public Window? GetWindow(string key) => windows.GetValueOrDefault(key);

    /// <summary>How many windows must go before Back leaves this one; -1 when Back does not lead there.</summary>
    public int GetHistoryPosition(IHistoryTrigger window) => History.PositionOf(window);

    public bool IsValidWindowKey(string key)
    {
        if (string.IsNullOrEmpty(key)) Log.Error("[ui] A window key is null or empty.");
        else if (windows.ContainsKey(key))
            Log.ErrorFormat("[ui] A window with key {0} is already registered in hierarchy.", key);
        else return true;
        return false;
    }

    /// <summary>Hides the focused window in its turn; answers with the one that is going to have the focus.</summary>
    public Window? HideCurrentFocusedWindow()
    {
        var (current, next) = (focus.Top, focus.Next);
        if (current is not null && current == History.Top && History.Windows is [.., var below, _]) next = below;
        current?.Hide();
        return next;
    }

    /// <summary>Hides a window without a way back to it; the one below comes back.</summary>
    public void DropWindow(Window window)
    {
        dropsUnderWay++;
        commands.Lock();
        window.WillDrop();
        CancelShowRequest(window);
        if (window.IsShowing || window.IsVisible) window.DropInternal(Finish);
        else Finish();

        void Finish()
        {
            if (!window.IsShowing && !window.IsVisible) Forget(window);
            commands.Unlock();
            if (--dropsUnderWay > 0) return;   // others are being dropped too
            // One that is still making way for what is gone must turn back, or the screen stays empty.
            if (History.Top is { IsHidden: true } or { IsMakingWay: true }) History.Top.Show();
            else History.Top?.Enable();
            focus.Settle();
        }
    }

    public void DropWindowsFromGroup(string group)
    {
        foreach (var window in windows.Values.Where(window => window.Group == group).ToArray())
            DropWindow(window);
    }

    internal void AddWindow(Window window)
    {
        windows.Add(window.Key, window);
        window.KeyChanged += MoveKey;
    }

    /// <summary>Lets go of a window and of all that it holds, whatever it was doing.</summary>
    internal void RemoveWindow(Window window)
    {
        if (GetWindow(window.Key) != window) return;   // one that was refused has the key of another
        windows.Remove(window.Key);
        window.KeyChanged -= MoveKey;
        commands.Lock();   // nothing else begins until this is over
        window.Leave();
        CancelRequests(task => task.TargetElement == window);
        Forget(window);
        Park(window);
        commands.Unlock();
        focus.Settle();
    }

    internal void CreateShowRequest(UIElement element, ShowCallArgs args) =>
        Register(new UIShowElementTask(element, args));

    internal void CreateHideRequest(UIElement element, HideCallArgs args) =>
        Register(new UIHideElementTask(element, args));

    internal void CancelShowRequest(UIElement element) =>
        CancelRequests(task => task is UIShowElementTask && task.TargetElement == element);

    /// <summary>Whether something is still going to happen to the element, after what happens now.</summary>
    internal bool HasTasksForElement(UIElement element) => commands.Tasks.Any(task => task.TargetElement == element);

    /// <summary>Whether the element is waiting for its turn, or for others in its turn.</summary>
    internal bool HasTask<T>(UIElement element) where T : UITask =>
        commands.CurrentTask is T { IsFinished: false } current && current.TargetElement == element
        || commands.Tasks.Any(task => task is T && task.TargetElement == element);

    /// <summary>Keeps the next task from beginning until this request is answered.</summary>
    internal void HoldQueueFor(ShowHideCallArgs args)
    {
        commands.Lock();
        args.SuccessCallback += commands.Unlock;
        args.FailCallback += commands.Unlock;
    }

    internal void Focus(FocusableWindow window) => focus.Add(window);

    internal void Unfocus(FocusableWindow window)
    {
        if (!focus.Remove(window))
            Log.WarningFormat("[ui] Window {0} send a request to un-focus itself, "
                + "but it is not present in the focus queue", window.Key);
    }

    internal void UpdateRenderQueue(Window window)
    {
        visibleWindows.Remove(window);
        var index = visibleWindows.FindIndex(other => other.RenderLayer > window.RenderLayer
            || (other.RenderLayer == window.RenderLayer && other.RenderOffset > window.RenderOffset));
        if (index < 0) index = visibleWindows.Count;
        visibleWindows.Insert(index, window);
        SortWindow(window, index);
    }

    /// <summary>Takes the input away from all that lies below a modal window.</summary>
    internal void Lock(ModalWindow window)
    {
        var isFirst = modals.Count == 0;
        if (!modals.Contains(window)) modals.Add(window);
        if (isFirst)
        {
            Log.Info("[ui] Locked.");
            foreach (var other in visibleWindows.ToArray())
                if (!other.CanBeEnabled) other.Disable();
        }
        // A stronger one keeps the focus, and with it the input.
        if (focus.Top is ModalWindow covered && covered != window && !covered.IsStrongerThan(window))
            covered.Disable();
    }

    internal void Unlock(ModalWindow window)
    {
        if (!modals.Remove(window)) return;
        if (modals.Count == 0)
        {
            Log.Info("[ui] Unlocked.");
            foreach (var other in visibleWindows.ToArray())
                if (other.IsVisible) other.Enable();
        }
        if (focus.Top is ModalWindow { IsVisible: true } uncovered) uncovered.Enable();
    }

    internal void NotifyWillShow(Window window)
    {
        Guard.Each(WindowWillShow, listener => listener(window));
        if (window is FocusableWindow) Log.Info("[ui] Focus transition started.");
    }

    internal void NotifyWillHide(Window window)
    {
        Guard.Each(WindowWillHide, listener => listener(window));
        if (window is FocusableWindow) Log.Info("[ui] Focus transition started.");
    }

    internal void NotifyShown(Window window) => Guard.Each(WindowShown, listener => listener(window));

    internal void NotifyHidden(Window window)
    {
        Guard.Each(WindowHidden, listener => listener(window));
        if (!window.IsHidden) return;   // somebody who heard of it has shown it again
        visibleWindows.Remove(window);
        Park(window);
    }

    internal void NotifyEnded(Window window)
    {
        if (window is FocusableWindow) Log.Info("[ui] Focus transition ended.");
    }

    internal void NotifyEnabled(Window window) =>
        Guard.Each(window.IsEnabled ? WindowEnabled : WindowDisabled, listener => listener(window));

    /// <summary>Gives a new window its place.</summary>
    protected internal abstract void AssignWindow(Window window);

    /// <summary>What the window's canvas leaves free at the ends of a long screen.</summary>
    protected internal abstract SafeArea SafeAreaOf(Window window);

    /// <summary>Draws a window at its place among the visible ones.</summary>
    protected abstract void SortWindow(Window window, int index);

    /// <summary>Puts a window away that cannot be seen.</summary>
    protected abstract void Park(Window window);

    private void Register(UITask task)
    {
        if (!commands.RegisterTask(task)) task.Abort();
    }

    private void CancelRequests(Predicate<UITask> match)
    {
        var cancelled = commands.Tasks.Where(task => match(task)).ToArray();
        commands.RemoveTask(match);
        foreach (var task in cancelled)
            task.Abort();
    }

    private void Forget(Window window)
    {
        visibleWindows.Remove(window);
        if (window is FocusableWindow focusable) focus.Remove(focusable);
        if (window is StandardWindow standard) History.Forget(standard);
        if (window is ModalWindow modal) Unlock(modal);
    }

    private void MoveKey(string former, string key)
    {
        if (windows.Remove(former, out var window)) windows.Add(key, window);
    }
}
