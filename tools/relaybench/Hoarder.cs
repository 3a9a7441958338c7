using System.Net.WebSockets;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Wordtug.RelayBench;

/// <summary>A client that opens rooms as fast as the limits allow, and leaves each of them empty.</summary>
internal static class Hoarder
{
    private const int RoomsPerConnection = Limits.PacketsPerSecond * Limits.BurstSeconds / 2 - 1;

    private static readonly RoomOptions options =
        new() { IsVisible = false, EmptyRoomTtlMilliseconds = Limits.TtlMilliseconds };

    /// <summary>Answers how many rooms it got.</summary>
    public static async Task<int> OpenRooms(string address, int connections)
    {
        var opened = await Task.WhenAll(Enumerable.Range(0, connections).Select(_ => OpenRooms(address)));
        return opened.Sum();
    }

    private static async Task<int> OpenRooms(string address)
    {
        using var socket = new ClientWebSocket { Options = { Proxy = null, KeepAliveInterval = TimeSpan.Zero } };
        await socket.ConnectAsync(new Uri(address), default);
        await Send(new Hello(Packet.WireVersion, "bench", "1", "eu", new string('0', Limits.SecretLength)));
        var (buffer, opened) = (new byte[512], 0);
        for (var room = 0; room < RoomsPerConnection; room++)
        {
            await Send(new EnterRoom(Entrance.Create, "", options, []));
            if (await Hear() is Entered) opened++;
            await Send(new LeaveRoom());
            await Hear();
        }
        return opened;

        ValueTask Send(Packet packet) =>
            socket.SendAsync(packet.ToBytes().AsMemory(), WebSocketMessageType.Binary, true, default);

        async Task<Packet?> Hear() =>
            Packet.Read(buffer.AsMemory(0, (await socket.ReceiveAsync(buffer.AsMemory(), default)).Count));
    }
}
