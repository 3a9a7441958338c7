using System.Net.WebSockets;
using System.Threading;
using System.Threading.Channels;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>A link over a WebSocket. It works on other threads, so it stays alive while no frames are done.</summary>
public sealed class SocketLink : ILink
{
    // The largest packet of a node is a full room, told to a joiner.
    private const int LargestPacketBytes = 4 * Limits.PacketBytes;
    private const int FarewellMilliseconds = 200, RetryMilliseconds = 100;

    private readonly Channel<byte[]> outgoing = Channel.CreateUnbounded<byte[]>();
    private readonly CancellationTokenSource ending = new();

    /// <param name="startRelay">Called when nobody answers; if it says true, the link tries on for a while.</param>
    public SocketLink(Uri address, byte[] hello, Func<bool>? startRelay = null)
    {
        Send(hello);
        _ = Task.Run(() => Run(address, startRelay));
    }

    public LinkInbox Inbox { get; } = new(Milliseconds);

    public void Send(byte[] packet) => outgoing.Writer.TryWrite(packet);

    public void Close()
    {
        outgoing.Writer.TryComplete();
        ending.CancelAfter(FarewellMilliseconds);
    }

    // A computer that slept has stalled too, and a stopwatch would not have noticed.
    private static double Milliseconds() => SteadyClock.Seconds * 1000;

    private static bool IsLoss(Exception failure) =>
        failure is WebSocketException or OperationCanceledException or ObjectDisposedException or IOException;

    private async Task Run(Uri address, Func<bool>? startRelay)
    {
        using var socket = await Connect(address, startRelay);
        if (socket is null)
        {
            Inbox.Fail(DisconnectCause.NobodyAnswers);
            return;
        }
        await Task.WhenAll(UntilLost(Read(socket)), UntilLost(Write(socket)), UntilLost(Probe()));
    }

    private async Task<ClientWebSocket?> Connect(Uri address, Func<bool>? startRelay)
    {
        using var patience = CancellationTokenSource.CreateLinkedTokenSource(ending.Token);
        patience.CancelAfter(LinkInbox.AnswerMilliseconds);
        var socket = await TryConnect(address, isFirstTry: true, patience.Token);
        if (socket is not null || patience.IsCancellationRequested || startRelay?.Invoke() != true) return socket;
        patience.CancelAfter(LinkInbox.AnswerMilliseconds);
        while (socket is null && !patience.IsCancellationRequested)
        {
            await Task.Delay(RetryMilliseconds);
            socket = await TryConnect(address, isFirstTry: false, patience.Token);
        }
        return socket;
    }

    private static async Task<ClientWebSocket?> TryConnect(Uri address, bool isFirstTry, CancellationToken patience)
    {
        var socket = new ClientWebSocket { Options = { KeepAliveInterval = TimeSpan.Zero } };
        if (address.IsLoopback) socket.Options.Proxy = null;
        try
        {
            await socket.ConnectAsync(address, patience);
            return socket;
        }
        catch (Exception failure) when (IsLoss(failure))
        {
            if (isFirstTry) EngineLog.Info($"No relay at {address.Authority}: {failure.GetBaseException().Message}");
            socket.Dispose();
            return null;
        }
    }

    // The first of the three loops to end takes the others with it.
    private async Task UntilLost(Task loop)
    {
        try
        {
            await loop;
        }
        catch (Exception failure) when (IsLoss(failure))
        {
            if (!ending.IsCancellationRequested) EngineLog.Info($"The relay was lost: {failure.Message}");
        }
        Inbox.Fail(DisconnectCause.DisconnectByServer);
        outgoing.Writer.TryComplete();
        await ending.CancelAsync();
    }

    private async Task Read(WebSocket socket)
    {
        var (buffer, length) = (new byte[4096], 0);
        while (!Inbox.HasFailed)
        {
            var part = await socket.ReceiveAsync(buffer.AsMemory(length), ending.Token);
            if (part.MessageType == WebSocketMessageType.Close) return;
            length += part.Count;
            if (part.EndOfMessage)
            {
                Inbox.Hear(buffer.AsMemory(0, length));
                length = 0;
            }
            else if (length >= LargestPacketBytes) Inbox.Fail(DisconnectCause.DamagedPacket);
            else if (length == buffer.Length) Array.Resize(ref buffer, length * 2);
        }
    }

    private async Task Write(WebSocket socket)
    {
        await foreach (var packet in outgoing.Reader.ReadAllAsync(ending.Token))
            await socket.SendAsync(packet, WebSocketMessageType.Binary, endOfMessage: true, ending.Token);
        await socket.CloseOutputAsync(WebSocketCloseStatus.NormalClosure, null, ending.Token);
        // Dropped before the node has read it all, the socket could take the last packets with it.
        await Task.Delay(Timeout.Infinite, ending.Token);
    }

    private async Task Probe()
    {
        while (!Inbox.HasFailed)
        {
            if (Inbox.TakeDueProbe() is { } probe) Send(probe);
            await Task.Delay((int)Math.Max(1, Inbox.NextProbeAt - Milliseconds()), ending.Token);
        }
    }
}
