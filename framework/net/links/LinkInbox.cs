using System.Threading;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// What a link has heard: packets, the node's time, and its own end. The link fills it on any thread, so that time and
/// keep-alive do not depend on frames.
/// </summary>
public sealed class LinkInbox(Func<double> milliseconds)
{
    public const int AnswerMilliseconds = 5_000;

    // Hours of a duel in a minimised window. A small packet costs more memory than its bytes.
    private const int CapacityBytes = 16 * 1024 * 1024, BytesBesidePacket = 100;
    private const int FirstProbeMilliseconds = 15, ProbeMilliseconds = 1_000;

    // A stall counts on for a moment: what others did because of it arrives right behind it.
    private const int StallMilliseconds = 3_000, StallAftermathMilliseconds = 2_000;

    private readonly Lock gate = new();
    private readonly Queue<(Packet Packet, int Bytes)> packets = [];
    private readonly ServerClock clock = new();
    private DisconnectCause? failure;
    private double heardAt, noticedAt = milliseconds(), stalledUntil = double.NegativeInfinity;
    private bool hasAnswer;
    private int bytes, probes;

    /// <summary>The node has answered the first probes, and so accepted the greeting.</summary>
    public bool IsGreeted { get { lock (gate) return clock.IsKnown; } }

    public int RoundTripMilliseconds { get { lock (gate) return (int)Math.Round(clock.RoundTrip); } }

    /// <summary>Why the link ended; told only when all that came before was taken.</summary>
    public DisconnectCause? Failure
    {
        get { lock (gate) return packets.Count == 0 || !clock.IsKnown ? failure : null; }
    }

    /// <summary>
    /// No probe was answered for some seconds, or only just again. It makes no difference whether the line stood still,
    /// in one direction or both, or the client itself.
    /// </summary>
    public bool HasStalled
    {
        get
        {
            var now = milliseconds();
            return now - noticedAt >= StallMilliseconds || now < stalledUntil;
        }
    }

    internal bool HasFailed { get { lock (gate) return failure is not null; } }

    internal double NextProbeAt { get; private set; }

    /// <inheritdoc cref="ServerClock.Read"/>
    public int ServerTime(bool isSteady)
    {
        lock (gate) return clock.Read(milliseconds(), isSteady);
    }

    /// <summary>The next packet; they are held back until the node's time is known.</summary>
    public Packet? Take()
    {
        lock (gate)
        {
            if (!clock.IsKnown || !packets.TryDequeue(out var next)) return null;
            bytes -= next.Bytes;
            return next.Packet;
        }
    }

    /// <summary>Notices that a probe was answered; the client does so in every frame.</summary>
    internal void Notice()
    {
        lock (gate)
        {
            if (!hasAnswer) return;
            hasAnswer = false;
        }
        var now = milliseconds();
        if (now - noticedAt >= StallMilliseconds) stalledUntil = now + StallAftermathMilliseconds;
        noticedAt = now;
    }

    internal void Hear(ReadOnlyMemory<byte> received)
    {
        var now = milliseconds();
        var (packet, cost) = (Packet.Read(received), received.Length + BytesBesidePacket);
        lock (gate)
        {
            if (failure is not null) return;
            heardAt = now;
            hasAnswer |= packet is Echo;   // others are heard even while nothing of ours gets through
            if (packet is null) failure = DisconnectCause.DamagedPacket;
            else if (packet is Echo echo) clock.Learn(echo.SentAt, echo.ServerTime, now);
            else if ((bytes += cost) > CapacityBytes) failure = DisconnectCause.InboxOverflow;
            else packets.Enqueue((packet, cost));
        }
    }

    /// <summary>The probe to send now, if one is due. A node that stays silent fails the link here.</summary>
    internal byte[]? TakeDueProbe()
    {
        var now = milliseconds();
        lock (gate)
        {
            // Nobody can have answered before the first probe, or while this side slept and asked nothing.
            if (probes == 0 || now - NextProbeAt > AnswerMilliseconds) heardAt = now;
            if (!clock.IsKnown && now - heardAt > AnswerMilliseconds) failure ??= DisconnectCause.NobodyAnswers;
            if (now - heardAt > Limits.SilenceMilliseconds) failure ??= DisconnectCause.DisconnectByServerTimeout;
            if (failure is not null || now < NextProbeAt) return null;
            NextProbeAt = now + (++probes < ServerClock.FirstProbes ? FirstProbeMilliseconds : ProbeMilliseconds);
        }
        return new Probe(now).ToBytes();
    }

    internal void Fail(DisconnectCause cause)
    {
        lock (gate) failure ??= cause;
    }
}
