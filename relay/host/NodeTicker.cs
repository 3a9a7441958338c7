/*
 * Calls the node's Tick four times a second from one loop, so that ticks do not overlap.
 */
using System.Threading;
using System.Threading.Tasks;

namespace Wordtug.Relay.Hosting;

/// <summary>Lets time act on the node.</summary>
internal sealed class NodeTicker(RelayNode node) : BackgroundService
{
    protected override async Task ExecuteAsync(CancellationToken stoppingToken)
    {
        using var timer = new PeriodicTimer(TimeSpan.FromMilliseconds(250));
        // A disposed timer makes the wait return false, so a stop ends the loop without an
        // exception.
        using var stopping = stoppingToken.Register(timer.Dispose);
        while (await timer.WaitForNextTickAsync()) node.Tick();
    }
}
