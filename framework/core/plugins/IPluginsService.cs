namespace Trelvane.Plugins;

/// <summary>What the outside world offers to the game: so far, parameters that a server can change.</summary>
[ServiceTypeKey("servicesFacade/servicesConfig/pluginsServiceType", "Trelvane.TestPlugins.TestPluginsService")]
public interface IPluginsService : ICoreService
{
    event Action? Initialized;

    IConfig Config { get; }
}

/// <summary>Parameters that a server can change.</summary>
public interface IConfig
{
    event Action? NewConfigDownloaded;

    string GetParameter(string key, string defaultValue);
}
