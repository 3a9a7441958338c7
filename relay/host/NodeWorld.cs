using System.Diagnostics;
using System.Security.Cryptography;

namespace Wordtug.Relay.Hosting;

/// <summary>The time and the chance of a real node.</summary>
internal static class NodeWorld
{
    public static long Milliseconds() => (long)Stopwatch.GetElapsedTime(0).TotalMilliseconds;

    /// <summary>128 random bits.</summary>
    public static string NewName() => RandomNumberGenerator.GetHexString(32, lowercase: true);
}
