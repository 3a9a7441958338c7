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

    public override bool WouldCancel(Task other) => other.GetType() != GetType() && Targets(other);

    protected abstract void Invoke();

    private bool Targets(Task other) => other is UITask task && task.TargetElement == targetElement;
}

public sealed class UIShowElementTask(UIElement target, ShowCallArgs args) : UITask(target, args)
{
    protected override void Invoke() => TargetElement.InvokeShow(args);
}

public sealed class UIHideElementTask(UIElement target, HideCallArgs args) : UITask(target, args)
{
    protected override void Invoke() => TargetElement.InvokeHide(args);
}
