using System.Collections;
using ExponeaEvents;
using Trelvane;
using Wordtug.Play;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Progression;

/// <summary>A chest that takes time to hatch before it can be opened, as saves hold it.</summary>
public sealed class Chest
{
    public ChestState state;
    public string ID = "";

    /// <summary>In seconds; videos shorten it.</summary>
    public int hatchingTime;

    public bool isHatching;

    /// <summary>In Unix seconds; 0 until it hatches.</summary>
    public long hatchingStartedTimeStamp;

    public bool isSpeedupUsed;
    public string source = "";

    /// <summary>The videos that were watched for it.</summary>
    public int adSpeedups;

    /// <summary>The gems that were paid to open it at once.</summary>
    public int gemSpeedup;

    private Routine? retry;

    public Chest() { }

    public Chest(string id, string source) =>
        (ID, this.source, hatchingTime) = (id, source, ChestRewardsManager.GetChestData(id)?.unlockTime ?? 0);

    public enum ChestState
    {
        Closed = 0,
        Hatching = 1,
        Open = 2,
    }

    /// <summary>In seconds; 1 before it hatches, so that it never opens by itself.</summary>
    public int TimeToHatchedChest
    {
        get
        {
            if (hatchingStartedTimeStamp <= 0) return 1;
            var now = WordsearchUtil.GetCurrentTime();
            // A clock that was ahead and has been put right must not keep the chest shut until that date.
            if (hatchingStartedTimeStamp > now && now > 0) Change(() => hatchingStartedTimeStamp = now);
            return (int)Math.Clamp(hatchingTime + hatchingStartedTimeStamp - now, 0, hatchingTime);
        }
    }

    public string formattedTimeToHatch => WordsearchUtil.SecondsToTimeString(TimeToHatchedChest);

    /// <summary>The share of its whole time, before any video, that is still to wait.</summary>
    public float hatchedChestFactor => (float)TimeToHatchedChest / WholeTime;

    /// <summary>The gems that open it at once: fewer the longer it has hatched.</summary>
    public int OpenCost
    {
        get
        {
            var price = ChestRewardsManager.GetChestData(ID)?.unlockPrice ?? 0;
            if (state == ChestState.Closed) return price;
            return (int)Math.Ceiling((double)price * TimeToHatchedChest / WholeTime);
        }
    }

    private static int VideoSeconds => ChestRewardsManager.config.AdVideoReduceUnlockTime;

    private int WholeTime => Math.Max(1, hatchingTime + adSpeedups * VideoSeconds);

    public void StartHatching()
    {
        retry?.Stop();
        var now = WordsearchUtil.GetCurrentTime();
        if (now <= 0)
        {
            retry = Core.FrameBehaviourHost.StartRoutine(RetryHatching());
            return;
        }
        Change(() => (state, isHatching, hatchingStartedTimeStamp) = (ChestState.Hatching, true, now));
        Report(Analytics.containerActionStartOpening);
    }

    public ChestState GetCurrentChestState()
    {
        if (state == ChestState.Hatching && isHatching && TimeToHatchedChest <= 0)
            Change(() => state = ChestState.Open);
        return state;
    }

    /// <summary>Takes the time that a watched video is worth off the wait.</summary>
    public void SpeedUpByVideo()
    {
        var shortened = VideoSeconds < TimeToHatchedChest ? hatchingTime - VideoSeconds : 0;
        Change(() => (hatchingTime, adSpeedups, isSpeedupUsed) = (shortened, adSpeedups + 1, true));
    }

    /// <summary>Pays for opening it at once, or answers false when the player has too few gems.</summary>
    public bool TryPayOpenCost()
    {
        var cost = OpenCost;
        if (!Core.Store.TryReduceCurrency(DefinedStrings.hardCurrency, cost)) return false;
        ExponeaWrapper.LogGemsPayment(Analytics.causeOpenChest, cost, 1, "Chest", ID);
        Change(() => (isSpeedupUsed, gemSpeedup, state) = (true, cost, ChestState.Open));
        return true;
    }

    internal void Report(string action) => ExponeaWrapper.LogChestInteraction(
        action, ID, source, usedSpeedup: false, gemsSpeedupUsed: 0, adSpeedupsUsed: 0, rewardRecieved: false);

    // The time is not known yet.
    private IEnumerator RetryHatching()
    {
        EngineLog.Error("try start hatching");
        yield return Wait.RealSeconds(1);
        StartHatching();
    }

    private void Change(Action change)
    {
        change();
        ChestsManager.StoreChangeOf(this);
    }
}
