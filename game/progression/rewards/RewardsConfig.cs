using Trelvane;

namespace Wordtug.Progression;

/// <summary>What chests and boosters are worth, and how long they take.</summary>
public sealed class RewardsConfig : ConfigNode
{
    public const string ConfigKey = "Rewards";

    public List<ChestData> chests = [];

    /// <summary>What a booster may hold. The first three rows are cards, by rarity.</summary>
    public List<RewardWeight> rewardWeights = [];

    public List<RewardWeight> chestRewardWeights = [];

    /// <summary>Sometimes a booster is worth more; the chances add up to 1.</summary>
    public List<FinalTotalBoosterValueChanceToMultiplyFactorPair> FTBVPairs = [];

    public float bronzeBoosterWeight, silverBoosterWeight, goldBoosterWeight;

    /// <summary>What is left of a booster's value once no card needs copies.</summary>
    public float shareWithoutCards = 1;

    public float basePointsOnAverageCardLevelZero, NPoint;

    /// <summary>The coins that one unit of a reward stands for.</summary>
    public float baseNCoin;

    /// <summary>The seconds that a video takes off a chest's time.</summary>
    public int AdVideoReduceUnlockTime;

    public List<RerollParameters> rewardsRerollParameters = [];

    public override string Key => ConfigKey;

    public float NCoin => baseNCoin;
}

/// <summary>A kind of chest.</summary>
public sealed class ChestData
{
    public string ID = "";
    public float weight;

    /// <summary>The seconds until the chest is unlocked.</summary>
    public int unlockTime;

    /// <summary>The gems that it costs to open the chest at once.</summary>
    public int unlockPrice;

    public float goldMinFactor = 0.3f, goldMaxFactor = 0.35f;
    public int gemsMinAmount, gemsMaxAmount;

    /// <summary>A theme and a card that come with it, if any.</summary>
    public string unlockedTopic = "", unlockedOnBoardEffect = "";
}

/// <summary>What one unit of a reward counts, and how often it is drawn.</summary>
public sealed class RewardWeight
{
    public string ID = "";
    public float weight, drawingWeight;
    public float silverChestDrawingWeight, goldChestDrawingWeight, dailyChestDrawingWeight;
}

public sealed class FinalTotalBoosterValueChanceToMultiplyFactorPair
{
    public float chance, multiplyFactor;
}

/// <summary>What another draw from a container costs.</summary>
public sealed class RerollParameters
{
    public string itemID = "";
    public bool isAdAvailable;
    public int baseRerollCost;
    public string currencyID = "";
}
