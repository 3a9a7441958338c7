using Wordtug.Relay;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// A link to a node in this process. It carries real bytes in the next frame, and can delay, freeze or cut.
/// </summary>
public sealed class MemoryLink : ILink, IOutlet
{
    // A packet of none is the end of the connection.
    private readonly Queue<(double DueAt, byte[]? Packet)> toNode = [], toClient = [];
    private Visitor? visitor;
    private bool isClosed;
    private int unreadBytes;

    internal MemoryLink(RelayNode? node)
    {
        visitor = node?.Admit(this, address: null);
        if (visitor is null) Inbox.Fail(DisconnectCause.NobodyAnswers);
    }

    public LinkInbox Inbox { get; } = new(() => GameTime.RealNow * 1000);

    /// <summary>How long a packet is on its way, in each direction.</summary>
    public double DelaySeconds { get; set; }

    /// <summary>Nothing moves while it is frozen, and neither side is told.</summary>
    public bool IsFrozen { get; set; }

    /// <summary>What it sends stands still, while it hears the others.</summary>
    public bool IsMute { get; set; }

    internal bool HasEnded => visitor is null && (isClosed || Inbox.HasFailed);

    public void Send(byte[] packet) => toNode.Enqueue((GameTime.RealNow + DelaySeconds, packet));

    public void Close()
    {
        isClosed = true;
        toNode.Enqueue((GameTime.RealNow + DelaySeconds, null));
    }

    /// <summary>
    /// Breaks the connection as a killed process does: what is on its way is lost, and both sides know.
    /// </summary>
    public void Cut()
    {
        Depart();
        Inbox.Fail(DisconnectCause.DisconnectByServer);
    }

    void IOutlet.Send(byte[] packet)
    {
        if ((unreadBytes += packet.Length) > Limits.OutboxBytes) ((IOutlet)this).Close();
        else toClient.Enqueue((GameTime.RealNow + DelaySeconds, packet));
    }

    void IOutlet.Close()
    {
        toNode.Clear();
        toNode.Enqueue((double.NegativeInfinity, null));
    }

    internal void DeliverToNode()
    {
        if (!isClosed && Inbox.TakeDueProbe() is { } probe) Send(probe);
        while (visitor is not null && TryTakeDue(toNode, IsFrozen || IsMute, out var packet))
            if (packet is null || !visitor.Receive(packet).AsTask().Result) Depart();
    }

    internal void DeliverToClient()
    {
        while (TryTakeDue(toClient, IsFrozen, out var packet))
            if (packet is null) Inbox.Fail(DisconnectCause.DisconnectByServer);
            else
            {
                unreadBytes -= packet.Length;
                Inbox.Hear(packet);
            }
    }

    // The node's own closing is due since ever, and acts on a frozen link too.
    private static bool TryTakeDue(Queue<(double DueAt, byte[]? Packet)> queue, bool standsStill, out byte[]? packet)
    {
        const double Rounding = 1e-6;
        var now = standsStill ? double.NegativeInfinity : GameTime.RealNow + Rounding;
        var isDue = queue.TryPeek(out var next) && next.DueAt <= now;
        packet = isDue ? queue.Dequeue().Packet : null;
        return isDue;
    }

    private void Depart()
    {
        visitor?.Depart().AsTask().Wait();
        visitor = null;
        toClient.Enqueue((GameTime.RealNow + DelaySeconds, null));
    }
}
