namespace Trelvane.Initialization;

/// <summary>Names the remote parameter that holds a patch of the configuration.</summary>
public sealed class PluginsRemoteHandlerConfig : ConfigNode
{
    public const string DefaultConfigKey = "PluginsRemoteHandlerConfig";

    public string coreDiffKey = "CORE_CONFIG_DIFF";

    public override string Key => DefaultConfigKey;
}
