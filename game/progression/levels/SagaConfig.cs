using Trelvane;
using Wordtug.Play;

namespace Wordtug.Progression;

/// <summary>The worlds and bosses of the saga, and how far its difficulty adapts to the player.</summary>
public sealed class SagaConfig : ConfigNode
{
    public const string configKey = "Saga", defaultNodeFileName = "SagaConfig";

    /// <summary>Accepted from configurations; no rule reads them.</summary>
    public bool bribesEnabled = true;
    public float abGateFactor = 0.5f;

    public List<LockedWorld> lockedWorlds = [];
    public List<Boss> bosses = [];

    public float minimumSagaSpeedingFactor = 0.8f;
    public float minimumBossSagaSpeedingFactor = 0.8f;
    public float maximumSagaSpeedingFactor = 2;

    /// <summary>What a result of one, two and three stars changes.</summary>
    public float[] starsSpeedingFactorOffset = [0.05f, 0.02f, -0.05f];

    public float speedingPositiveFactorBossWordStep = 0.02f;
    public float speedingNegativeFactorBossWordStep = 0.01f;

    public float globalManualClassicTweakFactor = 1;
    public float globalManualOneWordAtATimeTweakFactor = 1;
    public float globalManualBossTweakFactor = 1;

    /// <summary>How much of a time challenge's time one star lasts.</summary>
    public float oldTimeChallengeToStarsFactor = 0.8f;

    public override string Key => configKey;

    public LockedWorld? GetLockedWorld(string? worldID) => lockedWorlds.Find(world => world.worldID == worldID);

    /// <summary>The boss of that identifier, or else the first one.</summary>
    public Boss GetBoss(string? bossID) => bosses.Find(boss => boss.bossID == bossID) ?? bosses[0];
}

/// <summary>A world that opens for coins or stars.</summary>
public sealed class LockedWorld
{
    [WorldSelector] public string worldID = "";
    public string currencyID = "";
    public int starsToUnlock;
    public long currencyAmount;

    /// <summary>Takes the fee; false when the player lacks it.</summary>
    public bool TryPay() => Core.Store.GetCurrencyCount(currencyID) >= currencyAmount
        && Core.Store.TryReduceCurrency(currencyID, currencyAmount);
}

/// <summary>The boss at the end of a world, with its cards.</summary>
public sealed class Boss : BotInfo
{
    public string bossID = "";
    public string bossName = "";
    public float manaRegenerationFactor = 1;
    [WorldSelector] public string worldID = "";
    public string[] cardIDs = [];
    public int[] cardLevels = [];

    /// <summary>The key of its name among the texts.</summary>
    public string NameKey => "Boss" + bossName.Replace(" ", "");

    public override float MinimumBotWordFoundTime => base.MinimumBotWordFoundTime * TimeFactor;

    public override float MaximumBotWordFoundTime => base.MaximumBotWordFoundTime * TimeFactor;

    private static float TimeFactor => StoryPathConfig.Instance.selectedLevel?.BossTimeFactor ?? 1;
}
