using Trelvane.UI.Internal;

namespace Trelvane.UI;

/// <summary>What a HUD lies over.</summary>
public enum HudLayer
{
    Default = 0,
    OverStandard = 1,

    /// <summary>It also stays usable while a modal window locks the rest.</summary>
    OverModal = 2,
}

/// <summary>Lies over the screens without focus or history, and comes and goes without waiting for them.</summary>
public class HudWindow : Window
{
    public HudLayer hudLayer;
    public int renderOffset;

    /// <summary>Whether the HUD waits for its turn in the queue after all.</summary>
    public bool useQueue;

    public override int RenderLayer => 2 * (int)hudLayer + 1;
    public override int RenderOffset => renderOffset;

    protected internal override bool CanBeEnabled => hudLayer == HudLayer.OverModal || base.CanBeEnabled;

    protected internal override void Show(ShowCallArgs args)
    {
        args.SkipQueue |= !useQueue;
        base.Show(args);
    }

    protected internal override void Hide(HideCallArgs args)
    {
        args.SkipQueue |= !useQueue;
        base.Hide(args);
    }
}
