using Trelvane;
using Wordtug;
using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>What analytics could say about the player with every event.</summary>
internal static class CommonAttributes
{
    private static readonly string[] keys =
    [
        "coins_balance", "gems_balance", "max_level", "wordsearch_uid", "total_revenue", "total_payments", "total_ads",
        "payer_status", "player_name", "coins_from_IAPs", "coins_from_gameplay", "coins_from_chests", "gems_from_IAPs",
        "gems_from_gameplay", "gems_from_chests", "total_levels_played_24hours", "total_levels_won_24hours",
        "total_levels_played_72hours", "total_levels_won_72hours", "has_gates",
    ];

    public static OrderedDictionary<string, object?> Create() =>
        new(keys.Select(key => KeyValuePair.Create(key, (object?)null)));

    /// <summary>The player's id and name stay without a value.</summary>
    public static OrderedDictionary<string, object?> Fill(OrderedDictionary<string, object?> facts)
    {
        facts["coins_balance"] = Core.Store.GetCurrencyCount(DefinedStrings.softCurrency);
        facts["gems_balance"] = Core.Store.GetCurrencyCount(DefinedStrings.hardCurrency);
        facts["max_level"] = SagaStatistics.MaxLevelString;
        facts["total_revenue"] = MonetizationStatistics.TotalRevenue;
        facts["total_payments"] = MonetizationStatistics.TotalPayments;
        facts["total_ads"] = MonetizationStatistics.GetTotalAds();
        facts["payer_status"] = MonetizationStatistics.PayerStatus ? "true" : "false";
        facts["coins_from_IAPs"] = MonetizationStatistics.CoinsFromIAPs;
        facts["coins_from_gameplay"] = MonetizationStatistics.CoinsFromGameplay;
        facts["coins_from_chests"] = MonetizationStatistics.CoinsFromChests;
        facts["gems_from_IAPs"] = MonetizationStatistics.GemsFromIAPs;
        facts["gems_from_gameplay"] = MonetizationStatistics.GemsFromGameplay;
        facts["gems_from_chests"] = MonetizationStatistics.GemsFromChests;
        facts["total_levels_played"] = GameStatistics.SagaPlaysInTotal;
        facts["total_levels_won"] = GameStatistics.SagaLevelsCompletedInTotal;
        facts["total_levels_played_72hours"] = SagaStatistics.GetLevelsPlayedLast72Hours();
        facts["total_levels_won_72hours"] = SagaStatistics.GetLevelsWonLast72Hours();
        facts["total_levels_played_24hours"] = SagaStatistics.GetLevelsPlayedLast24Hours();
        facts["total_levels_won_24hours"] = SagaStatistics.GetLevelsWonLast24Hours();
        facts["has_gates"] = WSGameSettings.IsGatesVersion;
        return facts;
    }
}
