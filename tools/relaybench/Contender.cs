using System.Diagnostics;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Threading.Tasks;

namespace Wordtug.RelayBench;

/// <summary>What one server did while it was measured. The times are a call's, from one player to the other.</summary>
internal sealed record Result(
    double P50Milliseconds, double P99Milliseconds, double Cores, double Megabytes, int Calls, int Lost,
    int OutOfOrder);

/// <summary>One of the two servers, in a process of its own, with its players.</summary>
internal sealed class Contender(Process server, string address, bool isRelay) : IDisposable
{
    private static readonly TimeSpan longestStart = TimeSpan.FromSeconds(30), lastCalls = TimeSpan.FromSeconds(2);

    private BenchPlayer[] players = [];

    public string Address => address;

    public double StartSeconds { get; private set; }

    public static Task<Contender> StartBare() =>
        Start(Environment.ProcessPath!, isRelay: false, port => [BareForwarder.Command, $"http://127.0.0.1:{port}"]);

    public static Task<Contender> StartRelay()
    {
        var own = new DirectoryInfo(AppContext.BaseDirectory);
        var program = Path.Combine(own.FullName, "../../Relay", own.Name, "Wordtug.Relay");
        return Start(program, isRelay: true, port => ["--urls", $"ws://127.0.0.1:{port}"]);
    }

    public async Task Seat(int duels)
    {
        players = new BenchPlayer[2 * duels];
        await Parallel.ForAsync(0, duels, async (duel, _) =>
        {
            players[2 * duel] = await BenchPlayer.Seat(address, $"duel{duel}", actor: 1, isRelay);
            players[2 * duel + 1] = await BenchPlayer.Seat(address, $"duel{duel}", actor: 2, isRelay);
        });
    }

    public async Task<Result> Play(TimeSpan warmingUp, TimeSpan measuring)
    {
        var from = Stopwatch.GetElapsedTime(0) + warmingUp;
        var playing = Task.WhenAll(
            players.Select((player, i) => player.Play((double)i / players.Length, from, from + measuring)));
        await Task.Delay(warmingUp);
        var (watch, before) = (Stopwatch.StartNew(), server.TotalProcessorTime);
        await Task.Delay(measuring);
        server.Refresh();
        var (cores, megabytes) = ((server.TotalProcessorTime - before) / watch.Elapsed, server.WorkingSet64 / 1e6);
        await playing;
        await Task.Delay(lastCalls);

        double[] times = [.. players.SelectMany(player => player.Milliseconds).Order()];
        var calls = players.Sum(player => player.CallsSent);
        return new Result(
            times[times.Length / 2], times[times.Length * 99 / 100], cores, megabytes, calls,
            calls - players.Sum(player => player.CallsHeard), players.Sum(player => player.OutOfOrder));
    }

    public void Dispose() => server.Kill();

    private static async Task<Contender> Start(string program, bool isRelay, Func<int, string[]> words)
    {
        var (port, watch) = (FreePort(), Stopwatch.StartNew());
        var server = Process.Start(new ProcessStartInfo(program, words(port)) { RedirectStandardOutput = true })!;
        server.BeginOutputReadLine();   // nobody reads it, but a full pipe would hold the server up
        var contender = new Contender(server, $"ws://127.0.0.1:{port}", isRelay);
        while (!await contender.TrySeatOne())
        {
            if (watch.Elapsed > longestStart) contender.Dispose();
            if (server.HasExited) throw new InvalidOperationException($"{program} does not answer.");
            await Task.Delay(10);
        }
        contender.StartSeconds = watch.Elapsed.TotalSeconds;
        return contender;
    }

    private static int FreePort()
    {
        using var listener = new TcpListener(IPAddress.Loopback, 0);
        listener.Start();
        return ((IPEndPoint)listener.LocalEndpoint).Port;
    }

    private async Task<bool> TrySeatOne()
    {
        try
        {
            await BenchPlayer.Seat(address, "first", actor: 1, isRelay);
            return true;
        }
        catch (WebSocketException)
        {
            return false;
        }
    }
}
