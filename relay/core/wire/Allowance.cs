namespace Wordtug.Relay.Wire;

/// <summary>The packets and bytes that a connection may still send: a share of the limits, refilled by time.</summary>
public sealed class Allowance(double share, int burstSeconds, long startMilliseconds)
{
    private double packets = share * Limits.PacketsPerSecond * burstSeconds;
    private double bytes = share * Limits.BytesPerSecond * burstSeconds;
    private long refilledAt = startMilliseconds;

    /// <summary>Counts one packet; false, and not counted, when it is more than is left.</summary>
    public bool TrySpend(int length, long nowMilliseconds)
    {
        var seconds = (nowMilliseconds - refilledAt) / 1000.0;
        refilledAt = nowMilliseconds;
        packets = Refilled(packets, share * Limits.PacketsPerSecond, seconds);
        bytes = Refilled(bytes, share * Limits.BytesPerSecond, seconds);
        if (packets < 1 || bytes < length) return false;
        packets--;
        bytes -= length;
        return true;
    }

    private double Refilled(double left, double perSecond, double seconds) =>
        Math.Min(left + perSecond * seconds, perSecond * burstSeconds);
}
