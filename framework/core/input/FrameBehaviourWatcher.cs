namespace Trelvane;

/// <summary>Tells others what happens to the item that it is put on.</summary>
public sealed class FrameBehaviourWatcher : FrameBehaviour
{
    public event Action? Enabled;
    public event Action? Disabled;
    public event Action? Destroyed;

    protected override void OnActivated() => Enabled?.Invoke();

    protected override void OnDeactivated() => Disabled?.Invoke();

    protected override void OnDestroyed() => Destroyed?.Invoke();
}
