using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>A window that can have the focus: then it lies in front and hears Back. A click focuses it.</summary>
public class FocusableWindow : Window, IFocusable, IPointerClick
{
    public event Action? Focused;
    public event Action? Unfocused;

    public bool IsFocused { get; private set; }
    public override int HierarchyPower => 2;
    public override int RenderLayer => 2;
    public override int RenderOffset => IsFocused ? 1 : 0;

    public virtual void OnPointerClick(PointerEvent pointer)
    {
        if (IsFocused || IsInTransition || !IsEnabled || ParentHierarchy is not { } hierarchy) return;
        hierarchy.Focus(this);
        hierarchy.UpdateRenderQueue(this);
    }

    /// <summary>Whether this window keeps the focus when the other one comes.</summary>
    internal virtual bool IsStrongerThan(FocusableWindow other) => HierarchyPower > other.HierarchyPower;

    /// <summary>Gives or takes the focus; false when nothing changes.</summary>
    internal bool SetFocus(bool isFocused)
    {
        if (IsFocused == isFocused) return false;
        IsFocused = isFocused;
        Run(isFocused ? Focused : Unfocused);
        LogElementEvent(isFocused ? "Focused" : "Unfocused");
        return true;
    }

    protected override void ExecuteShow(ShowCallArgs args)
    {
        // Back would go to a window that nobody sees.
        if (!args.IsTerminated && !IsFocused) ParentHierarchy?.Focus(this);
        base.ExecuteShow(args);
    }

    protected override void ExecuteHide(HideCallArgs args)
    {
        if (args.UnfocusAtStart) ParentHierarchy?.Unfocus(this);
        base.ExecuteHide(args);
    }

    protected override void HideSuccessful(HideCallArgs args)
    {
        if (!args.UnfocusAtStart) ParentHierarchy?.Unfocus(this);
        base.HideSuccessful(args);
    }
}

/// <summary>A focusable window that gives up the focus as soon as it begins to hide.</summary>
public class FreeWindow : FocusableWindow
{
    protected internal override void Hide(HideCallArgs args)
    {
        args.UnfocusAtStart = true;
        base.Hide(args);
    }
}
