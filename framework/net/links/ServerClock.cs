namespace Trelvane.Networking.Client;

/// <summary>
/// A node's time, reckoned from the probe with the shortest round trip of the last ten. All in milliseconds.
/// </summary>
internal sealed class ServerClock
{
    public const int FirstProbes = 5;

    private const int KeptProbes = 10;

    // Of the time that passes, so much may go into a correction.
    private const double CorrectionShare = 0.05;

    private readonly Queue<(double RoundTrip, double Offset)> probes = [];
    private long unwrapped;
    private double wantedOffset, offset;
    private double? readAt;

    public bool IsKnown => probes.Count >= FirstProbes;

    /// <summary>The middle one of the kept round trips.</summary>
    public double RoundTrip { get; private set; }

    public void Learn(double sentAt, int serverTime, double now)
    {
        unwrapped += unchecked(serverTime - (int)unwrapped);
        probes.Enqueue((now - sentAt, unwrapped - (sentAt + now) / 2));
        if (probes.Count > KeptProbes) probes.Dequeue();
        var sorted = probes.OrderBy(probe => probe.RoundTrip).ToArray();
        (wantedOffset, RoundTrip) = (sorted[0].Offset, sorted[sorted.Length / 2].RoundTrip);
    }

    /// <summary>
    /// The node's time, wrapping; 0 only while unknown. Read steadily, it neither jumps nor runs backwards.
    /// </summary>
    public int Read(double now, bool isSteady)
    {
        if (!IsKnown) return 0;
        var step = isSteady && readAt is { } before ? (now - before) * CorrectionShare : double.MaxValue;
        offset += Math.Clamp(wantedOffset - offset, -step, step);
        readAt = now;
        return unchecked((int)(long)Math.Round(now + offset)) is not 0 and var time ? time : 1;
    }
}
