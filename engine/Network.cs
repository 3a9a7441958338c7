using System.Net.NetworkInformation;

namespace Wordtug.Engine;

/// <summary>
/// Whether the network can be reached. A program that talks to no other machine needs none, so it counts as reachable
/// until <see cref="FollowDevice"/>; tests and scripts can pretend one or none.
/// </summary>
public static class Network
{
    private static Func<bool> source = () => true;

    public static bool IsReachable => !IsSwitchedOff && source();

    /// <summary>A play script has pulled the plug.</summary>
    internal static bool IsSwitchedOff
    {
        get => Stage.Current.Own<Plug>().IsPulled;
        set => Stage.Current.Own<Plug>().IsPulled = value;
    }

    /// <summary>Tells whether the device has any connection at all, until the returned ending.</summary>
    public static IDisposable FollowDevice() => Replace(NetworkInterface.GetIsNetworkAvailable);

    /// <summary>Sets another source until the returned ending.</summary>
    public static IDisposable Replace(Func<bool> other)
    {
        var previous = source;
        source = other;
        return new Ending(() => source = previous);
    }

    private sealed class Plug
    {
        public bool IsPulled;
    }
}
