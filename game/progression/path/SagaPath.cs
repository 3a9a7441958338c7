using Trelvane;
using Trelvane.Utility;
using Trelvane.Serialization.Json;

namespace Wordtug.Progression;

/// <summary>Saves the player's progress at each node of the path, one text for each.</summary>
public static class SagaPath
{
    public const string DefaultConfigKey = "SagaPath";

    public static SagaPathBaseConfig Config => StoryPathConfig.Instance;

    /// <summary>The data container that keeps the progress.</summary>
    public static string DataPersistance => Config.dataPersistance;

    /// <summary>The class of a node's progress.</summary>
    public static Type DataType => ReflectionUtility.GetType(Config.dataType) ?? typeof(SagaPathNodeData);

    public static string GetDataPathForNode(string identifier) => $"saga_node_{identifier}";

    public static string GetDataPathForNode(SagaPathNode node) => GetDataPathForNode(node.identifier);

    /// <summary>A copy of a node's progress; changes count only once it is set again.</summary>
    public static SagaPathNodeData GetNodeData(string identifier) =>
        (SagaPathNodeData)Json.DeserializeFromString(DataType, Stored(identifier).Value)!;

    public static SagaPathNodeData GetNodeData(SagaPathNode node) => GetNodeData(node.identifier);

    public static void SetDataForNode(string identifier, SagaPathNodeData data) =>
        Stored(identifier).Value = Json.SerializeToString(data);

    public static void SetDataForNode(SagaPathNode node, SagaPathNodeData data) =>
        SetDataForNode(node.identifier, data);

    private static SmartProperty<string> Stored(string identifier) =>
        Core.Data.GetProperty<string>(GetDataPathForNode(identifier), "", DataPersistance);
}
