using System.Globalization;
using System.Text;
using Trelvane;
using Wordtug;
using Wordtug.Play;
using Wordtug.Progression;

namespace ExponeaEvents;

/// <summary>Reports levels to analytics, and only to the game's log what the player bought and watched.</summary>
public static partial class ExponeaWrapper
{
    // Only the first levels have events of their own.
    private const int NumberedLevels = 40;

    // A slash, not a line break: whoever reads the log splits at it.
    private const string EntryEnd = "/n";

    /// <summary>The chest or booster that is being opened; kept over a restart.</summary>
    public static ContainerParameters? Container { get => KeptContainer.Value; set => KeptContainer.Value = value; }

    /// <summary>What is known of an advert that has not finished; kept over a restart.</summary>
    public static Dictionary<string, object?>? AdvertAttributes
    {
        get => KeptAdvertAttributes.Value;
        set => KeptAdvertAttributes.Value = value;
    }

    private static SmartProperty<ContainerParameters?> KeptContainer =>
        Core.Data.GetProperty<ContainerParameters?>("exponea_container");

    private static SmartProperty<Dictionary<string, object?>?> KeptAdvertAttributes =>
        Core.Data.GetProperty<Dictionary<string, object?>?>("exponea_advertAttributes");

    private static State Now => Stage.Current.Own<State>();

    /// <param name="node">Of a saga level.</param>
    /// <param name="scheme">Of any other round.</param>
    public static void LogLevelStart(
        GameMode mode, MultiplayerMode? multiplayerMode = null, StoryPathNode? node = null, Scheme? scheme = null)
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
        AdvertAttributes = null;
        Write("Ad_View", EntryEnd,
            ("total_daily_ads", MonetizationStatistics.GetTotalAdsLast24Hours()), ("action", action),
            ("location", location), ("reward_type", rewardType), ("reward_amount", rewardAmount),
            ("ad_source", adSource), ("ad_type", isInterstitial ? "interstitial" : "video"));
    }

    /// <param name="cause">Such as "item_purchase" or "buy_more_time".</param>
    public static void LogGemsPayment(
        string cause, int price, int amount, string purchasedItem, string? rarity = null) =>
        WritePayment("Gems_payment", cause, price, amount, purchasedItem, rarity);

    /// <inheritdoc cref="LogGemsPayment"/>
    public static void LogCoinsPayment(
        string cause, int price, int amount, string purchasedItem, string? rarity = null) =>
        WritePayment("Coins_payment", cause, price, amount, purchasedItem, rarity);

    public static void LogShopOpen(string shopID) => Log.Info($"shop_opened: Key: shop_id ,Value: {shopID}");

    public static void LogShopItemClicked(string itemID, int price, string currency, string? rarity = null) =>
        Write("shop_item_clicked", ", ",
            ("currency", ChangeCurrencyName(currency)), ("price", price), ("item_id", itemID), ("rarity", rarity));

    /// <summary>Makes the common attributes anew, without values.</summary>
    public static IReadOnlyDictionary<string, object?> CreateCommonAttributes() =>
        Now.commonAtributes = CommonAttributes.Create();

    /// <summary>What there is to know about the player; the same map each time, with the values of now.</summary>
    public static IReadOnlyDictionary<string, object?> GetCommonAtributes() =>
        CommonAttributes.Fill(Now.commonAtributes ??= CommonAttributes.Create());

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

    private static void WritePayment(string name, string cause, int price, int amount, string item, string? rarity) =>
        Write(name, EntryEnd,
            ("cause", cause), ("price", price), ("amount", amount), ("purchased_item", item), ("rarity", rarity));

    private static void Write(string name, string entryEnd, params ReadOnlySpan<(string Key, object? Value)> facts)
    {
        var line = new StringBuilder(name).Append(": ");
        foreach (var (key, value) in facts)
            line.Append(CultureInfo.InvariantCulture, $"Key: {key} Value: {value}{entryEnd}");
        Log.Info(line.ToString());
    }

    private sealed class State
    {
        public LevelContext? LastLevel;
        public OrderedDictionary<string, object?>? commonAtributes;
    }
}
