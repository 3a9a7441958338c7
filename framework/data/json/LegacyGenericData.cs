namespace Trelvane.Serialization.Json;

/// <summary>Keeps generic data in the older, flat form.</summary>
public interface ILegacyGenericDataProvider
{
    /// <summary>Those that stand for a field, by its path.</summary>
    IReadOnlyList<GenericObjectNode> RootGenericObjects { get; }

    /// <summary>All others, which are found by their identifiers.</summary>
    IReadOnlyList<GenericObjectNode> GenericObjects { get; }
}

/// <summary>One value: its text, or the values that it is made of.</summary>
public sealed class GenericObjectNode
{
    public string propertyGuid = "";
    public string path = "";
    public string value = "";
    public string type = "";
    public List<GenericObjectNodeChild> children = [];
}

/// <summary>Where the value of a field or an element is found; an element has no name.</summary>
public record struct GenericObjectNodeChild
{
    public string name;
    public string propertyGuid;
}
