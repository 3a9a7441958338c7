namespace Trelvane.Plugins;

/// <summary>What the outside world offers to the game.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/pluginsServiceType", "Trelvane.TestPlugins.TestPluginsService")]
public interface IPluginsService : ICoreService
{
    event Action? Initialized;

    IConfig Config { get; }

    ITracking Tracking { get; }

    ISystem System { get; }
}

/// <summary>Parameters that a server can change.</summary>
public interface IConfig
{
    event Action? NewConfigDownloaded;

    string GetParameter(string key, string defaultValue);
}

/// <summary>Tells the makers of the game what happens in it.</summary>
public interface ITracking
{
    void LogEvent(string name);
}

/// <summary>The system that the game runs on.</summary>
public interface ISystem
{
    /// <summary>Something outside the game covers it, such as a dialog of the system.</summary>
    event Action? DisableAllTouches;

    event Action? EnableAllTouches;
}
