using Trelvane;

namespace Wordtug.Play;

/// <summary>The default rules of a duel; a room sends only where it differs.</summary>
public sealed class StandardRulesConfig : ConfigNode
{
    public const string ConfigKey = "Rules", defaultNodeFileName = "StandardRulesConfig";

    public bool isHintsAvailable;
    public CluesVisibility cluesVisibility;
    public bool isCategoryVisible;

    /// <summary>The limits of a word's and a round's time, in seconds.</summary>
    public float minWordTime, maxWordTime, minGameTime, maxGameTime;

    public bool isCardsActive;
    public int tugOfWarSize;

    public override string Key => ConfigKey;
}
