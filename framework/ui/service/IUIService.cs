namespace Trelvane.UI;

/// <summary>Knows all windows by their keys, and shows and hides them in turn.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/uiModuleType", "Trelvane.UI.UIService")]
[ServiceInitializationConfiguration(FailCoreInitializationOnServiceInitializationFail = true)]
public interface IUIService : IAsyncCoreService
{
    event Action<IWindow>? WindowHidden;
    event Action<IWindow>? WindowShown;
    event Action<IWindow>? WindowDisabled;
    event Action<IWindow>? WindowEnabled;
    event Action<IWindow>? WindowWillShow;
    event Action<IWindow>? WindowWillHide;
    event Action<IFocusable>? WindowFocused;
    event Action<IFocusable>? WindowUnfocused;

    /// <summary>One window that Back returns to gives way to another; either may be missing.</summary>
    event Action<IHistoryTrigger?, IHistoryTrigger?>? HistoryTransitionWillStart;

    event Action<IHistoryTrigger?, IHistoryTrigger?>? HistoryTransitionEnded;

    /// <summary>Carries the tracking id of a button that was pressed.</summary>
    event Action<string>? ButtonClicked;

    /// <summary>The camera that shows the windows.</summary>
    Camera Camera { get; }

    /// <summary>The layer of all windows.</summary>
    int Layer { get; }

    /// <summary>The screen is longer than the design, so windows leave room at its ends.</summary>
    bool IsShrankToSafeArea { get; }

    bool IsHistoryInTransition { get; }
    bool IsFocusInTransition { get; }
    IPredefinedWindows PredefinedWindows { get; }
    IWindowsPools WindowsPools { get; }

    /// <summary>Takes in a window that the caller made.</summary>
    void RegisterWindow(IWindow window);

    /// <summary>Forgets a window without destroying it.</summary>
    void UnregisterWindow(IWindow? window);

    /// <summary>Builds the blueprint of a window and takes the window in; none when that fails.</summary>
    IWindow? LoadAndRegisterWindow(string resourcePath, string overrideKey = "");

    /// <summary>Forgets and destroys a window that did not come with a scene.</summary>
    void UnloadAndUnregisterWindow(IWindow? window);

    void UnloadAndUnregisterWindow(string key);

    IWindow? GetCurrentFocusedWindow();

    /// <summary>The window that Back would leave.</summary>
    IWindow? GetTopHistoryWindow();

    /// <summary>The windows that Back returns to, the oldest first.</summary>
    IReadOnlyList<IWindow> GetWindowsHistory();

    /// <summary>Hides the focused window and returns the one that is going to have the focus.</summary>
    IWindow? HideCurrentFocusedWindow();

    /// <summary>Hides all windows of a group without a way back to them.</summary>
    void DropWindowsFromGroup(string group);

    void PushWindowToHistory(string key);

    void RemoveWindowFromHistory(IHistoryTrigger window);

    IWindow? GetWindow(string key);

    /// <summary>The first registered window of that kind.</summary>
    IWindow? GetWindow(Type kind);

    /// <summary>The first registered window of that kind.</summary>
    T? GetWindow<T>() where T : class;

    T? GetWindow<T>(string key) where T : class;

    IReadOnlyList<T> GetWindows<T>() where T : class;

    /// <summary>Whatever can be seen of windows now, the topmost last.</summary>
    IReadOnlyList<IWindow> GetVisibleWindows();

    /// <summary>Shows the window with this key and returns it; null when there is none.</summary>
    IWindow? ShowWindow(string key);

    IWindow? HideWindow(string key);

    /// <summary>Takes in the windows of newly loaded scenes.</summary>
    void LookForNewWindows();

    /// <summary>Casts one ray through all canvases, so that no earlier hit keeps a destroyed item in memory.</summary>
    void CleanUpCanvases();
}
