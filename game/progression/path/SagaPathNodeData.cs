namespace Wordtug.Progression;

/// <summary>The player's progress at one node of a path, as saves hold it.</summary>
public class SagaPathNodeData
{
    public bool isCompleted;

    /// <summary>The map has shown that the level was won.</summary>
    public bool handledIsCompleted;

    /// <summary>The map has shown that the level can be played.</summary>
    public bool handledIsUnlocked;

    public virtual bool IsCompleted => isCompleted;
}
