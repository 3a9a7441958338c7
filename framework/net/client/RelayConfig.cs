namespace Trelvane.Networking.Client;

/// <summary>Where the relay for realtime games is.</summary>
public sealed class RelayConfig : ConfigNode
{
    public const string ConfigKey = "relay";

    /// <summary>When nobody answers at a plain loopback address, the game starts a relay there.</summary>
    public string address = "ws://127.0.0.1:24700";

    /// <summary>Stands for the region "none".</summary>
    public string defaultRegion = "eu";

    public override string Key => ConfigKey;

    internal static RelayConfig Current => Core.Config.GetDeserializedPropertyTree<RelayConfig>(ConfigKey);
}
