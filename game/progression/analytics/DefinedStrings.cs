namespace ExponeaEvents;

/// <summary>The names and values of analytics events.</summary>
public static class DefinedStrings
{
    public const string softCurrency = "Soft", hardCurrency = "Hard", hintCurrency = "hint", realCurrency = "cash";

    // What became of an advert.
    public const string
        adActionOffered = "offered",
        adActionDeclined = "declined",
        adActionPlayed = "played",
        adActionFinished = "finished",
        adActionCanceled = "canceled",
        adActionExit = "exit";

    // What became of a chest or a booster.
    public const string
        containerActionRecieved = "recieved",
        containerActionStartOpening = "start_opening",
        containerActionOriginalOpen = "original_open",
        containerActionRerollOpen = "reroll_open",
        containerActionBlocked = "blocked";

    // Where in the game it happened.
    public const string
        locationShop = "shop",
        locationSaga = "level_reward",
        locationLevelUpWindow = "leveled_up_popup",
        locationTimeChallenge = "time_challenge_mode",
        locationMultiplayer = "multiplayer_mode",
        locationHatchChest = "unlock_chest",
        locationOpenChestWindow = "opening_chest",
        locationFreeChest = "free_chest",
        locationEndlessInvisibleChestCycle = "endless_invisible_chest_cycle",
        locationMultiplayerInvisibleChestCycle = "multiplayer_invisible_chest_cycle",
        unlockEndlessRoom = "endless_unlock_room",
        locationLeague = "league";

    // What the player got.
    public const string
        rewardCoins = "coins",
        rewardGems = "gems",
        rewardHints = "hints",
        rewardMoreTime = "extra_time",
        rewardMultiplayerFreeBet = "free_coins",
        rewardReduceHatchingTime = "chest_hatch_time_reduction",
        rewardFreeReroll = "free_reroll",
        rewardUnlockMysteryReward = "unlock_mystery_reward",
        rewardUnlockEndlessRoomForTime = "unlock_endless_room_for_time";

    // What the player paid for.
    public const string
        causeCardUpgrade = "card_upgrade",
        causeItemBuy = "item_purchase",
        causeOpenChest = "open_chest",
        causeBuyMoreTime = "buy_more_time",
        causeUnlockMultiplayerPanel = "unlock_multiplayer_level",
        causeUnlockEndlessPanel = "unlock_endless_level",
        causeRerollChest = "reroll_rewards",
        causeSkipWordEndless = "skip_word_endless",
        causeMultiplayerEntryFee = "multiplayer_fee",
        itemSkipWordId = "item_skip_word";
}
