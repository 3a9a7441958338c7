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

    /// <summary>A copy of the player's progress here, parsed at every read; <see cref="Change"/> writes.</summary>
    public StoryPathNodeData NodeData => SagaPath.GetNodeData(identifier);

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

    /// <summary>Changes the progress as it is stored now and stores it, so that no other change is lost.</summary>
    public void Change(Action<StoryPathNodeData> change)
    {
        var data = NodeData;
        change(data);
        SagaPath.SetDataForNode(identifier, data);
    }

    /// <summary>Reports, once, that the level is won. False when there is nothing to report.</summary>
    public bool TryComplete()
    {
        if (!CanBeCompleted || IsCompleted) return false;
        Completed?.Invoke();
        Change(data => data.handledIsCompleted = true);
        return true;
    }

    /// <summary>Reports, once, that the level is unlocked. False when there is nothing to report.</summary>
    public bool TryUnlock()
    {
        if (!CanBeUnlocked || IsUnlocked) return false;
        Unlocked?.Invoke();
        Change(data => data.handledIsUnlocked = true);
        return true;
    }

    private static bool IsWon(string identifier) => SagaPath.GetNodeData(identifier).IsCompleted;
}
