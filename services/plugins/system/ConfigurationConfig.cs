using Trelvane.Serialization.Json;

namespace Trelvane.TestPlugins;

/// <summary>What a server is supposed to have said of this build.</summary>
public sealed class ConfigurationConfig
{
    public bool isInReview;
    public ParametersDictionary? parameters;
}

/// <summary>Writes remote parameters as one JSON object. It reads none: the plug-in looks into the raw tree.</summary>
public sealed class ParametersDictionary : ICustomJsonSerialization
{
    public List<ConfigParameter?> parameterList = [];

    public PropertyTree Serialize()
    {
        var tree = new PropertyTree();
        foreach (var parameter in parameterList)
            if (parameter is { key.Length: > 0 })
                tree.AddOrUpdateProperty(parameter.key, parameter.value);
        return tree;
    }

    public void Deserialize(PropertyTree tree) { }
}

public sealed class ConfigParameter
{
    public string key = "", value = "";
}
