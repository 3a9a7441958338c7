using Trelvane;

namespace Wordtug.Play;

/// <summary>What players take for granted; a room tells only where it differs.</summary>
public sealed class StandardRulesConfig : ConfigNode
{
    public const string ConfigKey = "Rules";

    public bool isHintsAvailable;
    public CluesVisibility cluesVisibility;
    public bool isCategoryVisible;

    /// <summary>In seconds.</summary>
    public float minWordTime, maxWordTime, minGameTime, maxGameTime;

    public bool isCardsActive;
    public int tugOfWarSize;

    public override string Key => ConfigKey;
}
