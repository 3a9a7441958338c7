using System.Diagnostics;
using System.Threading;
using Trelvane.Networking.Client;

namespace Wordtug.Tests.Relay;

/// <summary>A stage whose frames follow the real time, for clients of a real relay program.</summary>
public abstract class OverSockets : OnStage
{
    private readonly List<ScriptedPeer> peers = [];

    [TearDown]
    public void DisconnectPeers()
    {
        foreach (var peer in peers) peer.Client.Disconnect();
        peers.Clear();
    }

    protected ScriptedPeer PeerAt(string address, string? secret = null)
    {
        peers.Add(new ScriptedPeer(relay: new PlainRelay(address), secret: secret));
        return peers[^1];
    }

    protected void RunUntil(Func<bool> isTrue, double seconds = RealTime.PatienceMilliseconds / 1000)
    {
        using var pause = new ManualResetEventSlim();
        var watch = Stopwatch.StartNew();
        for (var before = 0.0; !isTrue(); pause.Wait(2))
        {
            var now = watch.Elapsed.TotalSeconds;
            if (now > seconds)
                Assert.Fail($"It did not happen.\n{string.Join('\n', peers.Select(peer => peer.Story))}");
            Stage.Current.Frame(now - before);
            before = now;
        }
    }

    /// <summary>Goes on until each of the two has heard the other.</summary>
    protected void Talk(ScriptedPeer one, ScriptedPeer other)
    {
        RunUntil(() => one.Client.Room?.Players.Count >= 2 && other.Client.Room?.Players.Count >= 2);
        var (ones, others) = (one.Messages.Count, other.Messages.Count);
        one.Send(1);
        other.Send(2);
        RunUntil(() => one.Messages.Count > ones && other.Messages.Count > others);
    }

    /// <summary>Starts no relay where none answers, so that a killed one stays dead.</summary>
    private sealed record PlainRelay(string Address) : IRelay
    {
        public ILink Open(string address, byte[] hello) => new SocketLink(new Uri(address), hello);
    }
}
