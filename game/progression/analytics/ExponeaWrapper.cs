using System.Globalization;
using System.Text;
using Trelvane;
using Wordtug;
using Wordtug.Play;
using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>Reports to analytics what the player did.</summary>
public static class ExponeaWrapper
{
    // Only the first levels have events of their own.
    private const int NumberedLevels = 40;

    private static State Now => Stage.Current.Own<State>();

    /// <param name="node">Of a saga level.</param>
    /// <param name="scheme">Of any other round.</param>
    public static void LogLevelStart(
        GameMode mode, StoryPathNode? node = null, Scheme? scheme = null, MultiplayerMode? multiplayerMode = null)
    {
        Now.LastLevel = new LevelContext(mode, multiplayerMode, node, scheme);
        Track("level_start", Now.LastLevel.Describe());
    }

    /// <summary>Reports the end of the level that was started last.</summary>
    public static void LogLevelEnd(GameResults results)
    {
        if (Now.LastLevel is not { } lastLevel) return;
        var facts = lastLevel.Describe();
        facts["result"] = results.result;
        facts["result_stars"] = results.stars ?? 0;
        facts["words_found"] = results.wordsFound;
        facts["hints_used"] = results.hintsUsed;
        facts["level_duration"] = results.levelDuration;
        facts["coins_received"] = results.coinsReceived;
        if (results.stars > (int)facts["most_stars_acquired"]!) facts["most_stars_acquired"] = results.stars;
        Track("level_end", facts);
    }

    /// <param name="action">Only a finished advert counts.</param>
    /// <param name="location">Where in the game, such as "level_reward".</param>
    /// <param name="rewardType">Such as "coins".</param>
    public static void LogAdView(string action, string location, string rewardType, int rewardAmount,
        string? adSource = null, bool isInterstitial = false)
    {
        if (action != DefinedStrings.adActionFinished) return;
        MonetizationStatistics.AddTotalAds();
        Write("Ad_View",
            ("total_daily_ads", MonetizationStatistics.GetTotalAdsLast24Hours()), ("action", action),
            ("location", location), ("reward_type", rewardType), ("reward_amount", rewardAmount),
            ("ad_source", adSource), ("ad_type", isInterstitial ? "interstitial" : "video"));
    }

    /// <param name="cause">Such as "item_purchase" or "buy_more_time".</param>
    public static void LogGemsPayment(string cause, int price, int amount, string purchasedItem, string rarity = "") =>
        Write("Gems_payment", ("cause", cause), ("price", price), ("amount", amount),
            ("purchased_item", purchasedItem), ("rarity", rarity));

    /// <inheritdoc cref="LogGemsPayment"/>
    public static void LogCoinsPayment(string cause, int price, int amount, string purchasedItem, string rarity = "") =>
        Write("Coins_payment", ("cause", cause), ("price", price), ("amount", amount),
            ("purchased_item", purchasedItem), ("rarity", rarity));

    public static void LogShopOpen(string shopID) => Write("shop_opened", ("shop_id", shopID));

    public static void LogShopItemClicked(string itemID, int price, string currency, string rarity = "") =>
        Write("shop_item_clicked", ("currency", ChangeCurrencyName(currency)), ("price", price), ("item_id", itemID),
            ("rarity", rarity));

    public static void LogTutorialStep(string tutorialType, string stepName, int secondsSinceLastStep,
        int stepNumber) =>
        Write("tutorial_step", ("tutorial", tutorialType), ("step", stepName), ("seconds", secondsSinceLastStep),
            ("number", stepNumber));

    public static void LogTutorialSkip(string stepName, string tutorialType) =>
        Write("tutorial_skipped", ("tutorial", tutorialType), ("step", stepName));

    public static void LogBossBribed(int levelNumber, int bribeAmount) =>
        Write("boss_bribed", ("level", levelNumber), ("amount", bribeAmount));

    public static void LogRateMePopup(string source, bool isRated) =>
        Write("rate_me", ("source", source), ("rated", isRated));

    public static void LogChestInteraction(string actionType, string chestType, string source, bool usedSpeedup,
        int gemsSpeedupUsed, int adSpeedupsUsed, bool rewardRecieved) =>
        Write("chest", ("action", actionType), ("type", chestType), ("source", source), ("speedup", usedSpeedup),
            ("gems_speedups", gemsSpeedupUsed), ("ad_speedups", adSpeedupsUsed), ("received", rewardRecieved));

    public static void LogBoosterInteraction(string actionType, string boosterType, string source,
        bool rewardRecieved) =>
        Write("booster", ("action", actionType), ("type", boosterType), ("source", source),
            ("received", rewardRecieved));

    public static void LogReward(string rewardType, int amount, string sourceType, string sourceID, string reroll = "",
        string name = "", string rarity = "") =>
        Write("reward", ("type", rewardType), ("amount", amount), ("source_type", sourceType), ("source", sourceID),
            ("reroll", reroll), ("name", name), ("rarity", rarity));

    /// <summary>Reports an uncaught exception, which stands in the log already.</summary>
    public static void LogException(string condition, string stackTrace) =>
        WSResourcesManager.qvSdkWrapper.TrackEvent("exception", new OrderedDictionary<string, object?>
        {
            ["condition"] = condition,
            ["place"] = stackTrace.Split('\n')[0].Trim(),
        });

    /// <summary>The attributes of the player that accompany analytics events.</summary>
    public static IReadOnlyDictionary<string, object?> GetCommonAtributes() => new OrderedDictionary<string, object?>
    {
        ["coins_balance"] = Core.Store.GetCurrencyCount(DefinedStrings.softCurrency),
        ["gems_balance"] = Core.Store.GetCurrencyCount(DefinedStrings.hardCurrency),
        ["max_level"] = SagaStatistics.MaxLevelString,
        ["total_revenue"] = MonetizationStatistics.TotalRevenue,
        ["total_payments"] = MonetizationStatistics.TotalPayments,
        ["total_ads"] = MonetizationStatistics.GetTotalAds(),
        ["payer_status"] = MonetizationStatistics.PayerStatus ? "true" : "false",
        ["coins_from_IAPs"] = MonetizationStatistics.CoinsFromIAPs,
        ["coins_from_gameplay"] = MonetizationStatistics.CoinsFromGameplay,
        ["coins_from_chests"] = MonetizationStatistics.CoinsFromChests,
        ["gems_from_IAPs"] = MonetizationStatistics.GemsFromIAPs,
        ["gems_from_gameplay"] = MonetizationStatistics.GemsFromGameplay,
        ["gems_from_chests"] = MonetizationStatistics.GemsFromChests,
        ["total_levels_played_24hours"] = SagaStatistics.GetLevelsPlayedLast24Hours(),
        ["total_levels_won_24hours"] = SagaStatistics.GetLevelsWonLast24Hours(),
        ["total_levels_played_72hours"] = SagaStatistics.GetLevelsPlayedLast72Hours(),
        ["total_levels_won_72hours"] = SagaStatistics.GetLevelsWonLast72Hours(),
        ["has_gates"] = WSGameSettings.IsGatesVersion,
        ["total_levels_played"] = GameStatistics.SagaPlaysInTotal,
        ["total_levels_won"] = GameStatistics.SagaLevelsCompletedInTotal,
    };

    public static string ChangeCurrencyName(string currency) => currency switch
    {
        DefinedStrings.softCurrency => DefinedStrings.rewardCoins,
        DefinedStrings.hardCurrency => DefinedStrings.rewardGems,
        _ => currency,
    };

    private static void Track(string name, IReadOnlyDictionary<string, object?> facts)
    {
        var adverts = WSResourcesManager.qvSdkWrapper;
        adverts.TrackEvent(name, facts);
        var completed = GameSave.levelsCompleted.Count;
        if (completed <= NumberedLevels)
            adverts.TrackEvent(string.Create(CultureInfo.InvariantCulture, $"{name}_{completed + 1}"));
    }

    private static void Write(string name, params ReadOnlySpan<(string Key, object? Value)> facts)
    {
        var line = new StringBuilder(name).Append(": ");
        foreach (var (key, value) in facts)
            line.Append(CultureInfo.InvariantCulture, $"Key: {key} Value: {value}/n");
        Log.Info(line.ToString());
    }

    private sealed class State
    {
        public LevelContext? LastLevel;
    }
}
