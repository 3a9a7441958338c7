using Trelvane;

namespace Wordtug.Progression;

/// <summary>
/// What the player has won and not yet received. It is saved together with the win, and each entry goes with its
/// payment: whenever the program ends, nothing is lost or paid twice.
/// </summary>
public static class OwedRewards
{
    /// <summary>Whether a chest or a booster waits to be opened.</summary>
    public static bool HasContainers => NextContainer is not null;

    /// <summary>The container that has been owed longest.</summary>
    public static OwedContainer? NextContainer => Containers.Value.FirstOrDefault();

    private static SmartProperty<List<OwedContainer>> Containers =>
        Core.Data.GetProperty<List<OwedContainer>>("OwedContainers", []);

    private static SmartProperty<List<OwedReward>> Entries =>
        Core.Data.GetProperty<List<OwedReward>>("OwedRewards", []);

    /// <summary>Adds rewards and saves them together with all that has changed until then.</summary>
    public static void Owe(params ReadOnlySpan<(string CurrencyID, long Amount)> rewards)
    {
        foreach (var (currencyID, amount) in rewards)
            if (amount > 0)
                Entries.Value = [.. Entries.Value, new OwedReward { currencyID = currencyID, amount = amount }];
        GameSave.SaveNow();
    }

    /// <summary>Adds a container in the same way. The next entry into the menu opens it at the latest.</summary>
    public static void Owe(RewardsContainer container) =>
        Store([.. Containers.Value, new OwedContainer { container = container }]);

    /// <summary>Saves what was drawn for a container, so that it is never drawn again.</summary>
    public static void KeepDraw(OwedContainer owed, List<ChestReward> rewards)
    {
        owed.rewards = rewards;
        Store([.. Containers.Value]);
    }

    /// <summary>Drops a container whose rewards are granted in this frame. False when it was dropped already.</summary>
    public static bool Settle(OwedContainer owed)
    {
        if (!Containers.Value.Contains(owed)) return false;
        Store(Containers.Value.FindAll(other => other != owed));
        return true;
    }

    /// <summary>Multiplies coins that are owed already, and returns the whole sum.</summary>
    public static int Multiply(int coins, int factor)
    {
        Owe((DefinedStrings.softCurrency, coins * (factor - 1)));
        return coins * factor;
    }

    /// <summary>
    /// Owes a hint for a watched video until the running round has given its own reward: the round may be gone first.
    /// </summary>
    public static void OweForVideo() => Owe((DefinedStrings.hintCurrency, 1));

    /// <summary>Drops that hint, because the round has given what the video was for.</summary>
    public static void SettleVideo()
    {
        var hint = Entries.Value.FindLast(owed => owed is { currencyID: DefinedStrings.hintCurrency, amount: 1 });
        Entries.Value = Entries.Value.FindAll(other => other != hint);
        GameSave.SaveNow();
    }

    public static void PayAll()
    {
        while (Entries.Value is [var next, .. var rest])
        {
            Entries.Value = rest;   // first, so that the payment saves this with it
            Core.Store.AddCurrency(next.currencyID, next.amount);
        }
    }

    private static void Store(List<OwedContainer> containers)
    {
        Containers.Value = containers;
        GameSave.SaveNow();
    }
}

/// <summary>A chest or a booster that the player has won or paid for.</summary>
public sealed class OwedContainer
{
    public RewardsContainer container = new();

    /// <summary>None until they are drawn.</summary>
    public List<ChestReward>? rewards;
}

/// <summary>An amount that the player has won.</summary>
public sealed class OwedReward
{
    public string currencyID = "";
    public long amount;
}
