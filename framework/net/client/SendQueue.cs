using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// The packets that wait for a link. They leave more slowly than the relay allows, so that no peer can make a client
/// answer itself into a breach.
/// </summary>
internal sealed class SendQueue(ILink link)
{
    private const double ShareOfLimits = 0.8, SendSeconds = 0.05;

    // At that share, enough for the largest packet.
    private const int BurstSeconds = 6;

    private readonly Queue<byte[]> packets = [];
    private readonly Allowance allowance = new(ShareOfLimits, BurstSeconds, Milliseconds);
    private double flushedAt;

    public ILink Link => link;

    /// <summary>The last flush had to leave packets waiting.</summary>
    public bool IsBehind { get; private set; }

    private static long Milliseconds => (long)(GameTime.RealNow * 1000);

    public void Add(Packet packet)
    {
        var bytes = packet.ToBytes();
        if (Limits.Allow(packet) && bytes.Length <= Limits.PacketBytes) packets.Enqueue(bytes);
        else EngineLog.Error($"A {packet.GetType().Name} is larger than the relay allows and was not sent.");
    }

    public void FlushWhenDue()
    {
        if (GameTime.RealNow - flushedAt >= SendSeconds - GameTime.RealDelta / 2) Flush();
    }

    public void Flush()
    {
        flushedAt = GameTime.RealNow;
        while (packets.TryPeek(out var next) && allowance.TrySpend(next.Length, Milliseconds))
            link.Send(packets.Dequeue());
        IsBehind = packets.Count > 0;
    }
}
