namespace Trelvane.UI.Internal;

/// <summary>Stands above the windows of a scene, so that the window service finds them.</summary>
public sealed class WindowGroup : FrameBehaviour
{
    /// <summary>The first window in each branch below the group.</summary>
    public Window[] GetWindows() => [.. Item.GetFirstComponents<Window>()];

    protected override void OnCreated()
    {
        foreach (var window in GetWindows())
            window.Item.IsActive = false;
    }
}

/// <summary>Marks what only held windows together in their scene; it goes once they are registered.</summary>
public sealed class PurgeableUIHierarchy : FrameBehaviour;
