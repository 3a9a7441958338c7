namespace Trelvane.States;

/// <summary>How many states need a scene, and how early it is loaded.</summary>
internal sealed class SceneLoadData(string name)
{
    public const int DefaultPriority = 100;

    public readonly string name = name;

    /// <summary>Locked while any state needs the scene.</summary>
    public readonly Semaphore semaphore = new();

    /// <summary>The lowest is loaded first.</summary>
    public int lastAssignedPriority = DefaultPriority;

    public void ResetPriority() => lastAssignedPriority = DefaultPriority;
}
