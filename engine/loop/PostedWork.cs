using System.Threading;

namespace Wordtug.Engine;

/// <summary>Brings work from other threads, and what follows an await, to the frame loop.</summary>
internal sealed class PostedWork : SynchronizationContext
{
    private readonly Lock access = new();
    private List<(SendOrPostCallback Call, object? State)> posted = [], running = [];

    public override void Post(SendOrPostCallback d, object? state)
    {
        lock (access) posted.Add((d, state));
    }

    public override SynchronizationContext CreateCopy() => this;

    public void Run()
    {
        lock (access)
        {
            if (posted.Count == 0) return;
            (posted, running) = (running, posted);
        }
        foreach (var (call, state) in running)
            try
            {
                call(state);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
            }
        running.Clear();
    }
}
