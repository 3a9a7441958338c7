using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Lies over a locked world, and offers to open it for its fee.</summary>
public sealed class LockedWorldPanel : FrameBehaviour, ISampled
{
    public Label unlockFeeLabel = null!;
    public Image currencyImage = null!;

    /// <summary>Tells a tester that the fee is not taken.</summary>
    public SceneItem unlockWorldButton = null!;

    /// <summary>Shows the fee of a world; without one the panel goes.</summary>
    public void SetLockedStateWorld(LockedWorld? toll)
    {
        Item.IsActive = toll is not null;
        if (toll is null) return;
        unlockFeeLabel.SetNumber(toll.currencyAmount);
        currencyImage.Picture = AtlassedResourcesManager.Current.GetCurrencySprite(toll.currencyID);
        unlockWorldButton.IsActive = WSResourcesManager.config.isTestModeEnabled;
    }

    // The map's own sample is an open world.
    void ISampled.ShowSample() => SetLockedStateWorld(Item.IsActive ? SagaTweaker.config.lockedWorlds[^1] : null);
}
