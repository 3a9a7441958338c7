using Trelvane.UI.Internal;
using Trelvane.Worker;

namespace Trelvane.UI;

/// <summary>A request to show or hide an element that waits for its turn.</summary>
public abstract class UITask(UIElement targetElement, ShowHideCallArgs args) : Task
{
    public UIElement TargetElement => targetElement;

    public override void Execute()
    {
        base.Execute();
        args.SuccessCallback += Success;
        args.FailCallback += Fail;
        Invoke();
    }

    /// <summary>Reports the request as failed.</summary>
    public override void Abort()
    {
        base.Abort();
        args.Terminate();
    }

    public override bool IsValidTask() => targetElement.IsAlive();

    public override bool IsTheSameAs(Task other) => other.GetType() == GetType() && Targets(other);

    // To show what is there already changes nothing: the hide that follows must still come, and the other way round.
    public override bool WouldCancel(Task other) =>
        other.GetType() != GetType() && Targets(other) && other is UITask { HasEffect: true };

    protected abstract bool HasEffect { get; }

    protected abstract void Invoke();

    private bool Targets(Task other) => other is UITask task && task.TargetElement == targetElement;
}

public sealed class UIShowElementTask(UIElement target, ShowCallArgs args) : UITask(target, args)
{
    protected override bool HasEffect => !TargetElement.IsShowing && !TargetElement.IsVisible;

    protected override void Invoke() => TargetElement.InvokeShow(args);
}

public sealed class UIHideElementTask(UIElement target, HideCallArgs args) : UITask(target, args)
{
    protected override bool HasEffect => !TargetElement.IsHiding && !TargetElement.IsHidden;

    protected override void Invoke() => TargetElement.InvokeHide(args);
}
