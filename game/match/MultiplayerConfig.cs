using Trelvane;

namespace Wordtug.Play;

/// <summary>The duels to choose from, and who steps in when no player is found.</summary>
public sealed class MultiplayerConfig : ConfigNode
{
    public const string ConfigKey = "Multiplayer";

    public List<BettingScheme> bettingSchemes = [];
    public List<BotForMultiplayer> bots = [];

    /// <summary>Within so many seconds a duel can be entered so often for a video.</summary>
    public int playForVideoTimeLimitInSeconds, playForVideoCountLimit;

    public int levelsToUnlock;

    public override string Key => ConfigKey;

    /// <summary>The opponent for a scheme, or else the first one.</summary>
    public BotForMultiplayer GetBot(string schemeID) => bots.Find(bot => bot.bettingSchemeID == schemeID) ?? bots[0];
}

/// <summary>The rules of a duel.</summary>
public sealed class BettingScheme : Scheme
{
    public TOWSetup towSetup = new();
    public bool isCardsActive;
}

/// <summary>How quickly the computer finds words, in seconds.</summary>
public abstract class BotInfo
{
    public float agression, hastiness;
    public float minimumBotWordFoundTime, maximumBotWordFoundTIme;

    /// <summary>It hurries when it is nearly lost, and takes its time when the player is.</summary>
    public float minimumWordFoundTimeOnTheEdgeCut, maximumWordFoundTimeOnTheEdgeCut,
        minimumWordFoundTimePlayerOnTheEdgeExtend, maximumWordFoundTimePlayerOnTheEdgeExtend;
}

/// <summary>The computer's player for one kind of duel.</summary>
public sealed class BotForMultiplayer : BotInfo
{
    public string bettingSchemeID = "";
    public int minimumBotCardUseTime, maximumBotCardUseTime;

    /// <summary>Of a card in its deck, from 0 to 1.</summary>
    public float chanceForEpic, chanceForRare;
}
