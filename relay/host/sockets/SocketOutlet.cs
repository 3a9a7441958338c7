using System.Net.WebSockets;
using System.Threading;
using System.Threading.Tasks;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay.Hosting;

/// <summary>A player's outbox. A room never waits for the socket; a reader that lets it overflow is dropped.</summary>
internal sealed class SocketOutlet(WebSocket socket) : IOutlet
{
    private readonly Lock gate = new();
    private readonly Queue<byte[]> waiting = [];
    private readonly TaskCompletionSource closed = new(TaskCreationOptions.RunContinuationsAsynchronously);

    // Counts the packet that is being written too, so it is 0 exactly while nobody writes.
    private int unsentBytes;

    public Task Closed => closed.Task;

    public static bool IsLoss(Exception failure) =>
        failure is WebSocketException or OperationCanceledException or ObjectDisposedException or IOException;

    public void Send(byte[] packet)
    {
        lock (gate)
        {
            if (unsentBytes + packet.Length > Limits.OutboxBytes) Close();
            if (Closed.IsCompleted) return;
            var isWriting = unsentBytes > 0;
            unsentBytes += packet.Length;
            if (isWriting)
            {
                waiting.Enqueue(packet);
                return;
            }
        }
        _ = WriteFrom(packet);
    }

    public void Close() => closed.TrySetResult();

    // Mostly the socket takes a packet at once, and this ends on the sender's thread.
    private async Task WriteFrom(byte[] first)
    {
        try
        {
            for (var packet = first; packet is not null; packet = NextAfter(packet))
                await socket.SendAsync(packet.AsMemory(), WebSocketMessageType.Binary, endOfMessage: true, default);
        }
        catch (Exception failure) when (IsLoss(failure))
        {
            Close();
        }
    }

    private byte[]? NextAfter(byte[] written)
    {
        lock (gate)
        {
            unsentBytes -= written.Length;
            return waiting.TryDequeue(out var next) ? next : null;
        }
    }
}
