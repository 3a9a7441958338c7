namespace Wordtug.Relay.Hosting;

/// <summary>
/// Counts time stamps from the start of the node. Orleans may compare one before it is set: from the start of the
/// machine, that made a standstill of hours, and a warning of "lock contention".
/// </summary>
internal sealed class ClusterClock : TimeProvider
{
    private readonly long start = System.GetTimestamp();

    public override long GetTimestamp() => System.GetTimestamp() - start;
}
