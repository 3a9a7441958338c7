namespace Trelvane;

/// <summary>What the framework does with a service.</summary>
public interface ICoreServiceBase
{
    bool IsInitialized { get; }

    void Initialize();

    void Deinitialize();
}

/// <summary>Marks a service: every public class of this kind is installed when the framework starts.</summary>
public interface ICoreService : ICoreServiceBase;

/// <summary>A service of the game itself.</summary>
public interface ICoreModule : ICoreService;

/// <summary>A service that needs more than one frame to start or stop.</summary>
public interface IAsyncCoreService : ICoreService
{
    event Action? WillInitialize;
    event Action? InitializationSucceeded;
    event Action? InitializationFailed;
    event Action? WillDeinitialize;
    event Action? Deinitialized;
}
