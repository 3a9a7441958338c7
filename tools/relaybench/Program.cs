using System.Globalization;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Wordtug.RelayBench;

/// <summary>
/// Measures the relay against a bare forwarder, and prints one figure a line: name, value, unit. Both carry their
/// duels at the same time, so that whatever else the machine does weighs on both alike.
/// </summary>
internal static class Program
{
    private const int UsualDuels = 1000, OverloadedMilliseconds = 50;

    private static readonly TimeSpan warmingUp = TimeSpan.FromSeconds(10), measuring = TimeSpan.FromSeconds(10);

    private static async Task Main(string[] words)
    {
        if (words is [BareForwarder.Command, var url])
        {
            await BareForwarder.Run(url);
            return;
        }
        var duels = words is [var count] ? int.Parse(count, CultureInfo.InvariantCulture) : UsualDuels;
        using var bare = await Contender.StartBare();
        using var relay = await Contender.StartRelay();
        await Task.WhenAll(bare.Seat(duels), relay.Seat(duels));
        var results = await Task.WhenAll(bare.Play(warmingUp, measuring), relay.Play(warmingUp, measuring));
        var (floor, own) = (results[0], results[1]);

        Compare("p50", own.P50Milliseconds, floor.P50Milliseconds, "ms");
        Compare("p99", own.P99Milliseconds, floor.P99Milliseconds, "ms");
        Compare("cpu", own.Cores, floor.Cores, "cores");
        Compare("memory", own.Megabytes, floor.Megabytes, "MB");
        Compare("start", relay.StartSeconds, bare.StartSeconds, "s");
        Print("relay_calls", own.Calls, "calls");
        Print("relay_lost", own.Lost, "calls");
        Print("relay_out_of_order", own.OutOfOrder, "calls");
        await Hoarder.OpenRooms(relay.Address, Limits.ConnectionsPerAddress);
        Print("relay_rooms_beside_a_hoarder", await Hoarder.OpenRooms(relay.Address, connections: 1), "rooms");
        if (floor.P50Milliseconds > OverloadedMilliseconds)
            Console.Error.WriteLine("The machine is too busy for so many players: the times say nothing of the relay.");
    }

    private static void Compare(string name, double own, double bare, string unit)
    {
        Print($"bare_{name}", bare, unit);
        Print($"relay_{name}", own, unit);
        Print($"relay_{name}_ratio", own / bare, "ratio");
    }

    private static void Print(string name, double value, string unit) =>
        Console.WriteLine(string.Create(CultureInfo.InvariantCulture, $"{name} {value:0.###} {unit}"));
}
