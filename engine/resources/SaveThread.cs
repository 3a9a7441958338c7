using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>Does the slow steps of a save beside the game.</summary>
public static class SaveThread
{
    /// <summary>
    /// Another thread knows nothing of virtual time, so minutes of play could pass during one step. There a step is
    /// done at once and answers in the next frame: what a crash loses is then the same on every run.
    /// </summary>
    public static Task<T> Run<T>(Func<T> step) =>
        Stage.Current is { HasVirtualTime: true, IsMainThread: true } ? RunInFrame(step) : Task.Run(step);

    private static async Task<T> RunInFrame<T>(Func<T> step)
    {
        var result = step();
        await Task.Yield();
        return result;
    }
}
