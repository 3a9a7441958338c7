using Trelvane;
using Trelvane.UI;

namespace SocialIncentive;

/// <summary>Writes the reward of an incentive into a label.</summary>
public abstract class DisplayIncentiveReward : FrameBehaviour
{
    protected Incentive? incentive;

    /// <summary>Without one, the label of the same item.</summary>
    protected ILabel? label;

    public virtual void UpdateRewardLabel()
    {
        if (incentive is not null) label?.SetTextDirectly(incentive.RewardText);
    }

    /// <summary>Must set <see cref="incentive"/>.</summary>
    protected abstract void Initialize();

    protected abstract void Deinitialize();

    protected override void OnCreated()
    {
        label ??= Item.Get<ILabel>();
        if (label is null)
        {
            Log.Error("DisplayIncentiveReward requires ILabel component. Initialization fail.");
            return;
        }
        Initialize();
        if (incentive is null) Log.Error("DisplayIncentiveReward requires incentive to be set in Initialize method.");
    }

    protected override void OnActivated() => UpdateRewardLabel();

    protected override void OnDestroyed() => Deinitialize();
}
