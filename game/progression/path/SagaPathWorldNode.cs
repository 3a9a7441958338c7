/*
 * Binds a map object to a path node through Initialize, then passes the node's events and the
 * clicks, sorted by whether its unlocking was reported, to overridable hooks.
 */
using Trelvane;

namespace Wordtug.Progression;

/// <summary>Shows a node of the path on its map, and is notified when that is unlocked or completed.</summary>
public class SagaPathWorldNode : FrameBehaviour, IPointerClick, IClickable
{
    public SagaPathNode? Node { get; set; }

    public bool IsUnlocked => Node is { IsUnlocked: true };

    /// <summary>
    /// Also true while no node is set.
    /// </summary>
    public bool IsLocked => !IsUnlocked;

    public bool IsCompleted => Node is { IsCompleted: true };

    public virtual bool IsClickable => IsUnlocked;

    public virtual void Initialize(SagaPathNode? node)
    {
        if (node is null)
        {
            Exceptions.Throw(new ArgumentException("nodeData"));
            return;
        }
        UntilDestroyed.EndAll();   // it may have shown another stop before
        Node = node;
        node.Completed += OnCompleted;
        node.Unlocked += OnUnlocked;
        // Captures the parameter, not the property, so the handler leaves the old node even after
        // Node has changed.
        UntilDestroyed.Add(() => node.Completed -= OnCompleted);
        UntilDestroyed.Add(() => node.Unlocked -= OnUnlocked);
    }

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (Node is null) Log.Error("Node data is not set");
        else if (IsUnlocked) OnSelectedWhenUnlocked();
        else OnSelectedWhenLocked();
    }

    protected virtual void OnSelectedWhenUnlocked() { }

    protected virtual void OnSelectedWhenLocked() { }

    /// <summary>
    /// Runs before TryComplete stores its flag, so IsCompleted is still false here.
    /// </summary>
    protected virtual void OnCompleted() { }

    /// <summary>
    /// Likewise, IsUnlocked and IsClickable still give their old values during this call.
    /// </summary>
    protected virtual void OnUnlocked() { }
}
