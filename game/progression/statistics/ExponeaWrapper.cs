using Trelvane;

namespace ExponeaEvents;

/// <summary>Where the game tells what the player did. So far that only counts adverts and fills the log.</summary>
public static class ExponeaWrapper
{
    /// <param name="action">"offered", "declined", "played", "canceled" or "finished"; only the last counts.</param>
    /// <param name="location">Where in the game, such as "level_reward".</param>
    /// <param name="rewardType">Such as "coins".</param>
    public static void LogAdView(
        string action, string location, string rewardType, int rewardAmount, bool isInterstitial = false)
    {
        if (action != "finished") return;
        MonetizationStatistics.AddTotalAds();
        Log.InfoFormat("Ad_View: {0} at {1} for {2} {3}, {4} today", isInterstitial ? "interstitial" : "video",
            location, rewardAmount, rewardType, MonetizationStatistics.GetTotalAdsLast24Hours());
    }

    /// <param name="cause">Such as "item_purchase" or "buy_more_time".</param>
    public static void LogGemsPayment(string cause, int price, int amount, string purchasedItem) =>
        LogPayment("Gems_payment", cause, price, amount, purchasedItem);

    /// <inheritdoc cref="LogGemsPayment"/>
    public static void LogCoinsPayment(string cause, int price, int amount, string purchasedItem) =>
        LogPayment("Coins_payment", cause, price, amount, purchasedItem);

    public static void LogLevelStart(GameMode mode, StoryPathNode node) =>
        Log.InfoFormat("Level_start: {0} {1}", mode, node.ExponeaNumber);

    public static void LogLevelEnd(GameResults results) =>
        Log.InfoFormat("Level_end: {0} with {1} stars and {2} words after {3} s",
            results.result, results.stars ?? 0, results.wordsFound, results.levelDuration);

    private static void LogPayment(string kind, string cause, int price, int amount, string purchasedItem) =>
        Log.InfoFormat("{0}: {1} for {2} {3}, because of {4}", kind, price, amount, purchasedItem, cause);
}
