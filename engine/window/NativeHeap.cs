using System.Runtime.InteropServices;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>The memory outside the collector's, where the pixels of all pictures lie. Only Linux needs help.</summary>
public static unsafe class NativeHeap
{
    private const int MostArenas = -8;   // M_ARENA_MAX

    // What is given back must be fetched again page by page, which is not worth it twice in a row.
    private const double SecondsBetweenTrims = 10;

    /// <summary>Lets all threads that start from now on share the heaps that there are, and add none.</summary>
    public static void Share()
    {
        if (Find("mallopt") is not 0 and var setOption) ((delegate* unmanaged<int, int, int>)setOption)(MostArenas, 1);
    }

    /// <summary>Gives what is free back to the system, in the background, unless that was done a moment ago.</summary>
    public static void Trim()
    {
        var last = Stage.Current.Own<LastTrim>();
        if (GameTime.RealNow - last.Time < SecondsBetweenTrims) return;
        last.Time = GameTime.RealNow;
        if (Find("malloc_trim") is not 0 and var trim) Task.Run(() => ((delegate* unmanaged<nuint, int>)trim)(0));
    }

    // Not every C library has them.
    private static nint Find(string function) => OperatingSystem.IsLinux()
        && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), function, out var address) ? address : 0;

    private sealed class LastTrim
    {
        public double Time { get; set; }
    }
}
