using Trelvane;
using Trelvane.Serialization.Json;

namespace Wordtug.Progression;

/// <summary>Saves the player's progress at each node of the path, one text for each.</summary>
public static class SagaPath
{
    public static string GetDataPathForNode(string identifier) => $"saga_node_{identifier}";

    /// <summary>A copy of a node's progress; changes count only once it is set again.</summary>
    public static StoryPathNodeData GetNodeData(string identifier) =>
        Json.DeserializeFromString<StoryPathNodeData>(Stored(identifier).Value);

    public static void SetDataForNode(string identifier, StoryPathNodeData data) =>
        Stored(identifier).Value = Json.SerializeToString(data);

    private static SmartProperty<string> Stored(string identifier) => Core.Data.GetProperty<string>(
        GetDataPathForNode(identifier), "", StoryPathConfig.Instance.dataPersistance);
}

/// <summary>The player's progress at one node of the path.</summary>
public sealed class StoryPathNodeData
{
    /// <summary>The map has shown that the level was won.</summary>
    public bool handledIsCompleted;

    /// <summary>The map has shown that the level can be played.</summary>
    public bool handledIsUnlocked;

    /// <summary>Whether the level was won with three stars.</summary>
    public bool isFinished;

    /// <summary>The most stars that were won in one attempt.</summary>
    public int stars;

    public bool isRewardReceived;

    /// <summary>Stars that the map has shown; they open worlds.</summary>
    public int revealedStars;

    public bool finalBossUnlocked;

    public bool IsCompleted => stars > 0;
}
