/*
 * Plays one seat of a duel over a WebSocket and measures how long the other seat's calls are under
 * way. Seat connects and waits for a first answer, from the relay or from BareForwarder. Play then
 * starts Listen beside it and sends on a timer until the end. Each call carries its number and the
 * time of sending, from which the listening player finds delay and order. Both players must
 * therefore read the same clock.
 */
using System.Collections.Concurrent;
using System.Diagnostics;
using System.Net.WebSockets;
using System.Threading;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Wordtug.RelayBench;

/// <summary>Sends what a player in a duel does: each second ten properties, one call and one probe.</summary>
internal sealed class BenchPlayer(WebSocket socket, int actor)
{
    private const int TurnsPerSecond = 10, NumberOffset = 1;

    private static readonly byte[] probe = new Probe(0).ToBytes();
    /// <summary>
    /// Taken from a sample packet, so that Listen can pass over other kinds by one byte without
    /// decoding them.
    /// </summary>
    private static readonly byte callNumber = Call(0).ToBytes()[NumberOffset];

    /// <summary>
    /// Has one reader at a time: Seat receives the first answer into it, and Listen takes it over
    /// once Play begins.
    /// </summary>
    private readonly byte[] buffer = new byte[512];
    /// <summary>
    /// Starts below the first call's number, which is 1.
    /// </summary>
    private int lastHeard;

    /// <summary>How long each of the opponent's calls took, while the time was measured.</summary>
    public ConcurrentQueue<double> Milliseconds { get; } = [];

    public int CallsSent { get; private set; }

    public int CallsHeard { get; private set; }

    /// <summary>
    /// Counts calls with a lower number than the one heard just before: 1, 3, 2, 4 gives one.
    /// </summary>
    public int OutOfOrder { get; private set; }

    /// <summary>
    /// Counts from the zero of the Stopwatch's counter, not from a start of its own, so that times
    /// of two players can be subtracted.
    /// </summary>
    private static TimeSpan Now => Stopwatch.GetElapsedTime(0);

    public static async Task<BenchPlayer> Seat(string address, string room, int actor, bool isRelay)
    {
        var socket = new ClientWebSocket { Options = { Proxy = null, KeepAliveInterval = TimeSpan.Zero } };
        // BareForwarder gives the second seat to whoever comes with a query, whatever it says.
        await socket.ConnectAsync(new Uri($"{address}/{room}{(actor == 1 ? "" : "?second")}"), default);
        var player = new BenchPlayer(socket, actor);
        if (isRelay)
        {
            var secret = $"{actor}".PadLeft(Limits.SecretLength);
            await player.Send(new Hello(Packet.WireVersion, "bench", "1", "eu", secret).ToBytes());
            await player.Send(new EnterRoom(Entrance.JoinOrCreate, room, new() { IsVisible = false }, []).ToBytes());
        }
        else await player.Send(probe);
        // BareForwarder sends a probe back to its sender, so there is an answer to wait for
        // without the relay too. It shows that the server is serving this seat before play begins.
        await socket.ReceiveAsync(player.buffer.AsMemory(), default);
        return player;
    }

    /// <param name="phase">The part of a second by which it begins late, so that the players do not send as
    /// one.</param>
    public async Task Play(double phase, TimeSpan measuredFrom, TimeSpan until)
    {
        // Not awaited, as it runs beside the sending. It starts ahead of the delay, so that the
        // opponent is heard even while this player still waits.
        _ = Listen(measuredFrom);
        var ping = new PropertyChange(actor, [new Property("ping", Values.Pack(20))]).ToBytes();
        await Task.Delay(TimeSpan.FromSeconds(phase));
        using var timer = new PeriodicTimer(TimeSpan.FromSeconds(1.0 / TurnsPerSecond));
        // The turn runs from 0 to 9 and around: each turn sends a property, turn 0 a call before
        // it and turn 5 a probe. The time is checked after the tick, so no turn begins once the
        // end is reached.
        for (var turn = 0; await timer.WaitForNextTickAsync() && Now < until; turn = (turn + 1) % TurnsPerSecond)
        {
            if (turn == 0) await Send(Call(++CallsSent).ToBytes());
            if (turn == TurnsPerSecond / 2) await Send(probe);
            await Send(ping);
        }
    }

    /// <summary>
    /// Listen reads the number and the ticks back from places 1 and 2, so the order of these
    /// arguments must stay.
    /// </summary>
    private static RemoteCall Call(int number) =>
        new(0, RemoteCall.Others, 1, "MessageRecived",
            [Values.Pack(20), Values.Pack(number), Values.Pack(Now.Ticks), []]);

    private ValueTask Send(byte[] packet) =>
        socket.SendAsync(packet.AsMemory(), WebSocketMessageType.Binary, true, default);

    // Ends with the server; what it has not heard by then counts as lost.
    private async Task Listen(TimeSpan measuredFrom)
    {
        while (await socket.ReceiveAsync(
            buffer.AsMemory(), default) is { MessageType: WebSocketMessageType.Binary } part)
        {
            // Taken before decoding, so that the reading of the packet does not count as delay.
            var now = Now;
            if (buffer[NumberOffset] != callNumber
                || Packet.Read(buffer.AsMemory(0, part.Count)) is not RemoteCall call)
                continue;
            var (number, sentAt) = (Unpack<int>(call.Arguments[1]), new TimeSpan(Unpack<long>(call.Arguments[2])));
            if (number < lastHeard) OutOfOrder++;
            (lastHeard, CallsHeard) = (number, CallsHeard + 1);
            // The time of sending decides: a call sent earlier but heard within the measured time
            // adds to CallsHeard only.
            if (sentAt >= measuredFrom) Milliseconds.Enqueue((now - sentAt).TotalMilliseconds);
        }
    }

    private static T Unpack<T>(byte[] packed) =>
        Values.TryUnpack(packed, out var value) && value is T typed ? typed : throw new InvalidDataException();
}
