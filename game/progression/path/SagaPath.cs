using Trelvane;
using Trelvane.Utility;
using Trelvane.Serialization.Json;

namespace Wordtug.Progression;

/// <summary>Saves the player's progress at each node of the path, one text for each.</summary>
public static class SagaPath
{
    public const string DefaultConfigKey = "SagaPath";

    private const string ContainerKeyPath = $"{DefaultConfigKey}/{nameof(SagaPathBaseConfig.dataPersistance)}";

    /// <summary>The path that was read last; until there is one, asking reads the story.</summary>
    public static SagaPathBaseConfig Config
    {
        get => Stage.Current.Own<State>().Config ?? StoryPathConfig.Instance;
        set => Stage.Current.Own<State>().Config = value;
    }

    /// <summary>The data container that keeps the progress. Unlike the levels, it follows a patch at once.</summary>
    public static string DataPersistance => Core.Config.GetProperty(ContainerKeyPath)?.Value ?? "";

    /// <summary>The class of a node's progress.</summary>
    public static Type DataType => ReflectionUtility.GetType(Config.dataType) ?? typeof(SagaPathNodeData);

    public static string GetDataPathForNode(string identifier) => $"saga_node_{identifier}";

    public static string GetDataPathForNode(SagaPathNode node) => GetDataPathForNode(node.identifier);

    /// <summary>A copy of a node's progress; changes count only once it is set again.</summary>
    public static SagaPathNodeData GetNodeData(string identifier) => Read(Stored(identifier).Value);

    public static SagaPathNodeData GetNodeData(SagaPathNode node) => Read(node.NodeDataProperty.Value);

    public static void SetDataForNode(string identifier, SagaPathNodeData data) =>
        Stored(identifier).Value = Json.SerializeToString(data);

    public static void SetDataForNode(SagaPathNode node, SagaPathNodeData data) =>
        SetDataForNode(node.identifier, data);

    internal static SmartProperty<string> Stored(string identifier) =>
        Core.Data.GetProperty<string>(GetDataPathForNode(identifier), "", DataPersistance);

    // A damaged text costs the progress of its own node, not the whole map.
    private static SagaPathNodeData Read(string text)
    {
        try
        {
            if (Json.DeserializeFromString(DataType, text) is SagaPathNodeData data) return data;
        }
        catch (InvalidJsonFormatException)
        {
            Log.Error("Can't deserialize as object");
        }
        return (SagaPathNodeData)Activator.CreateInstance(DataType)!;
    }

    private sealed class State
    {
        public SagaPathBaseConfig? Config;
    }
}
