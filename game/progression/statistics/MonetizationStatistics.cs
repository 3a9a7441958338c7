using Trelvane;
using Wordtug;
using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>Counts where the player's coins and gems came from, and the adverts that were watched.</summary>
public static class MonetizationStatistics
{
    private static readonly SavedTimes
        ads = new("total_ads_list"), videoDuels = new("play_for_video_ads"), mysteryRewards = new("mystery_reward");

    public static float TotalRevenue => Revenue.Value;
    public static int TotalPayments => Counter("total_payments").Value;

    /// <summary>Whether the player has ever paid.</summary>
    public static bool PayerStatus => Payer.Value;

    /// <summary>The coins that came from the shop.</summary>
    public static int CoinsFromIAPs => Counter("coins_from_IAPs").Value;

    /// <summary>The coins that came from levels.</summary>
    public static int CoinsFromGameplay => Counter("coins_from_gameplay").Value;

    public static int CoinsFromChests => Counter("coins_from_chests").Value;
    public static int GemsFromIAPs => Counter("gems_from_IAPs").Value;
    public static int GemsFromGameplay => Counter("gems_from_gameplay").Value;
    public static int GemsFromChests => Counter("gems_from_chests").Value;

    /// <summary>When adverts were finished, in Unix seconds.</summary>
    public static IReadOnlyList<long> TotalAds => ads.All;

    public static IReadOnlyList<long> PlayForVideoAds => videoDuels.All;
    public static IReadOnlyList<long> MysteryReward => mysteryRewards.All;
    public static long UnixTimeNow => SavedTimes.UnixTimeNow;

    public static void AddCoinsFromIAPs(int amount) => Counter("coins_from_IAPs").Value += amount;

    public static void AddCoinsFromGameplay(int amount) => Counter("coins_from_gameplay").Value += amount;

    public static void AddCoinsFromChests(int amount) => Counter("coins_from_chests").Value += amount;

    public static void AddGemsFromIAPs(int amount) => Counter("gems_from_IAPs").Value += amount;

    public static void AddGemsFromGameplay(int amount) => Counter("gems_from_gameplay").Value += amount;

    public static void AddGemsFromChests(int amount) => Counter("gems_from_chests").Value += amount;

    /// <summary>Counts an advert that was watched to its end.</summary>
    public static void AddTotalAds() => ads.Add();

    public static int GetTotalAds() => ads.Count();

    public static int GetTotalAdsLast24Hours() => ads.Count(SavedTimes.DaySeconds);

    /// <summary>Counts a duel that was entered for a video.</summary>
    public static void AddPlayForVideoAds() => videoDuels.Add();

    /// <summary>Whether a video may pay for a duel now; it does only so often within a time limit.</summary>
    public static bool IsPlayForVideoAvailable() => WSResourcesManager.multiplayerConfig is var limits
        && (videoDuels.Count() == 0
            || CountRecent(videoDuels, limits.playForVideoTimeLimitInSeconds) < limits.playForVideoCountLimit);

    public static void AddUnlockedMysteryReward() => mysteryRewards.Add();

    /// <summary>How many mystery rewards were unlocked lately. Before the first one the next is free.</summary>
    public static int MysteryRewardUnlocks()
    {
        var config = WSResourcesManager.endlessConfig;
        if (mysteryRewards.Count() == 0) config.isMysteryRewardUnlocked = true;
        return CountRecent(mysteryRewards, config.mysteryRewardRefreshTimeInSeconds);
    }

    public static void AddTotalRevenue(float amount) => Revenue.Value += amount;

    public static void AddTotalPayments() => Counter("total_payments").Value++;

    public static void SetPayerStatus() => Payer.Value = true;

    public static void ResetPayerStatus() => Payer.Value = false;

    public static void ResetTotalRevenue() => Revenue.Value = 0;

    public static void ResetTotalPayments() => Counter("total_payments").Value = 0;

    public static void ResetCoinsFromIAPs() => Counter("coins_from_IAPs").Value = 0;

    public static void ResetCoinsFromGameplay() => Counter("coins_from_gameplay").Value = 0;

    public static void ResetCoinsFromChests() => Counter("coins_from_chests").Value = 0;

    public static void ResetGemsFromIAPs() => Counter("gems_from_IAPs").Value = 0;

    public static void ResetGemsFromGameplay() => Counter("gems_from_gameplay").Value = 0;

    public static void ResetGemsFromChests() => Counter("gems_from_chests").Value = 0;

    // The list is never emptied: an empty one means that it has not happened yet.
    private static int CountRecent(SavedTimes times, long seconds) =>
        times.Count(seconds) == 0 ? 0 : times.Prune(seconds);

    private static SmartProperty<float> Revenue => Core.Data.GetProperty<float>("total_revenue");

    private static SmartProperty<bool> Payer => Core.Data.GetProperty<bool>("payer_status");

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);
}
