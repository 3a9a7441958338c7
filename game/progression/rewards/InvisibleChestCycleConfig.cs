using Trelvane;

namespace Wordtug.Progression;

/// <summary>
/// The chests that endless rounds and duels give, one after another. Its key is spelt so in saved patches.
/// </summary>
public sealed class InvisibleChestCycleConfig : ConfigNode
{
    public const string ConfigKey = "InvisibleChcestCycle";

    public List<string> chestEndlessCycleList = [], chestMultiplayerCycleList = [];

    public override string Key => ConfigKey;
}
