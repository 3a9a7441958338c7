using System.Collections;
using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>The memory outside the collector's, where the pixels of all pictures lie. Only Linux needs help.</summary>
public static unsafe class NativeHeap
{
    // The options M_TRIM_THRESHOLD, M_MMAP_THRESHOLD and M_ARENA_MAX.
    private const int MostFreeBytes = -1, LargestBlock = -3, MostArenas = -8;

    // What is given back must be fetched again page by page, which takes longer than to draw on it.
    private const int SpareScreens = 5;
    private const double SecondsBetweenTrims = 10;

    /// <summary>
    /// Lets all threads that start from now on share one heap, which keeps the pixels of one screen for the next.
    /// </summary>
    public static void Share()
    {
        var address = Find("mallopt");
        if (address == 0) return;
        var setOption = (delegate* unmanaged<int, int, int>)address;
        setOption(MostArenas, 1);
        setOption(LargestBlock, 32 << 20);   // the most that it allows
        setOption(MostFreeBytes, int.MaxValue);
    }

    /// <summary>
    /// Gives what is free back to the system, except for the pixels of a few screens. It does so in the background, and
    /// not twice in a row.
    /// </summary>
    public static void Trim()
    {
        var last = Stage.Current.Own<LastTrim>();
        if (GameTime.RealNow - last.Time < SecondsBetweenTrims) return;
        last.Time = GameTime.RealNow;
        if (Find("malloc_trim") is not 0 and var trim) Stage.Current.Routines.Start(TrimAfterFrame(trim));
    }

    // Nothing can be drawn while the heap is trimmed, so that gets the pause between two frames.
    private static IEnumerator TrimAfterFrame(nint trim)
    {
        yield return Wait.EndOfFrame;
        var screenBytes = 4 * Screen.Width * Screen.HeightWithFoot;
        Task.Run(() => Trim(trim, screenBytes));
    }

    // The heap spares only what is in use.
    private static void Trim(nint trim, int screenBytes)
    {
        Span<nint> spared = stackalloc nint[SpareScreens];
        foreach (ref var screen in spared) screen = Marshal.AllocHGlobal(screenBytes);
        ((delegate* unmanaged<nuint, int>)trim)(0);
        foreach (var screen in spared) Marshal.FreeHGlobal(screen);
    }

    // Not every C library has them.
    private static nint Find(string function) => OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address) ? address : 0;

    private sealed class LastTrim
    {
        public double Time { get; set; }
    }
}
