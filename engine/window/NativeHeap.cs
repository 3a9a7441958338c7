using System.Runtime.InteropServices;

namespace Wordtug.Engine;

/// <summary>The memory outside the collector's, where the pixels of all pictures lie.</summary>
public static unsafe class NativeHeap
{
    private const int MostArenas = -8;   // M_ARENA_MAX

    /// <summary>
    /// Lets all threads that start from now on share what is free. Linux would give each a heap of its own that stays
    /// as large as it ever was, and every thread of the pool finishes large pictures sooner or later.
    /// </summary>
    public static void Share()
    {
        if (OperatingSystem.IsLinux()
            && NativeLibrary.TryGetExport(NativeLibrary.GetMainProgramHandle(), "mallopt", out var setOption))
            ((delegate* unmanaged<int, int, int>)setOption)(MostArenas, 1);
    }
}
