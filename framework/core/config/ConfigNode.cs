namespace Trelvane;

/// <summary>The base of all configuration nodes: plain fields, whose constructor values are the defaults.</summary>
public abstract class ConfigNode
{
    public abstract string Key { get; }
}
