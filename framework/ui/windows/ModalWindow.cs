using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Locks everything below it while it is there.</summary>
public class ModalWindow : FocusableWindow
{
    public override int HierarchyPower => 4;
    public override int RenderLayer => 4;
    public override int RenderOffset => HierarchyPower;

    // Of several, only the one on top takes input.
    protected internal override bool CanBeEnabled =>
        ParentHierarchy is not { } hierarchy || hierarchy.CurrentFocusedWindow == this;

    // What lies in front takes the input: a window that nobody sees must not be pressed.
    internal override bool IsStrongerThan(FocusableWindow other) => other is ModalWindow
        ? (RenderLayer, RenderOffset).CompareTo((other.RenderLayer, other.RenderOffset)) > 0
        : base.IsStrongerThan(other);

    protected override void ExecuteShow(ShowCallArgs args)
    {
        if (!args.IsTerminated) ParentHierarchy?.Lock(this);
        base.ExecuteShow(args);
    }

    protected override void HideSuccessful(HideCallArgs args)
    {
        base.HideSuccessful(args);
        if (IsHidden) ParentHierarchy?.Unlock(this);   // not when somebody who heard of it has shown it again
    }
}
