/*
 * Supplies plug-ins that need no outside service: tracking ends in a log line, and the system's
 * touch events never fire. The plug-in objects are created with the service, so they can be
 * reached before it starts.
 */
using Trelvane.FilteredLoggerConfigurator;
using Trelvane.Motor;
using Trelvane.Plugins;

namespace Trelvane.TestPlugins;

/// <summary>Stands in for the outside world: answers from the configuration and writes to the log.</summary>
[RequiredServices(typeof(IFrameBehaviourHostService))]
[InitializeAfterServices(typeof(ILoggerConfiguratorService))]
public sealed class TestPluginsService : CoreService, IPluginsService
{
    public event Action? Initialized;

    public IConfig Config { get; } = new Configuration.Config();

    public ITracking Tracking { get; } = new Tracking();

    public ISystem System { get; } = new SystemNative();

    /// <summary>
    /// Raised during the start itself; a handler added afterwards is not called for that start.
    /// </summary>
    protected override void Initialize() => Initialized?.Invoke();

    protected override void Deinitialize() { }
}

internal sealed class Tracking : ITracking
{
    public void LogEvent(string name) => Log.InfoFormat("Log Event {0}", name);
}

/// <summary>Nothing ever covers the game.</summary>
internal sealed class SystemNative : ISystem
{
    /// <summary>
    /// The empty accessors drop each handler, so subscribing is allowed but keeps no reference to
    /// the subscriber.
    /// </summary>
    public event Action? DisableAllTouches { add { } remove { } }

    public event Action? EnableAllTouches { add { } remove { } }
}
