using Trelvane;

namespace Wordtug.Progression;

/// <summary>A node of the path. It unlocks when those before it are completed, and reports each change once.</summary>
public abstract class SagaPathNode
{
    public enum RequirementType
    {
        All = 0,
        Any = 1,
    }

    /// <summary>For whoever reads the configuration.</summary>
    public string name = "";

    public string identifier = "";
    public RequirementType requirementType;
    public List<string> requiredCompletedNodes = [];

    public event Action? Completed;
    public event Action? Unlocked;

    public string DataPath => SagaPath.GetDataPathForNode(this);

    /// <summary>The player's progress as the text that is saved; it tells of every change.</summary>
    public SmartProperty<string> NodeDataProperty => SagaPath.Stored(identifier);

    /// <summary>A copy of the player's progress, parsed at every read; <see cref="SaveNodeData"/> writes.</summary>
    public virtual SagaPathNodeData NodeData => SagaPath.GetNodeData(this);

    /// <summary>Whether the level's unlocking has been reported.</summary>
    public virtual bool IsUnlocked => NodeData.handledIsUnlocked;

    /// <summary>Whether the level's completion has been reported.</summary>
    public virtual bool IsCompleted => NodeData.handledIsCompleted;

    public virtual bool CanBeCompleted => NodeData.IsCompleted;

    public virtual bool CanBeUnlocked => requiredCompletedNodes.Count == 0 || requirementType switch
    {
        RequirementType.Any => requiredCompletedNodes.Exists(IsWon),
        RequirementType.All => requiredCompletedNodes.TrueForAll(IsWon),
        _ => false,
    };

    public void SaveNodeData(SagaPathNodeData data) => SagaPath.SetDataForNode(this, data);

    /// <summary>Reports, once, that the level is won. False when there is nothing to report.</summary>
    public bool TryComplete()
    {
        if (!CanBeCompleted || IsCompleted) return false;
        Completed?.Invoke();
        var data = NodeData;   // only now: a listener may have changed it
        data.handledIsCompleted = true;
        SaveNodeData(data);
        return true;
    }

    /// <summary>Reports, once, that the level is unlocked. False when there is nothing to report.</summary>
    public bool TryUnlock()
    {
        if (!CanBeUnlocked || IsUnlocked) return false;
        Unlocked?.Invoke();
        var data = NodeData;
        data.handledIsUnlocked = true;
        SaveNodeData(data);
        return true;
    }

    private static bool IsWon(string identifier) => SagaPath.GetNodeData(identifier).IsCompleted;
}
