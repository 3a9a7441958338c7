using Trelvane;

namespace SocialIncentive;

/// <summary>Switches its item on or off by whether an incentive is available.</summary>
public abstract class ActivateWithIncentive : FrameBehaviour
{
    /// <summary>True: the item is active while the incentive is available; false: while it is not.</summary>
    public bool stateWithIncentive = true;

    protected Incentive? incentive;

    protected virtual bool IsIncentiveAvailable => incentive?.IsAvailable.Value ?? false;

    /// <summary>Must set <see cref="incentive"/>.</summary>
    protected abstract void Initialize();

    protected abstract void Deinitialize();

    protected void OnIncentiveDataUpdate() => Item.IsActive = IsIncentiveAvailable == stateWithIncentive;

    /// <summary>Switches the item; it has the form of a watcher of <see cref="Incentive.IsAvailable"/>.</summary>
    protected void UpdateAvailability(bool isAvailable) => OnIncentiveDataUpdate();

    protected override void OnCreated()
    {
        Initialize();
        if (incentive is null) Log.Error("ActivateWithIncentive requires incentive to be set in Initialize method.");
    }

    protected override void OnActivated() => OnIncentiveDataUpdate();

    protected override void OnDestroyed() => Deinitialize();
}
