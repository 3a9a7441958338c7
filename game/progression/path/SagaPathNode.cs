namespace Wordtug.Progression;

/// <summary>A node of the path. It unlocks when those before it are completed, and reports each change once.</summary>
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

    /// <summary>A copy of the player's progress at this node; changes count only once it is set again.</summary>
    public StoryPathNodeData NodeData
    {
        get => SagaPath.GetNodeData(identifier);
        set => SagaPath.SetDataForNode(identifier, value);
    }

    /// <summary>Whether the level's unlocking has been reported.</summary>
    public bool IsUnlocked => NodeData.handledIsUnlocked;

    /// <summary>Whether the level's completion has been reported.</summary>
    public bool IsCompleted => NodeData.handledIsCompleted;

    public bool CanBeCompleted => NodeData.IsCompleted;

    public bool CanBeUnlocked => requiredCompletedNodes.Count == 0 || requirementType switch
    {
        RequirementType.Any => requiredCompletedNodes.Exists(IsWon),
        _ => requiredCompletedNodes.TrueForAll(IsWon),
    };

    /// <summary>Reports, once, that the level is won. False when there is nothing to report.</summary>
    public bool TryComplete()
    {
        if (!CanBeCompleted || IsCompleted) return false;
        Completed?.Invoke();
        var data = NodeData;
        data.handledIsCompleted = true;
        NodeData = data;
        return true;
    }

    /// <summary>Reports, once, that the level is unlocked. False when there is nothing to report.</summary>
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
