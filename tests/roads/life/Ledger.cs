namespace Wordtug.Tests.Life;

/// <summary>What a player owns, or a change of it.</summary>
internal readonly record struct Purse(int Coins = 0, int Gems = 0, int Hints = 0)
{
    /// <param name="currency">As the configuration or the screen calls it.</param>
    public static Purse Of(string currency, int amount) => currency switch
    {
        "Soft" or "Coins" => new(Coins: amount),
        "Hard" or "Gems" => new(Gems: amount),
        "hint" or "Hints" => new(Hints: amount),
        _ => throw new ArgumentException($"There is no currency '{currency}'."),
    };

    public static Purse operator +(Purse a, Purse b) => new(a.Coins + b.Coins, a.Gems + b.Gems, a.Hints + b.Hints);

    public static Purse operator -(Purse a) => new(-a.Coins, -a.Gems, -a.Hints);
}

/// <summary>
/// The player's own bookkeeping. Its amounts come from the screen and from <see cref="Prices"/>, never from the game's
/// sums.
/// </summary>
internal sealed class Ledger
{
    private readonly List<(string Reason, Purse Change)> entries = [("the start", Prices.Start)];

    public Purse Balance => entries.Aggregate(new Purse(), (sum, entry) => sum + entry.Change);

    /// <summary>How many copies of cards have come out of boosters.</summary>
    public int Cards { get; set; }

    public void Earn(Purse amount, string reason) => entries.Add((reason, amount));

    public void Spend(Purse amount, string reason) => entries.Add((reason, -amount));

    public override string ToString() => string.Join('\n', entries.Select(entry => $"{entry.Change}: {entry.Reason}"));
}
