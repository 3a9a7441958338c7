using System.Buffers;
using System.Net;
using System.Net.Sockets;
using System.Net.WebSockets;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Http;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay.Hosting;

/// <summary>Serves one WebSocket from its request to its end, handing its packets to the node.</summary>
internal static class Doorway
{
    // Enough for all packets of a running duel but its board.
    private const int SmallBytes = 512;

    public static async Task Serve(HttpContext context, RelayNode node)
    {
        // Only browsers send an origin, and no web page may reach the relay on a player's machine.
        if (!context.WebSockets.IsWebSocketRequest || context.Request.Headers.ContainsKey("Origin"))
        {
            context.Response.StatusCode = StatusCodes.Status403Forbidden;
            return;
        }
        using var socket = await context.WebSockets.AcceptWebSocketAsync();
        var outlet = new SocketOutlet(socket);
        if (node.Admit(outlet, AddressOf(context.Connection.RemoteIpAddress)) is not { } visitor) return;
        try
        {
            var reading = Read(socket, visitor);
            await Task.WhenAny(reading, outlet.Closed);
            outlet.Close();
            context.Abort();
            await reading;
        }
        finally
        {
            await visitor.Depart();
        }
    }

    // Whoever has one IPv6 address has the whole network of its first 64 bits.
    private static string? AddressOf(IPAddress? address) => address switch
    {
        null => null,
        { IsIPv4MappedToIPv6: true } => AddressOf(address.MapToIPv4()),
        _ when IPAddress.IsLoopback(address) => null,
        { AddressFamily: AddressFamily.InterNetworkV6 } => Convert.ToHexString(address.GetAddressBytes(), 0, 8),
        _ => address.ToString(),
    };

    private static async Task Read(WebSocket socket, Visitor visitor)
    {
        var buffer = new byte[SmallBytes];
        try
        {
            while (true)
            {
                var part = await socket.ReceiveAsync(buffer.AsMemory(), default);
                var isSound = part.MessageType == WebSocketMessageType.Binary && await (part.EndOfMessage
                    ? visitor.Receive(buffer.AsMemory(0, part.Count))
                    : ReadLarge(socket, visitor, buffer.AsMemory(0, part.Count)));
                if (!isSound) return;
            }
        }
        catch (Exception failure) when (SocketOutlet.IsLoss(failure))
        {
            // A lost connection is a departure like any other.
        }
    }

    private static async ValueTask<bool> ReadLarge(WebSocket socket, Visitor visitor, ReadOnlyMemory<byte> beginning)
    {
        var packet = new ArrayBufferWriter<byte>();
        packet.Write(beginning.Span);
        while (packet.WrittenCount <= Limits.PacketBytes)
        {
            var part = await socket.ReceiveAsync(packet.GetMemory(SmallBytes), default);
            packet.Advance(part.Count);
            if (part.MessageType != WebSocketMessageType.Binary) return false;
            if (part.EndOfMessage) return await visitor.Receive(packet.WrittenMemory);
        }
        return false;
    }
}
