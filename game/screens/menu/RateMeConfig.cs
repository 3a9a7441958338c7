using Trelvane;

namespace Wordtug.Screens;

/// <summary>Accepted from configurations; no rule reads it. Remote parameters tell when players are asked.</summary>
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
