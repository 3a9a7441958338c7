using System.Globalization;
using Trelvane;

namespace SocialIncentive;

/// <summary>What an incentive promises.</summary>
public sealed class IncentiveData
{
    public bool isEnabled;
    public int rewardCount;
    public string? rewardCurrency;

    /// <summary>The text of the reward; "{0}" is the count.</summary>
    public string rewardDisplayFormat = "+{0}";
}

/// <summary>An offer whose reward is paid once for each profile.</summary>
public class Incentive
{
    private IncentiveData incentiveData = new();
    private SmartProperty<bool> wasAwarded = new();
    private readonly SmartProperty<bool> isAvailable = new();

    public event Action? Awarded;

    public IReadonlySmartProperty<bool> IsAvailable => isAvailable;

    public bool WasAwarded
    {
        get => wasAwarded.Value;
        set
        {
            wasAwarded.Value = value;
            if (value) Awarded?.Invoke();
            UpdateAvailability();
        }
    }

    public bool IsEnabled => incentiveData.isEnabled;

    public int RewardCount => incentiveData.rewardCount;

    public string? RewardCurrency => incentiveData.rewardCurrency;

    public string RewardText =>
        string.Format(CultureInfo.InvariantCulture, incentiveData.rewardDisplayFormat, RewardCount);

    /// <param name="wasAwardedKey">The key under which the award is saved.</param>
    public virtual void Initialize(string wasAwardedKey, IncentiveData data)
    {
        incentiveData = data;
        wasAwarded = Core.Data.GetProperty(wasAwardedKey, false);
        wasAwarded.ValueChanged += _ => UpdateAvailability();
        UpdateAvailability();
    }

    /// <summary>Changes the data only; availability follows at its next evaluation.</summary>
    public void Enable() => incentiveData.isEnabled = true;

    /// <inheritdoc cref="Enable"/>
    public void Disable() => incentiveData.isEnabled = false;

    public virtual bool CheckAvailability() => !WasAwarded && IsEnabled && RewardCount > 0;

    protected void UpdateAvailability() => isAvailable.Value = CheckAvailability();
}
