/*
 * Keeps the flag that tells whether a service runs, so that derived classes supply only the work;
 * a call that does not fit the flag ends in a warning.
 */
namespace Trelvane;

/// <summary>The base of services that start and stop within one call.</summary>
public abstract class CoreService : ICoreService
{
    public bool IsInitialized { get; private set; }

    void ICoreServiceBase.Initialize()
    {
        if (IsInitialized)
        {
            EngineLog.Warning($"Cannot initialize service of type '{GetType().FullName}'. It's already initialized.");
            return;
        }
        Initialize();
        // Not reached when the call above throws, so the service still counts as not initialized.
        IsInitialized = true;
    }

    void ICoreServiceBase.Deinitialize()
    {
        if (!IsInitialized)
        {
            EngineLog.Warning($"Cannot deinitialize service of type '{GetType().FullName}'. It is not initialized.");
            return;
        }
        Deinitialize();
        IsInitialized = false;
    }

    protected abstract void Initialize();

    protected abstract void Deinitialize();
}
