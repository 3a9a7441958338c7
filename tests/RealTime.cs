namespace Wordtug.Tests;

/// <summary>For the few tests that wait for another thread or program, which know nothing of virtual time.</summary>
internal static class RealTime
{
    /// <summary>Only a failing test waits so long, so it is enough even for a very busy machine.</summary>
    public const int PatienceMilliseconds = 60_000;
}
