using System.Net.NetworkInformation;

namespace Wordtug.Engine;

/// <summary>Whether the device has any connection at all; tests and headless runs can pretend one or none.</summary>
public static class Network
{
    private static Func<bool> source = NetworkInterface.GetIsNetworkAvailable;

    public static bool IsReachable => source();

    /// <summary>Sets another source until the returned ending.</summary>
    public static IDisposable Replace(Func<bool> other)
    {
        var previous = source;
        source = other;
        return new Ending(() => source = previous);
    }
}
