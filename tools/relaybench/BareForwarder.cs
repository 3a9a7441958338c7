using System.Collections.Concurrent;
using System.Net.WebSockets;
using System.Threading.Tasks;
using Microsoft.AspNetCore.Builder;
using Microsoft.AspNetCore.Hosting;
using Microsoft.AspNetCore.Http;
using Wordtug.Relay.Wire;

namespace Wordtug.RelayBench;

/// <summary>
/// The least that can carry a duel's traffic: two sockets of one path get each other's bytes. It decodes, checks and
/// keeps nothing; a packet's number alone tells it who must get it, so that it writes as often as the relay.
/// </summary>
internal static class BareForwarder
{
    public const string Command = "bare";

    private const int NumberOffset = 1;

    public static async Task Run(string url)
    {
        var builder = WebApplication.CreateEmptyBuilder(new());
        builder.WebHost.UseKestrelCore().UseUrls(url);
        var app = builder.Build();
        var rooms = new ConcurrentDictionary<string, WebSocket?[]>();
        app.UseWebSockets(new WebSocketOptions { KeepAliveInterval = TimeSpan.Zero });
        app.Run(context => Serve(context, rooms.GetOrAdd(context.Request.Path, _ => new WebSocket?[2])));
        await app.RunAsync();
    }

    private static async Task Serve(HttpContext context, WebSocket?[] room)
    {
        var (probe, call) =
            (new Probe(0).ToBytes()[NumberOffset], new RemoteCall(0, 0, 0, "", []).ToBytes()[NumberOffset]);
        using var own = await context.WebSockets.AcceptWebSocketAsync();
        var seat = context.Request.QueryString.HasValue ? 1 : 0;
        room[seat] = own;
        var buffer = new byte[512];
        while (await own.ReceiveAsync(buffer.AsMemory(), default) is { MessageType: WebSocketMessageType.Binary } part)
        {
            var (packet, number) = (buffer.AsMemory(0, part.Count), buffer[NumberOffset]);
            if (number != probe && room[1 - seat] is { } other)
                await other.SendAsync(packet, WebSocketMessageType.Binary, true, default);
            if (number != call) await own.SendAsync(packet, WebSocketMessageType.Binary, true, default);
        }
    }
}
