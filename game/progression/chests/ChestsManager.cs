using Trelvane;
using Trelvane.ServerTime;
using Wordtug.Play;
using Analytics = ExponeaEvents.DefinedStrings;

namespace Wordtug.Progression;

/// <summary>The chests that wait to be opened: those in the slots, and the daily free one.</summary>
public static class ChestsManager
{
    private const string ChestsKey = "CHESTS_V3", FreeChestKey = "FREE_CHEST_V1";

    public static ISignal<Action> chestCountChanged => Own.CountChanged;

    /// <summary>A chest was taken out, and is owed to the player now.</summary>
    public static ISignal<Action> ChestConsumed => Own.Consumed;

    /// <summary>An empty slot holds none.</summary>
    public static IReadOnlyList<Chest?> Chests
    {
        get => Slots.Value ?? new Chest?[GameConstants.chestSlotsLength];
        set
        {
            Slots.Value = [.. value];
            GameSave.SaveNow();
        }
    }

    public static int ChestsAmount => Chests.Count(chest => chest is not null);

    /// <summary>Only one chest of the slots hatches at a time.</summary>
    public static bool HatchingAvailable =>
        ChestsAmount > 0 && !Chests.Any(chest => chest is { state: Chest.ChestState.Hatching });

    /// <summary>The first one begins to hatch when it is first asked for; none until the time is known.</summary>
    public static Chest? FreeChest
    {
        get
        {
            if (Free.Value is null) BeginFreeChest();
            if (Free.Value is null) EngineLog.Error("returning null free chest");
            else if (IsTimeKnown) Free.Value.GetCurrentChestState();
            return Free.Value;
        }
        set
        {
            Free.Value = value;
            GameSave.SaveNow();
        }
    }

    public static bool IsFreeChestReady => FreeChest is { state: Chest.ChestState.Open };

    /// <summary>None unless the time is known and a free chest is hatching; asking begins none.</summary>
    public static int? SecondsToFreeChest =>
        IsTimeKnown && Free.Value is { state: Chest.ChestState.Hatching, TimeToHatchedChest: > 0 and var seconds }
            ? seconds : null;

    private static State Own => Stage.Current.Own<State>();

    private static SmartProperty<Chest?[]?> Slots => Core.Data.GetProperty<Chest?[]?>(ChestsKey);

    private static SmartProperty<Chest?> Free => Core.Data.GetProperty<Chest?>(FreeChestKey);

    private static bool IsTimeKnown => Core.GetService<ServerDateTime>() is null or { WasReceived: true };

    /// <summary>Always none: what is won is opened at once instead of being parked in a slot.</summary>
    public static int? GetEmptyChestSlot() => null;

    /// <summary>Puts the chest into the first empty slot; when there is none, it is lost.</summary>
    public static void AddChest(Chest chest) =>
        chest.Report(Replace(null, chest) ? Analytics.containerActionRecieved : Analytics.containerActionBlocked);

    public static void RemoveChest(Chest chest) => Replace(chest, null);

    /// <summary>Takes the chest out of its slot and owes it, in one save.</summary>
    public static void ConsumeChest(Chest? chest)
    {
        if (chest is null)
        {
            EngineLog.Error("Chest is NULL");
            return;
        }
        GameSave.IsFirstChestOpened = true;
        OwedRewards.Owe(
            new RewardsContainer(chest.ID, chest.source, chest.isSpeedupUsed, chest.gemSpeedup, chest.adSpeedups));
        RemoveChest(chest);
        Own.Consumed.Listeners?.Invoke();
    }

    public static Chest CreateFreeChest()
    {
        var chest = new Chest(DefinedStrings.chest_timed, Analytics.locationFreeChest);
        chest.StartHatching();
        return chest;
    }

    /// <summary>Takes the free chest and lets the next one hatch. A chest that is not ready stays.</summary>
    public static void ConsumeFreeChest()
    {
        if (FreeChest is not { state: Chest.ChestState.Open } ready) return;
        FreeChest = CreateFreeChest();
        ConsumeChest(ready);
    }

    /// <summary>A change inside a stored chest is unseen by the save until it is told.</summary>
    internal static void StoreChangeOf(Chest chest)
    {
        if (Free.Value == chest) Free.SendUpdateEvent(chest);
        else if (Chests.Contains(chest)) Slots.SendUpdateEvent(Slots.Value);
        else return;
        GameSave.SaveNow();
    }

    private static void BeginFreeChest()
    {
        var clock = Core.GetService<ServerDateTime>();
        clock?.ReceivedSuccessfully -= BeginFreeChest;
        if (!IsTimeKnown) clock?.ReceivedSuccessfully += BeginFreeChest;
        else if (Free.Value is null) FreeChest = CreateFreeChest();
    }

    private static bool Replace(Chest? old, Chest? next)
    {
        Chest?[] slots = [.. Chests];
        var slot = Array.IndexOf(slots, old);
        if (slot >= 0) slots[slot] = next;
        Chests = slots;
        Own.CountChanged.Listeners?.Invoke();
        return slot >= 0;
    }

    private sealed class State
    {
        public readonly Signal<Action> CountChanged = new(), Consumed = new();
    }
}
