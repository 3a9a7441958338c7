using System.Diagnostics;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>Tells how long each frame took, and waits when the next one would come too early.</summary>
internal sealed class FrameClock
{
    public const int Rate = 60, RestingRate = 30;

    private readonly Stopwatch watch = Stopwatch.StartNew();
    private double begun, due;

    public double Now => watch.Elapsed.TotalSeconds;

    /// <summary>Waits until the next frame is due and returns the seconds since the last one.</summary>
    public double Next(int rate)
    {
        // After a late frame the turns are counted anew: nothing is gained by hurrying.
        due = Math.Max(due + 1.0 / rate, Now);
        // A precise wait would spin. Waking a little late costs nothing, because the next turn is not put off by it.
        if (due - Now is > 0 and var wait) SDL_DelayNS((ulong)(wait * 1e9));
        var now = Now;
        var seconds = now - begun;
        begun = now;
        return seconds;
    }

    /// <summary>Makes the next frame an ordinary one, however long the last was ago.</summary>
    public void Skip() => begun = due = Now - 1.0 / Rate;
}
