using Trelvane;

namespace Wordtug.Screens;

/// <summary>When players are asked to rate the game.</summary>
public sealed class RateMeConfig : ConfigNode
{
    public const string configKey = "RateMe", defaultNodeFileName = "RateMeConfig";

    public bool rateMePopupEnabled = true;
    public string sagaFirstLevelComletedID = "";
    public int sagaNextLevelsCompletedCount;
    public int endlessFirstRecordBeatedCount, endlessNextRecordBeatedCount;
    public int multiplayerFirstMatchesWonCount, multiplayerNextMatchesWonCount;
    public int popupShowCooldownInSeconds = 86400;

    public override string Key => configKey;
}
