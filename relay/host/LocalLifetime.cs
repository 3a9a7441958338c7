using System.Runtime.InteropServices;
using System.Threading;
using System.Threading.Tasks;

namespace Wordtug.Relay.Hosting;

/// <summary>
/// The life of a relay that a game has started. Another game may still use it, so it ignores the signals of the first
/// one's terminal, and ends after a minute without connections.
/// </summary>
internal sealed class LocalLifetime(RelayNode node, IHostApplicationLifetime application) : IHostLifetime
{
    private const int IdleMilliseconds = 60_000;

    private PosixSignalRegistration[] signals = [];

    public Task WaitForStartAsync(CancellationToken cancellationToken)
    {
        PosixSignal[] ofTerminal = [PosixSignal.SIGINT, PosixSignal.SIGQUIT, PosixSignal.SIGHUP];
        if (!OperatingSystem.IsWindows()) ofTerminal = [.. ofTerminal, PosixSignal.SIGTSTP];
        signals = Array.ConvertAll(
            ofTerminal, signal => PosixSignalRegistration.Create(signal, context => context.Cancel = true));
        _ = StopWhenIdle();
        return Task.CompletedTask;
    }

    public Task StopAsync(CancellationToken cancellationToken)
    {
        foreach (var signal in signals) signal.Dispose();
        return Task.CompletedTask;
    }

    private async Task StopWhenIdle()
    {
        while (node.IdleMilliseconds < IdleMilliseconds) await Task.Delay(TimeSpan.FromSeconds(1));
        application.StopApplication();
    }
}
