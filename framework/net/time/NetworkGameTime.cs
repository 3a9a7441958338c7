/*
 * Turns the relay's millisecond clock into match seconds, and the players' pings into the delay of
 * local inputs.
 */
namespace Trelvane.Networking.Misc;

/// <summary>The match clock: the relay's time since the start, the same for all players.</summary>
public sealed class NetworkGameTime(IConnection connection) : INetworkGameTime
{
    private const float SecondsPerMillisecond = 0.001f, DelayMargin = 1.5f;

    public float inputDelay { get; private set; }

    /// <summary>
    /// Unchecked, because the relay's int may wrap: from 2147483600 to -2147483596 is still 100 ms,
    /// or 0.1 s.
    /// </summary>
    public float timestamp => unchecked(connection.GetServerTime() - startGameTime) * SecondsPerMillisecond;

    public int startGameTime { get; private set; }

    public float timeModifier { get; private set; }

    public void UpdateTimeModifier()
    {
        float? slowest = null;
        foreach (var player in connection.players)
            if (player.actorID != connection.myID) slowest = Math.Max(slowest ?? 0, player.ping);
        // With no other player in the room the delay stays as it was.
        if (slowest is not { } ping) return;
        var ownPing = Networking.connection?.Client.RoundTripMilliseconds ?? 0;
        // Pings of 80 and 40 ms give 120 * 0.001 * 1.5 = 0.18 s, unless maxInputDelay is lower.
        inputDelay = Math.Min(Networking.maxInputDelay, (ping + ownPing) * SecondsPerMillisecond * DelayMargin);
    }

    public void GameStart(int startGameTime) => (this.startGameTime, timeModifier) = (startGameTime, 0);
}
