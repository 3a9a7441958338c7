using Trelvane;

namespace Wordtug.Play;

/// <summary>The duels to choose from, and the bots that step in when no player is found.</summary>
public sealed class MultiplayerConfig : ConfigNode
{
    public const string ConfigKey = "Multiplayer", DefaultFileName = "MultiplayerConfig";

    public List<BettingScheme> bettingSchemes = [];
    public List<BotForMultiplayer> bots = [];

    /// <summary>Within so many seconds a duel can be entered so often for a video.</summary>
    public int playForVideoTimeLimitInSeconds, playForVideoCountLimit;

    public int levelsToUnlock;

    public override string Key => ConfigKey;

    /// <summary>The bot for a scheme, or else the first one.</summary>
    public BotForMultiplayer GetBot(string schemeID) => bots.Find(bot => bot.bettingSchemeID == schemeID) ?? bots[0];
}

/// <summary>The rules of a duel.</summary>
public sealed class BettingScheme : Scheme
{
    public TOWSetup towSetup = new();
    public bool isCardsActive;
}

/// <summary>How quickly a bot finds words, in seconds.</summary>
public abstract class BotInfo
{
    public float agression, hastiness;
    public float minimumBotWordFoundTime, maximumBotWordFoundTIme;

    /// <summary>
    /// The bot's times near the rope's ends: it hurries when it has nearly lost, and slows down when the player has.
    /// </summary>
    public float minimumWordFoundTimeOnTheEdgeCut, maximumWordFoundTimeOnTheEdgeCut,
        minimumWordFoundTimePlayerOnTheEdgeExtend, maximumWordFoundTimePlayerOnTheEdgeExtend;

    public virtual float MinimumBotWordFoundTime => minimumBotWordFoundTime;

    public virtual float MaximumBotWordFoundTime => maximumBotWordFoundTIme;
}

/// <summary>The bot for one kind of duel.</summary>
public sealed class BotForMultiplayer : BotInfo
{
    [BettingSchemeSelector] public string bettingSchemeID = "";
    public int minimumBotCardUseTime, maximumBotCardUseTime;

    /// <summary>The chances that a card in the bot's deck is epic or rare, from 0 to 1.</summary>
    public float chanceForEpic, chanceForRare;
}
