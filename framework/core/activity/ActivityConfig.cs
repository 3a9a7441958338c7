namespace Trelvane;

public sealed class ActivityConfig : ConfigNode
{
    public const string ConfigKey = "activityConfig";

    /// <summary>The sub-state that stands on top during an activity.</summary>
    public string activityStateKey = "activity";

    public override string Key => ConfigKey;
}
