using Trelvane;
using Trelvane.UI;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>Lies over a locked world, and offers to open it for its fee.</summary>
public sealed class LockedWorldPanel : FrameBehaviour
{
    public Label unlockFeeLabel = null!;
    public Image currencyImage = null!;

    /// <summary>Tells a tester that the fee is not taken.</summary>
    public SceneItem unlockWorldButton = null!;

    private World? world;
    private LockedWorld? toll;

    public event Action? Unlocked;

    /// <summary>Shows the fee of a world; over an open one the panel goes.</summary>
    public void SetLockedStateWorld(World shown)
    {
        world = shown;
        toll = world.IsUnlocked ? null : SagaTweaker.config.GetLockedWorld(world.WorldID);
        Item.IsActive = toll is not null;
        if (toll is null) return;
        unlockFeeLabel.SetNumber(toll.currencyAmount);
        currencyImage.Picture = AtlassedResourcesManager.GetCurrencySprite(toll.currencyID);
        unlockWorldButton.IsActive = WSResourcesManager.config.isTestModeEnabled;
    }

    public void UnlockButton()
    {
        if (toll is null) return;
        if (!WSResourcesManager.config.isTestModeEnabled && !TryPay(toll))
        {
            CoinsShopWindow.OpenFor(toll.currencyID);
            return;
        }
        world?.UnlockWorld();
        GameSave.SaveNow();
        Core.Audio.Play("levelUnlocked");
        Unlocked?.Invoke();
    }

    private static bool TryPay(LockedWorld toll) => Core.Store.GetCurrencyCount(toll.currencyID) >= toll.currencyAmount
        && Core.Store.TryReduceCurrency(toll.currencyID, toll.currencyAmount);
}
