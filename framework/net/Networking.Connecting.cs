using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

// The ways in and out. A direct connect keeps an open connection; one by matchmaking closes it silently.
public static partial class Networking
{
    /// <summary>
    /// Looks for somebody who looks with the same key (128 bytes at most), for so many real seconds from now. Both get
    /// a room for <see cref="ConnectUsingMatchmaking"/>. Ending the search tells nothing.
    /// </summary>
    /// <exception cref="ArgumentException">The text names no region.</exception>
    public static IDisposable Pair(string appID, string region, string key, double seconds, Action<PairResult> ended) =>
        new PairSearch(appID, PhotonConnection.StringToRegion(region), key, seconds, ended);

    public static void ConnectUsingPhoton(string appID, string appUniqueName, string gameVersion) =>
        ConnectUsingPhoton(appID, appUniqueName, CloudRegionCode.none, gameVersion);

    public static void ConnectUsingPhoton(string appID, string appUniqueName, CloudRegionCode region,
        string gameVersion) =>
        OpenDirect()?.Connect(appID, appUniqueName, gameVersion, null, region);

    public static void ConnectUsingPhotonToRoom(string appID, string appUniqueName, string roomName,
        string gameVersion) =>
        ConnectUsingPhotonToRoom(appID, appUniqueName, roomName, CloudRegionCode.none, gameVersion);

    public static void ConnectUsingPhotonToRoom(
        string appID, string appUniqueName, string roomName, CloudRegionCode region, string gameVersion) =>
        OpenDirect()?.Connect(appID, appUniqueName, gameVersion, roomName, region);

    /// <exception cref="ArgumentException">The text names no region.</exception>
    public static void ConnectUsingPhotonToRoomRegion(
        string appID, string appUniqueName, string roomName, string region, string gameVersion) =>
        ConnectUsingPhotonToRoom(appID, appUniqueName, roomName, PhotonConnection.StringToRegion(region), gameVersion);

    public static void ConnectUsingCustomMatchmaking(
        string appID, string appUniqueName, int playersCount, MatchmakingSetup matchmakingSetup, string gameVersion,
        CloudRegionCode region) =>
        Replace(ConnectionMode.CustomMatchmaking)
            .ConnectUsingCustomMatchmaking(appID, appUniqueName, gameVersion, playersCount, matchmakingSetup, region);

    /// <summary>
    /// Joins or creates a hidden room and waits until it is full. Every failure is told as a disconnect.
    /// </summary>
    public static void ConnectUsingMatchmaking(string appID, string region, string roomName, int playersCount)
    {
        var opened = Replace(ConnectionMode.Matchmaking);
        if (PhotonConnection.TryRegion(region) is not null)
            opened.ConnectUsingMatchmaking(appID, region, roomName, playersCount);
        else Disconect($"Unknown region '{region}'", isSilent: false);
    }

    /// <summary>The connect of a duel; the same as <see cref="ConnectUsingMatchmaking"/>.</summary>
    public static void ConnectUsingZEPHQ(string appID, string region, string roomName, int playersCount) =>
        ConnectUsingMatchmaking(appID, region, roomName, playersCount);

    public static bool IsReconectingPossible() => ReconnectData.Stored is not null;

    /// <summary>
    /// Goes back into the stored match. Without one, no idle connection is left to block the next connect.
    /// </summary>
    public static void Reconnect()
    {
        if (OpenDirect()?.Reconnect() == false) Current.Close(isSilent: true);
    }

    public static void Disconect() => Disconect("manual disconnect", isSilent: false);

    /// <summary>
    /// What is queued is still sent. A silent disconnect is not told, and keeps the way back into the match.
    /// </summary>
    public static void Disconect(string reason, bool isSilent)
    {
        if (connection is null)
        {
            EngineLog.Warning("No connection available");
            return;
        }
        Current.Close(isSilent);
        if (!isSilent) Current.TellDisconnected(reason);
    }

    private static PhotonConnection? OpenDirect()
    {
        if (connection is null) return Current.Open(ConnectionMode.Photon);
        EngineLog.Info("Connection allready exists");
        return null;
    }

    private static PhotonConnection Replace(ConnectionMode mode)
    {
        Current.Close(isSilent: true);
        return Current.Open(mode);
    }
}
