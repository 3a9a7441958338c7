using Trelvane;
using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>The endless rounds to choose from, and what they ask and give.</summary>
public sealed class EndlessConfig : ConfigNode
{
    public const string ConfigKey = "Endless", defaultNodeFileName = "EndlessConfig";

    public List<EndlessScheme> endlessSchemes = [];
    public List<EndlessSlot> endlessSlots = [];
    public int dailyEndlessRewardCountLimit;
    public int mysteryRewardRefreshTimeInSeconds;
    public int[] mysteryRewardMaxPointsArray = [];
    public int levelsToUnlock;

    public override string Key => ConfigKey;

    public bool isMysteryRewardUnlocked { get => MysteryReward.Value; set => MysteryReward.Value = value; }

    private static SmartProperty<bool> MysteryReward => Core.Data.GetProperty<bool>("mystery_reward_unlocked");

    /// <summary>Whether a kind of round can be played now; one without a slot needs no opening.</summary>
    public bool IsOpen(string schemeID) => endlessSlots.Find(slot => slot.ID == schemeID) is not { IsOpen: false };
}

/// <summary>A place in the list of endless rounds, which may have to be opened first.</summary>
public sealed class EndlessSlot
{
    [EndlessSchemeSelector] public string ID = "";
    public bool isLocked;
    public string currency = "";
    public int amountToUnlock;

    /// <summary>For how many seconds a video unlocks the slot.</summary>
    public int adUnlockTime = 3600;

    public bool IsUnlocked { get => !isLocked || Unlocked.Value; set => Unlocked.Value = value; }

    /// <summary>When a video unlocked the slot.</summary>
    public DateTime unlockedTimeStamp { get => UnlockedAt.Value; set => UnlockedAt.Value = value; }

    /// <summary>A video has opened it, and that time is not over.</summary>
    public bool IsUnlockedByAdd => TimeToAdUnlockExpire < TimeSpan.Zero;

    /// <summary>It can be played now, for good or for the time of a video.</summary>
    public bool IsOpen => IsUnlocked || IsUnlockedByAdd;

    /// <summary>Negative while it lasts.</summary>
    public TimeSpan TimeToAdUnlockExpire
    {
        get
        {
            // A clock that was ahead and has been put right must not leave the round free until that date.
            if (unlockedTimeStamp > Now) UnlockForAdTime();
            return Now - unlockedTimeStamp - TimeSpan.FromSeconds(adUnlockTime);
        }
    }

    private static DateTime Now => DateTime.UnixEpoch.AddSeconds(WordsearchUtil.GetCurrentTime());

    private SmartProperty<bool> Unlocked => Core.Data.GetProperty<bool>("ENDLESS_UNLOCKED_" + ID);

    private SmartProperty<DateTime> UnlockedAt => Core.Data.GetProperty<DateTime>("ENDLESS_UNLOCKED_TIMESTAMP_" + ID);

    public void UnlockForAdTime() => unlockedTimeStamp = Now;

    /// <summary>Unlocks the slot for its price; false when the player has too little.</summary>
    public bool TryBuy()
    {
        if (!Core.Store.TryReduceCurrency(currency, amountToUnlock)) return false;
        IsUnlocked = true;
        GameSave.SaveNow();
        return true;
    }
}
