namespace Trelvane;

/// <summary>
/// Further entries for a node that another part of the program owns. They are merged when the configuration is written;
/// the running game reads the whole node.
/// </summary>
public abstract class ConfigNodeExtension
{
    /// <summary>The class of the node that it extends.</summary>
    public abstract Type ExtendedType { get; }

    /// <summary>Adds the entries after those that are there.</summary>
    public abstract void MergeTo(ConfigNode node);
}
