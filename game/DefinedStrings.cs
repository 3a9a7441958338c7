namespace Wordtug;

/// <summary>Identifiers that configuration, remote settings, saves and code share.</summary>
public static class DefinedStrings
{
    public const string softCurrency = "Soft", hardCurrency = "Hard", hintCurrency = "hint";

    public const string booster_00 = "booster_00", booster_01 = "booster_01", booster_02 = "booster_02";
    public const string chest_00 = "chest_00", chest_01 = "chest_01", chest_02 = "chest_02",
        chest_timed = "chest_timed";

    public const string iccSmall = "iccSmall", iccMedium = "iccMedium";

    /// <summary>How a round ended.</summary>
    public const string winResult = "win", loseResult = "lose", quitResult = "quit";

    /// <summary>How a button looks.</summary>
    public const string activeButton = "active", inactiveButton = "inactive", disabled = "disabled",
        shopButton = "shop", redButton = "redButton";

    /// <summary>A place in the deck without a card.</summary>
    public const string emptySlot = "emptySlot";

    /// <summary>A hole in the shade over the screen: its place and its radius.</summary>
    public const string hole0 = "_Hole0", hole0Radius = "_Hole0R";

    /// <summary>Settings that come from outside, and how they say yes and no.</summary>
    public const string TrueValue = "TRUE", FalseValue = "FALSE",
        BannersActive = "banners_active",
        InterstitialActive = "interstitial_active",
        InterstitialFreqSeconds = "interstitial_freq_seconds",
        InterstitialFreqLevels = "interstitial_freq_levels",
        InterstitialFreqVideoReset = "interstitial_freq_video_reset",
        GameAdsStartsAfterLevel = "game_ads_starts_after_level",
        RestoresToBribe = "restores_to_bribe",
        RateUsActive = "rate_us_active",
        RateUsPopupStartsAfterLevel = "rate_us_popup_starts_after_level",
        RateUsPopupInterval = "rate_us_popup_interval",
        RateUsPopupMaxPerSession = "rate_us_popup_max_per_session";

    /// <summary>Whole numbers without separators.</summary>
    public const string NumberFormat = "D0";

    public static bool IsBoosterID(string id) => id is booster_00 or booster_01 or booster_02;

    /// <summary>Whether an identifier names a configured kind of chest.</summary>
    public static bool IsChestID(string id) => WSResourcesManager.rewardsConfig.chests.Exists(chest => chest.ID == id);
}
