using Trelvane.Serialization.Json;

namespace Trelvane.Data.Configuration;

/// <summary>Binds a property to a container, and names what brings its older values up to date.</summary>
public class PropertyDefinition
{
    public string? key;

    /// <summary>Full type names, the oldest first. A stored value remembers how many it has passed.</summary>
    public List<string>? converters;
}

/// <summary>A definition that a tool made.</summary>
public sealed class GeneratedPropertyDefinition : PropertyDefinition;

/// <summary>Definitions that one tool made together.</summary>
public sealed class GeneratedPropertiesDefinition
{
    [DontSerializeToJson] public string? generatorId;
    public List<GeneratedPropertyDefinition> propertiesDefinitions = [];
}
