namespace Wordtug.Progression;

/// <summary>Looks up what the configuration says of chests.</summary>
public static class ChestRewardsManager
{
    public static RewardsConfig config => WSResourcesManager.rewardsConfig;

    public static ChestData? GetChestData(string id) => config.chests.Find(chest => chest.ID == id);
}
