using Trelvane;
using Wordtug.Play;

namespace Wordtug;

/// <summary>The game's own main settings.</summary>
public sealed class GameConfig : ConfigNode
{
    public const string configKey = "Game", defaultNodeFileName = "GameConfig";

    public enum InAppBehaviour
    {
        Regular = 0,
        Unlimited = 1,
        Disabled = 2,
    }

    public bool isTestModeEnabled;

    /// <summary>All tutorials count as finished.</summary>
    public bool isTutorialDisabled;

    public InAppBehaviour inAppBehaviour;

    /// <summary>Players of one identifier meet each other in duels.</summary>
    public string photonID = "";

    /// <summary>The languages that have a word database; the first one is the default.</summary>
    [WordsBaseLanguageSelector] public List<string> wordsBasesLanguages = [];

    /// <summary>The languages in which the game can be read; the first one is the default.</summary>
    public List<string> localeLanguages = [];

    [ThemeSelector] public List<string> themesIDs = [];
    public List<TutorialEntry> tutorialEntries = [];
    public int baseHintPrice = 2;

    public override string Key => configKey;
}

/// <summary>A page of the tutorial gallery. The spelling of its second field is that of the configuration.</summary>
public sealed class TutorialEntry
{
    public string imageID = "";
    public string desctiptionKey = "";
}
