using Trelvane;

namespace Wordtug.Progression;

/// <summary>
/// Two lists of chests, accepted from configurations; no rule reads them. Its key is spelt so in saved patches.
/// </summary>
public sealed class InvisibleChestCycleConfig : ConfigNode
{
    public const string ConfigKey = "InvisibleChcestCycle";

    public List<string> chestEndlessCycleList = [], chestMultiplayerCycleList = [];

    public override string Key => ConfigKey;
}
