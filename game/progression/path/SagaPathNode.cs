using System.Runtime.Serialization;
using Trelvane;

namespace Wordtug.Progression;

/// <summary>A node of the path. It unlocks when those before it are completed, and reports each change once.</summary>
public abstract class SagaPathNode : IDeserializationCallback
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

    private (string Text, SagaPathNodeData Data)? parsed;

    public event Action? Completed;
    public event Action? Unlocked;

    public string DataPath => SagaPath.GetDataPathForNode(this);

    /// <summary>The player's progress as the text that is saved; it tells of every change.</summary>
    public SmartProperty<string> NodeDataProperty => SagaPath.Stored(identifier);

    /// <summary>The player's progress. Every write replaces the record, so it must not be kept over a wait.</summary>
    public virtual SagaPathNodeData NodeData
    {
        get
        {
            var text = NodeDataProperty.Value;
            if (parsed?.Text != text) parsed = null;
            return (parsed ??= (text, SagaPath.GetNodeData(this))).Data;
        }
    }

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

    /// <summary>The progress is read at its first use, since the configuration is there before the save.</summary>
    public virtual void OnDeserialization(object? sender) => parsed = null;

    /// <summary>Stores what was changed in <see cref="NodeData"/>.</summary>
    public void SaveNodeData()
    {
        SagaPath.SetDataForNode(this, NodeData);
        parsed = null;
    }

    /// <summary>Reports, once, that the level is won. False when there is nothing to report.</summary>
    public bool TryComplete()
    {
        if (!CanBeCompleted || IsCompleted) return false;
        Completed?.Invoke();
        NodeData.handledIsCompleted = true;
        SaveNodeData();
        return true;
    }

    /// <summary>Reports, once, that the level is unlocked. False when there is nothing to report.</summary>
    public bool TryUnlock()
    {
        if (!CanBeUnlocked || IsUnlocked) return false;
        Unlocked?.Invoke();
        NodeData.handledIsUnlocked = true;
        SaveNodeData();
        return true;
    }

    private static bool IsWon(string identifier) => SagaPath.GetNodeData(identifier).IsCompleted;
}
