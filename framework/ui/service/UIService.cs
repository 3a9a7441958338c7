/*
 * Keeps the windows in one Hierarchy and finds, shows and hides them by key. Initialize reads the
 * configuration, builds the root item, camera, pools and hierarchy, loads the preset windows and
 * only then subscribes to scene, state and frame events. Windows come in through RegisterWindow,
 * LoadAndRegisterWindow or the search in LookForNewWindows; all three go through Register, and
 * only accepted windows reach TryInitialize. They leave through the unregister methods, with their
 * scene, or in Deinitialize. Hierarchy is null until Initialize has run, so queries and commands
 * have to wait for it.
 */
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Localization;
using Trelvane.Motor;
using Trelvane.States;
using Trelvane.UI.Configuration;
using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Registers windows in the hierarchy: those of loaded scenes, and those that it builds itself.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService), typeof(ILocalizationService))]
public sealed partial class UIService : AsyncCoreService, IUIService
{
    /// <summary>
    /// Holds one undo action for each event that Subscribe attaches to; Deinitialize runs them
    /// together.
    /// </summary>
    private readonly Endings subscriptions = new();
    /// <summary>
    /// Until Initialize replaces it, this holds the defaults of the class, so Layer reads 5 before
    /// the configuration is loaded.
    /// </summary>
    private UIConfigNode node = new();
    private SceneItem root = null!;

    public event Action<string>? ButtonClicked;

    public Camera Camera { get; private set; } = null!;
    public int Layer => node.uiLayer;
    public bool IsShrankToSafeArea => Hierarchy.IsShrankToSafeArea;
    public bool IsHistoryInTransition => Hierarchy.History.IsInTransition;
    public bool IsFocusInTransition => Hierarchy.IsFocusInTransition;
    public IPredefinedWindows PredefinedWindows { get; } = new PredefinedWindows();
    public IWindowsPools WindowsPools { get; } = new WindowsPools();
    internal Hierarchy Hierarchy { get; private set; } = null!;

    /// <summary>
    /// The window has to be a Window, or the cast throws. One that Register refuses is left as it
    /// is: it is not initialized, and nothing is logged here.
    /// </summary>
    public void RegisterWindow(IWindow window)
    {
        if (Register((Window)window)) ((Window)window).TryInitialize();
    }

    public void UnregisterWindow(IWindow? window)
    {
        if (window is Window registered) Hierarchy.RemoveWindow(registered);
        else Log.Error("Window to unregister is null");
    }

    /// <summary>
    /// Answers null when the path is empty, nothing can be built from it, the item has no Window,
    /// or the key is refused. Only the last two go through Exceptions.Throw; a missing blueprint is
    /// just a warning.
    /// </summary>
    public IWindow? LoadAndRegisterWindow(string resourcePath, string overrideKey = "")
    {
        if (string.IsNullOrEmpty(resourcePath)) return null;
        if (Blueprints.BuildAsleep(resourcePath) is not { } item)
        {
            Log.WarningFormat("[ui] Blueprint loaded from path \"{0}\" is null.", resourcePath);
            return null;
        }
        if (item.Get<Window>() is not { } window)
        {
            Exceptions.Throw(new ArgumentException(
                $"Blueprint in the path \"{resourcePath}\" does not have Window component"));
            return null;
        }
        // The key has to change before Register, which checks the window's key and files the
        // window in the hierarchy.
        if (overrideKey.Length > 0) window.key = overrideKey;
        if (!Register(window))
        {
            Exceptions.Throw(new ArgumentException(
                $"Window with key '{window.key}' is already registered in the hierarchy"));
            return null;
        }
        window.SourceScene = "";
        window.TryInitialize();
        return window;
    }

    public void UnloadAndUnregisterWindow(string key) => UnloadAndUnregisterWindow(GetWindow(key));

    public void UnloadAndUnregisterWindow(IWindow? window)
    {
        // A window with a source scene is destroyed by UnloadWindowsOf when that scene goes, so it
        // is refused here and stays registered. Null does not match this pattern; it falls through
        // to UnregisterWindow, which logs it, and nothing is destroyed.
        if (window is { SourceScene.Length: > 0 })
        {
            Log.ErrorFormat("Can't unload window '{0}' because it's bound to a scene. "
                + "If you want to unregister window that manually register use 'UnregisterWindow'.", window.Key);
            return;
        }
        UnregisterWindow(window);
        (window as Window)?.Item.Destroy();
    }

    public IWindow? GetCurrentFocusedWindow() => Hierarchy.CurrentFocusedWindow;

    public IWindow? GetTopHistoryWindow() => Hierarchy.History.Top;

    /// <summary>
    /// Like the lists below, this is a copy taken at the call, so a caller may show, hide or unload
    /// windows while looping over it, and does not see later changes.
    /// </summary>
    public IReadOnlyList<IWindow> GetWindowsHistory() => [.. Hierarchy.History.Windows];

    public IWindow? HideCurrentFocusedWindow() => Hierarchy.HideCurrentFocusedWindow();

    public void DropWindowsFromGroup(string group) => Hierarchy.DropWindowsFromGroup(group);

    public void PushWindowToHistory(string key)
    {
        // Only a StandardWindow can enter the history. The second lookup just picks the message:
        // an unknown key gives the first one, a window of another type the second.
        if (GetWindow(key) is StandardWindow window) Hierarchy.History.Add(window);
        else Log.ErrorFormat(GetWindow(key) is null
            ? "Can't push window '{0}' to the history, because it can't be found in Core!"
            : "Can't push window '{0}' to the history, because it's not valid history trigger", key);
    }

    public void RemoveWindowFromHistory(IHistoryTrigger window) => Hierarchy.History.Remove((StandardWindow)window);

    public IWindow? GetWindow(string key) => Hierarchy.GetWindow(key);

    /// <summary>
    /// The first match in the order of the hierarchy wins, and subclasses and implementers of the
    /// type count too; null when there is none.
    /// </summary>
    public IWindow? GetWindow(Type kind) => Hierarchy.Windows.FirstOrDefault(kind.IsInstanceOfType);

    public T? GetWindow<T>() where T : class => Hierarchy.Windows.OfType<T>().FirstOrDefault();

    /// <summary>
    /// Null can mean two things: no window has the key, or the one that has it is not a T.
    /// </summary>
    public T? GetWindow<T>(string key) where T : class => GetWindow(key) as T;

    public IReadOnlyList<T> GetWindows<T>() where T : class => [.. Hierarchy.Windows.OfType<T>()];

    public IReadOnlyList<IWindow> GetWindows() => [.. Hierarchy.Windows];

    public IReadOnlyList<IWindow> GetWindows(Type kind) => [.. Hierarchy.Windows.Where(kind.IsInstanceOfType)];

    public IReadOnlyList<IWindow> GetVisibleWindows() => [.. Hierarchy.VisibleWindows];

    /// <summary>
    /// An unknown key shows nothing and logs nothing here; the caller learns of it only from the
    /// null result.
    /// </summary>
    public IWindow? ShowWindow(string key)
    {
        var window = GetWindow(key);
        window?.Show();
        return window;
    }

    public IWindow? HideWindow(string key)
    {
        var window = GetWindow(key);
        window?.Hide();
        return window;
    }

    public void LookForNewWindows()
    {
        // All are registered before the first one prepares itself and may ask for the others.
        var registered = new List<Window>();
        foreach (var group in FindAll<WindowGroup>())
        {
            // The filter does the work: Register runs for each window while AddRange reads the
            // sequence, and only accepted windows enter the list.
            registered.AddRange(group.GetWindows().Where(Register));
            // Only the group component goes, not its item, so the next search does not offer the
            // same windows again.
            group.Item.Remove(group);
        }
        foreach (var window in registered)
            window.TryInitialize();
        // This comes last because these items held the windows in their scene until registration.
        foreach (var scaffolding in FindAll<PurgeableUIHierarchy>())
            scaffolding.Item.Destroy();
    }

    public void CleanUpCanvases() => Stage.Current.Input.LookAgain();

    /// <summary>
    /// An event can be raised only from inside its own class, so other code of the assembly reports
    /// clicks through this method.
    /// </summary>
    internal void ButtonWasClicked(string trackingId) => Guard.Each(ButtonClicked, listener => listener(trackingId));

    protected override void Initialize(Action<bool> finished)
    {
        Log.Info("[ui] Starting Initialization of UI service...");
        node = Core.Config.GetDeserializedPropertyTree<UIConfigNode>(UIConfigNode.ConfigKey);
        root = new SceneItem("Core UI") { Layer = node.uiLayer };
        root.Placement.Position = node.instantiateAtPosition;
        root.SurviveSceneChanges();
        Camera = new SceneItem("Camera", root) { Layer = node.uiLayer }.Add<Camera>();
        Camera.depth = node.cameraDepth;
        // The layers are a bit mask with one bit per layer: the default layer 5 gives 1 << 5 = 32,
        // which selects that layer alone.
        Camera.layers = 1 << node.uiLayer;
        WindowsPools.Initialize();
        Hierarchy = node.useCanvasHierarchy
            ? new CanvasHierarchy(root, Camera, node) : new TransformHierarchy(root, Camera, node);
        // Needs the hierarchy from the step above. As Subscribe follows later, these windows take
        // their keys before any window found in a scene.
        foreach (var path in node.predefinedWindowsConfiguration.preloadedWindowsBlueprintsPaths)
            LoadAndRegisterWindow(path);
        Subscribe();
        finished(true);
    }

    protected override void Deinitialize(Action finished)
    {
        // Comes first, so that no scene, state or frame event reaches the service while its
        // windows and root are taken down.
        subscriptions.EndAll();
        if (!Core.IsShuttingDown)
            foreach (var window in Hierarchy.Windows.ToArray())
            {
                if (window.SourceScene.Length > 0)
                    Log.WarningFormat(
                        "Unloading window '{0}' while deinitializing '{1}' which has a source scene: '{2}'. "
                        + "Unload the scene before deinitializing Core.",
                        window.Key, nameof(UIService), window.SourceScene);
                Unload(window);
            }
        root.Destroy();
        WindowsPools.Deinitialize();
        finished();
    }

    /// <summary>
    /// The result is a finished array, because callers remove components and destroy items while
    /// they loop over it.
    /// </summary>
    private static T[] FindAll<T>() where T : FrameBehaviour =>
        [.. Stage.Current.Scenes.All.SelectMany(scene => scene.Roots).SelectMany(item => item.GetAll<T>())];

    private bool Register(Window window)
    {
        if (!Hierarchy.IsValidWindowKey(window.Key)) return false;
        Hierarchy.AddWindow(window);
        window.Join(Hierarchy, node.uiLayer, node.resetWindowPositionAtInit);
        Log.InfoFormat("[ui] Registered a window with key \"{0}\"", window.Key);
        return true;
    }

    /// <summary>
    /// Each handler is paired with its undo action. The actions capture the very objects subscribed
    /// to, so they detach from those even if Stage.Current or Core would hand out others by then.
    /// </summary>
    private void Subscribe()
    {
        var scenes = Stage.Current.Scenes;
        scenes.Unloaded += UnloadWindowsOf;
        subscriptions.Add(() => scenes.Unloaded -= UnloadWindowsOf);
        if (node.enableBack)
        {
            var host = Core.FrameBehaviourHost;
            host.FrameUpdate += CheckBack;
            subscriptions.Add(() => host.FrameUpdate -= CheckBack);
        }
        if (Core.GetService<IStateService>() is not { } states)
        {
            // Scenes that are already loaded raise no new Loaded event, so one search at the end
            // of Core's initialization covers them, and FollowScenes covers those that come later.
            Core.InitializationSucceeded += LookForNewWindows;
            subscriptions.Add(() => Core.InitializationSucceeded -= LookForNewWindows);
            FollowScenes();
            return;
        }
        switch (node.lookForNewWindowsEvent)
        {
            case StateEvent.StateChange:
                states.ActiveStateChanged += LookForNewWindows;
                subscriptions.Add(() => states.ActiveStateChanged -= LookForNewWindows);
                break;
            case StateEvent.SceneLoad:
                states.StartSucceeded += LookForNewWindows;
                subscriptions.Add(() => states.StartSucceeded -= LookForNewWindows);
                FollowScenes();
                break;
            default:
                states.StateWasLoaded += LookForNewWindows;
                subscriptions.Add(() => states.StateWasLoaded -= LookForNewWindows);
                break;
        }

        void FollowScenes()
        {
            scenes.Loaded += LookForNewWindows;
            subscriptions.Add(() => scenes.Loaded -= LookForNewWindows);
        }
    }

    /// <summary>
    /// This overload and the next only fit the signatures of the events; the delegate type picks
    /// the one to attach, and the arguments are not used.
    /// </summary>
    private void LookForNewWindows(Scene _) => LookForNewWindows();

    private void LookForNewWindows(IState? _, IState? next) => LookForNewWindows();

    private void CheckBack()
    {
        if (Stage.Current.Input.WasPressed(node.standaloneBackKeyCode)) Core.RequestBack();
    }

    /// <summary>
    /// Windows are matched by the name of their scene. The copy is needed because Unload takes
    /// windows out of the collection being filtered.
    /// </summary>
    private void UnloadWindowsOf(Scene scene)
    {
        foreach (var window in Hierarchy.Windows.Where(window => window.SourceScene == scene.Name).ToArray())
            Unload(window);
    }

    /// <summary>
    /// Removal comes before destruction, so the hierarchy does not hold a window whose item is
    /// already destroyed.
    /// </summary>
    private void Unload(Window window)
    {
        Hierarchy.RemoveWindow(window);
        window.Item.Destroy();
    }
}
