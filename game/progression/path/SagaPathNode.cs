namespace Wordtug.Progression;

/// <summary>A stop on the path. It opens when those before it are done, and tells of each change once.</summary>
public abstract class SagaPathNode
{
    public enum RequirementType
    {
        All = 0,
        Any = 1,
    }

    public string identifier = "";
    public RequirementType requirementType;
    public List<string> requiredCompletedNodes = [];

    public event Action? Completed;
    public event Action? Unlocked;

    /// <summary>What the player did here. A copy; it counts once it is set again.</summary>
    public StoryPathNodeData NodeData
    {
        get => SagaPath.GetNodeData(identifier);
        set => SagaPath.SetDataForNode(identifier, value);
    }

    /// <summary>It was told that the level is open.</summary>
    public bool IsUnlocked => NodeData.handledIsUnlocked;

    /// <summary>It was told that the level is won.</summary>
    public bool IsCompleted => NodeData.handledIsCompleted;

    public bool CanBeCompleted => NodeData.IsCompleted;

    public bool CanBeUnlocked => requiredCompletedNodes.Count == 0 || requirementType switch
    {
        RequirementType.Any => requiredCompletedNodes.Exists(IsWon),
        _ => requiredCompletedNodes.TrueForAll(IsWon),
    };

    /// <summary>Tells, once, that the level is won. False when there is nothing to tell.</summary>
    public bool TryComplete()
    {
        if (!CanBeCompleted || IsCompleted) return false;
        Completed?.Invoke();
        var data = NodeData;
        data.handledIsCompleted = true;
        NodeData = data;
        return true;
    }

    /// <summary>Tells, once, that the level is open. False when there is nothing to tell.</summary>
    public bool TryUnlock()
    {
        if (!CanBeUnlocked || IsUnlocked) return false;
        Unlocked?.Invoke();
        var data = NodeData;
        data.handledIsUnlocked = true;
        NodeData = data;
        return true;
    }

    private static bool IsWon(string identifier) => SagaPath.GetNodeData(identifier).IsCompleted;
}
