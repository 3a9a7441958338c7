using Trelvane;

namespace Wordtug;

/// <summary>Tells whether the network can be reached, and remembers the choice to play without it.</summary>
public sealed class ConnectionModule : CoreService
{
    public static ConnectionModule Instance => Core.GetModule<ConnectionModule>()
        ?? throw new InvalidOperationException("The services have not started yet.");

    /// <summary>The choice lasts until the network is seen again.</summary>
    public bool IsPlayingOffline { get; set; }

    /// <summary>No server is asked for this.</summary>
    public bool IsConnectedToServer
    {
        get
        {
            if (!Network.IsReachable) return false;
            IsPlayingOffline = false;
            return true;
        }
    }

    protected override void Initialize() { }

    protected override void Deinitialize() { }
}
