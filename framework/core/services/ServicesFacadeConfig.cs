namespace Trelvane;

/// <summary>How the framework starts.</summary>
public sealed class ServicesFacadeConfig : ConfigNode
{
    public const string ConfigKey = "servicesFacade";

    /// <summary>The framework starts with the program, not when other code says so.</summary>
    public bool initializeCoreAutomatically = true;

    /// <summary>The class that fetches changes of the configuration; empty for none.</summary>
    public string remoteConfigHandlerTypeName = "Trelvane.Initialization.PluginsRemoteConfigHandler";

    /// <summary>The services start when that class says so.</summary>
    public bool waitForRemoteConfig;

    /// <summary>A blueprint that is shown during the start.</summary>
    public string coreInitScenePath = "";

    /// <summary>Service classes by key; each service interface names the path of its own.</summary>
    public Dictionary<string, string> servicesConfig = [];

    /// <summary>Full names of service classes without which the framework starts all the same.</summary>
    public List<string> ignoredInitializationFailureTypes = [];

    public override string Key => ConfigKey;
}
