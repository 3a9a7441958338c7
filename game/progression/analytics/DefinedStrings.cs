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

    // Steps of the tutorials.
    public const string
        t050_findword1start = nameof(t050_findword1start),
        t061_findword2end = nameof(t061_findword2end),
        t062_findword3end = nameof(t062_findword3end),
        t063_findword4end = nameof(t063_findword4end),
        t111_findword1end = nameof(t111_findword1end),
        t112_findword2end = nameof(t112_findword2end),
        t113_findword3end = nameof(t113_findword3end),
        t114_findword4end = nameof(t114_findword4end),
        t141_findword1end = nameof(t141_findword1end),
        t142_findword2end = nameof(t142_findword2end),
        t143_findword3end = nameof(t143_findword3end),
        t144_findword4end = nameof(t144_findword4end),
        t145_findword5end = nameof(t145_findword5end),
        t146_findword6end = nameof(t146_findword6end),
        t130_taplevel3 = nameof(t130_taplevel3),
        t140_tapplay = nameof(t140_tapplay),
        t200_dragtoken1 = nameof(t200_dragtoken1),
        t210_swipecards = nameof(t210_swipecards),
        t212_droptoken2 = nameof(t212_droptoken2),
        t290_battleend = nameof(t290_battleend),
        t341_world1 = nameof(t341_world1),
        t342_worldplus = nameof(t342_worldplus),
        t343_endless = nameof(t343_endless),
        t344_multi = nameof(t344_multi),
        t345_store = nameof(t345_store),
        t346_cards = nameof(t346_cards),
        t347_avatar = nameof(t347_avatar);
}
