using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>What analytics knows of a chest or booster whose rewards are not taken yet, as saves hold it.</summary>
public sealed class ContainerParameters
{
    public bool isChest;
    public string actionType = "", containerType = "", source = "";
    public bool rewardRecieved;
    public List<ChestReward> rewards = [];
    public bool usedSpeedup;
    public int gemsSpeedupUsed, adSpeedupsUsed;

    /// <summary>None without a reroll; "decline" after one, and "accept" once its rewards are taken.</summary>
    public string? reroll;

    public ContainerParameters() { }

    /// <summary>Makes the record of a booster.</summary>
    public ContainerParameters(
        string actionType, string containerType, string source, bool rewardRecieved, IEnumerable<ChestReward> rewards)
    {
        (this.actionType, this.containerType, this.source) = (actionType, containerType, source);
        (this.rewardRecieved, this.rewards) = (rewardRecieved, [.. rewards]);
    }

    /// <summary>Makes the record of a chest.</summary>
    public ContainerParameters(string actionType, string containerType, string source, bool usedSpeedup,
        int gemsSpeedupUsed, int adSpeedupsUsed, bool rewardRecieved, IEnumerable<ChestReward> rewards)
        : this(actionType, containerType, source, rewardRecieved, rewards)
    {
        isChest = true;
        (this.usedSpeedup, this.gemsSpeedupUsed, this.adSpeedupsUsed) = (usedSpeedup, gemsSpeedupUsed, adSpeedupsUsed);
    }

    public void LogContainerInteraction()
    {
        if (isChest)
            ExponeaWrapper.LogChestInteraction(
                actionType, containerType, source, usedSpeedup, gemsSpeedupUsed, adSpeedupsUsed, rewardRecieved);
        else
            ExponeaWrapper.LogBoosterInteraction(actionType, containerType, source, rewardRecieved);
        foreach (var reward in rewards)
            ExponeaWrapper.LogReward($"{reward.type}", reward.amount, isChest ? "chest" : "booster", containerType,
                reroll, reward.rewardID, $"{reward.rarity}");
    }

    /// <summary>The player declined these rewards for others.</summary>
    public void RerollContainer(IEnumerable<ChestReward> newRewards)
    {
        (rewardRecieved, actionType, reroll) = (false, DefinedStrings.containerActionRerollOpen, "decline");
        LogContainerInteraction();
        rewards = [.. newRewards];
    }

    /// <summary>The player took the rewards, and the record is no longer kept.</summary>
    public void AcceptContainer()
    {
        rewardRecieved = true;
        if (!string.IsNullOrEmpty(reroll)) reroll = "accept";
        LogContainerInteraction();
        ExponeaWrapper.Container = null;
    }
}
