using Trelvane;

namespace Wordtug.Progression;

/// <summary>
/// What the player has won and not yet received. It is saved together with the win, and each entry goes with its
/// payment: whenever the program ends, nothing is lost or paid twice.
/// </summary>
public static class OwedRewards
{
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

    /// <summary>Multiplies coins that are owed already, and returns the whole sum.</summary>
    public static int Multiply(int coins, int factor)
    {
        Owe((DefinedStrings.softCurrency, coins * (factor - 1)));
        return coins * factor;
    }

    public static void PayAll()
    {
        while (Entries.Value is [var next, .. var rest])
        {
            Entries.Value = rest;   // first, so that the payment saves this with it
            Core.Store.AddCurrency(next.currencyID, next.amount);
        }
    }
}

/// <summary>An amount that the player has won.</summary>
public sealed class OwedReward
{
    public string currencyID = "";
    public long amount;
}
