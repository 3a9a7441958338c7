using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>Lies over everything and takes all touches while the player must wait.</summary>
public sealed class ActivityWindow : ModalWindow, IActivityWindow, IBackRequestHandler
{
    public override int RenderLayer => 0x3FFFFFFF;

    // A window that comes meanwhile, as after a change of state, must not be usable before the end either.
    public override int HierarchyPower => 0x3FFFFFFF;

    public void ProcessBackRequest() =>
        Log.Info("ActivityWindow is blocking back requests during an activity.");

    // Whoever waits for the end of an activity must not wait for other windows too.
    protected internal override void Show(ShowCallArgs args)
    {
        args.SkipQueue = true;
        base.Show(args);
    }

    protected internal override void Hide(HideCallArgs args)
    {
        args.SkipQueue = true;
        base.Hide(args);
    }
}
