using System.Reflection;

namespace Trelvane;

/// <summary>Starts and stops one service. A routine can wait for it.</summary>
internal sealed class CoreServiceInitializer(Type serviceType, Type identifyingType) : IPending
{
    private enum Phase { Idle, Starting, Running, Stopping }

    private Phase phase;

    /// <summary>The class that is installed.</summary>
    public Type ServiceType => serviceType;

    /// <summary>The interface or class by which others know it.</summary>
    public Type IdentifyingType => identifyingType;

    public ICoreService? Instance { get; private set; }

    /// <summary>Full names of what it cannot do without; none when the class is silent.</summary>
    public IReadOnlyList<string>? Required { get; } =
        serviceType.GetCustomAttribute<RequiredServicesAttribute>()?.RequiredServicesTypeNames;

    /// <summary>Full names of what must have started before it, if installed; none when the class is silent.</summary>
    public IReadOnlyList<string>? StartsAfter { get; } =
        serviceType.GetCustomAttribute<InitializeAfterServicesAttribute>()?.ServicesTypeNames;

    /// <summary>The framework cannot start without it.</summary>
    public bool IsVital => (identifyingType.GetCustomAttribute<ServiceInitializationConfigurationAttribute>()
        ?? serviceType.GetCustomAttribute<ServiceInitializationConfigurationAttribute>())
        is { FailCoreInitializationOnServiceInitializationFail: true };

    public bool IsRunning => phase == Phase.Running;

    bool IPending.IsPending => phase is Phase.Starting or Phase.Stopping;

    public bool IsKnownAs(string typeName) => serviceType.FullName == typeName || identifyingType.FullName == typeName;

    public override string ToString() => serviceType.ToString();

    public void CreateInstance()
    {
        if (Activator.CreateInstance(serviceType) is not ICoreService made || !identifyingType.IsInstanceOfType(made))
        {
            Exceptions.Throw(new InvalidOperationException(
                $"'{serviceType}' is not an implementation of '{identifyingType}'. Invalid 'Services Facade Config'."));
            return;
        }
        Instance = made;
        if (made is not IAsyncCoreService service) return;
        service.InitializationSucceeded += () => phase = Phase.Running;
        service.InitializationFailed += () => phase = Phase.Idle;
        service.Deinitialized += () => phase = Phase.Idle;
    }

    public void Start()
    {
        if (Instance is null || IsRunning) return;
        var isAsync = Instance is IAsyncCoreService;
        Log.InfoFormat(isAsync ? "Will initialize service async: {0}" : "Will initialize service synch: {0}",
            identifyingType.Name);
        phase = Phase.Starting;
        Guarded(Instance.Initialize);
        if (!isAsync) phase = Instance.IsInitialized ? Phase.Running : Phase.Idle;
    }

    public void Stop()
    {
        if (Instance is null || !IsRunning) return;
        Log.InfoFormat("Deinitialize service of type '{0}'", serviceType);
        phase = Phase.Stopping;
        Guarded(Instance.Deinitialize);
        if (Instance is not IAsyncCoreService) phase = Phase.Idle;
    }

    // A service that fails halfway counts as stopped; waiting for its report would last for ever.
    private void Guarded(Action step)
    {
        try
        {
            step();
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception, Instance);
            phase = Phase.Idle;
        }
    }
}
