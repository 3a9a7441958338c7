using Trelvane;

namespace ExponeaEvents;

/// <summary>Counts where the player's coins and gems came from, and the adverts that were watched.</summary>
public static class MonetizationStatistics
{
    private static readonly SavedTimes ads = new("total_ads_list");

    /// <summary>From the shop.</summary>
    public static int CoinsFromIAPs => Counter("coins_from_IAPs").Value;

    /// <summary>From levels.</summary>
    public static int CoinsFromGameplay => Counter("coins_from_gameplay").Value;

    public static int CoinsFromChests => Counter("coins_from_chests").Value;
    public static int GemsFromIAPs => Counter("gems_from_IAPs").Value;
    public static int GemsFromGameplay => Counter("gems_from_gameplay").Value;
    public static int GemsFromChests => Counter("gems_from_chests").Value;

    public static void AddCoinsFromIAPs(int amount) => Counter("coins_from_IAPs").Value += amount;

    public static void AddCoinsFromGameplay(int amount) => Counter("coins_from_gameplay").Value += amount;

    public static void AddCoinsFromChests(int amount) => Counter("coins_from_chests").Value += amount;

    public static void AddGemsFromIAPs(int amount) => Counter("gems_from_IAPs").Value += amount;

    public static void AddGemsFromGameplay(int amount) => Counter("gems_from_gameplay").Value += amount;

    public static void AddGemsFromChests(int amount) => Counter("gems_from_chests").Value += amount;

    /// <summary>An advert was watched to its end.</summary>
    public static void AddTotalAds() => ads.Add();

    public static int GetTotalAds() => ads.Count();

    public static int GetTotalAdsLast24Hours() => ads.Count(SavedTimes.DaySeconds);

    private static SmartProperty<int> Counter(string key) => Core.Data.GetProperty<int>(key);
}
