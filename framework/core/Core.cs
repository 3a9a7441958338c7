using Trelvane.Advertisements;
using Trelvane.Audio;
using Trelvane.Assets;
using Trelvane.Data;
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Input;
using Trelvane.Localization;
using Trelvane.Motor;
using Trelvane.Plugins;
using Trelvane.States;
using Trelvane.Store;
using Trelvane.UI;
using Trelvane.Utility;

namespace Trelvane;

/// <summary>
/// Starts the framework and gives access to its services. A nullable service may be missing in a running framework; the
/// others exist from the start on, and are null before.
/// </summary>
public static class Core
{
    private static CoreInitializer services = new();

    public static event Action? WillInitialize;
    public static event Action? InitializationSucceeded;
    public static event Action? InitializationFailed;
    public static event Action? WillDeinitialize;
    public static event Action? Deinitialized;

    public static bool IsInitialized => services.IsInitialized;
    public static bool IsInitializing => services.IsInitializing;
    public static bool IsShuttingDown { get; private set; }
    public static bool IsDeinitializing { get; private set; }

    public static Config Config { get; private set; } = new();
    public static IRemoteConfigHandler? RemoteConfigHandler => services.RemoteConfigHandler;

    public static IFrameBehaviourHostService FrameBehaviourHost => Running<IFrameBehaviourHostService>();
    public static IDataService Data => Running<IDataService>();
    public static IAssetsService Assets => Running<IAssetsService>();
    public static IStateService States => Running<IStateService>();
    public static IActivityService Activity => Running<IActivityService>();
    public static IInputService Input => Running<IInputService>();
    public static IUIService UI => Running<IUIService>();
    public static ILocalizationService Localization => Running<ILocalizationService>();
    public static ILocalizationService Locale => Localization;
    public static IAudioService Audio => Running<IAudioService>();
    public static ILoggerConfiguratorService LoggerConfigurator => Running<ILoggerConfiguratorService>();
    public static IStoreService Store => Running<IStoreService>();
    public static IAdvertsService Adverts => Running<IAdvertsService>();
    public static IPluginsService? Plugins => GetService<IPluginsService>();

    /// <summary>The framework's own scene, which no state unloads.</summary>
    public static Scene Scene => Stage.Current.Scenes.Find("Core") ?? Stage.Current.Scenes.Create("Core");

    /// <summary>The first installed service of that kind.</summary>
    public static T? GetService<T>() where T : class => services.GetService<T>();

    public static T? GetModule<T>() where T : class => services.GetService<T>();

    /// <summary>
    /// What the program calls as it begins: starts the framework, unless the configuration leaves that to other code.
    /// </summary>
    public static void InitializeAutomatically() => Initialize(null, isAutomatic: true);

    /// <summary>Starts all services with the packaged configuration and enters the first state.</summary>
    public static void Initialize(Action<bool>? finished = null) => Initialize(finished, isAutomatic: false);

    /// <summary>Stops states and services, and clears the framework's scene. The framework can start again.</summary>
    public static void Deinitialize(Action? finished = null)
    {
        WillDeinitialize?.Invoke();
        IsDeinitializing = true;
        if (States is { } states) states.ShutDown(Stop);
        else Stop();

        void Stop()
        {
            foreach (var root in Scene.Roots.ToArray())
                root.Destroy();
            StopServices(keepsInstances: false, finished);
        }
    }

    /// <summary>Stops the services because the program ends.</summary>
    /// <param name="clearServiceInstances">Otherwise what ends later can still find them.</param>
    /// <param name="finished">Called when all have stopped.</param>
    public static void ShutDown(bool clearServiceInstances = false, Action? finished = null)
    {
        IsShuttingDown = true;
        WillDeinitialize?.Invoke();
        IsDeinitializing = true;
        StopServices(keepsInstances: !clearServiceInstances, finished);
    }

    /// <summary>The player pressed Back: the focused window may know what to do, otherwise the state does.</summary>
    public static void RequestBack()
    {
        if (UI?.GetCurrentFocusedWindow() is IBackRequestHandler handler) handler.ProcessBackRequest();
        else if (States is { } states) states.ProcessBackRequest();
        else UI?.HideCurrentFocusedWindow();
    }

    /// <summary>
    /// Drops all of the framework's state at once, as the end of the process would, so that the game can start again.
    /// </summary>
    public static void Reset()
    {
        services = new CoreInitializer();
        Config = new Config();
        Exceptions.Deinitialize();
        Log.Reset();   // or each line would be written once more after every start
        IsShuttingDown = IsDeinitializing = false;
        WillInitialize = InitializationSucceeded = InitializationFailed = WillDeinitialize = Deinitialized = null;
    }

    /// <summary>Starts only the given kinds of services.</summary>
    internal static void Initialize(Config config, IEnumerable<Type> serviceTypes, Action<bool>? finished = null)
    {
        Utility.ThreadUtility.SetMainThreadId();
        Motor.Application.CacheRuntimeValues();
        Config = config;
        WillInitialize?.Invoke();
        var facade = FacadeOf(config);
        var shown = facade.coreInitScenePath.Length > 0 ? Blueprints.Build(facade.coreInitScenePath) : null;
        services.Initialize(config, facade, serviceTypes, succeeded =>
        {
            shown?.Destroy();
            // The services have subscribed by now: they hear of the end first, and save.
            AppEvents.Quitting -= EndWithProgram;
            AppEvents.Quitting += EndWithProgram;
            if (succeeded) States?.StartUp();
            else ForgetPatch();
            Guard.Each(succeeded ? InitializationSucceeded : InitializationFailed, listener => listener());
            finished?.Invoke(succeeded);
        });
    }

    private static void Initialize(Action<bool>? finished, bool isAutomatic)
    {
        if (IsInitialized || IsInitializing) return;
        try
        {
            var config = ConfigTools.LoadConfig();
            if (config.PropertyTrees.Count == 0) throw new FileNotFoundException("There is no configuration.");
            if (isAutomatic && !FacadeOf(config).initializeCoreAutomatically) return;
            var types = ReflectionUtility.GetInheritingTypes(typeof(ICoreService), true, true);
            Initialize(config, types.Where(type => type.IsVisible), finished);
        }
        catch (Exception exception)
        {
            // The configuration is missing or no text that can be read; the player shall learn that something is wrong.
            EngineLog.Exception(exception);
            ForgetPatch();
            Guard.Each(InitializationFailed, listener => listener());
            finished?.Invoke(false);
        }
    }

    // A patch of the configuration may be why the start failed; the next one does without it.
    private static void ForgetPatch()
    {
        if (StoredPatch.Read() is not null) StoredPatch.Refuse();
    }

    private static ServicesFacadeConfig FacadeOf(Config config) =>
        config.GetDeserializedPropertyTree<ServicesFacadeConfig>(ServicesFacadeConfig.ConfigKey);

    private static void EndWithProgram() => ShutDown();

    private static void StopServices(bool keepsInstances, Action? finished)
    {
        services.Deinitialize(keepsInstances, () =>
        {
            IsDeinitializing = IsShuttingDown = false;
            Guard.Each(Deinitialized, listener => listener());
            finished?.Invoke();
        });
    }

    // The framework's own code alone runs where one of these can be missing, and asks.
    private static T Running<T>() where T : class => GetService<T>()!;
}
