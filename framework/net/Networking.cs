using System.Numerics;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

/// <summary>
/// Realtime play with others: one connection, its room, its match clock and its messages. Main thread only.
/// </summary>
public static partial class Networking
{
    /// <summary>Seconds of the match clock; 0 without a connection.</summary>
    public static float timestamp => Connection?.gameTime.timestamp ?? 0;

    public static int myID => Connection?.myID ?? -1;

    public static IPlayer? myPlayer => GetPlayer(myID);

    public static IPlayer[] players => Connection?.players ?? [];

    /// <summary>Who sent the message that <see cref="onMessageRecived"/> is telling, as stamped by the relay.</summary>
    public static IPlayer? messageSender => Connection?.MessageSender;

    public static float inputDelay => Connection?.inputDelay ?? 0;

    public static bool isMasterClient => Connection?.IsMasterClient() ?? false;

    /// <summary>There is a connection, though it may not have reached the relay yet.</summary>
    public static bool hasConnection => Connection is not null;

    public static ConnectionStatus connectionState => Connection?.GetConnectionState() ?? ConnectionStatus.NotConnected;

    public static ConnectionMode connectionMode => Current.Mode;

    public static IReadOnlyDictionary<int, INetworkingView> viewsList =>
        Connection?.viewsList ?? new Dictionary<int, INetworkingView>();

    public static bool syncInProgress => Connection?.syncInProgress ?? false;

    internal static PhotonConnection? Connection => Current.Connection;

    private static NetworkingState Current => Stage.Current.Own<NetworkingState>();

    public static IPlayer? GetPlayer(int ID) => Connection?.GetPlayer(ID);

    public static IPlayer? GetMasterClient() => Array.Find(players, player => player.isMasterClient);

    /// <summary>Sends an id with up to three values: numbers, bools, texts, flat arrays of these, vectors.</summary>
    public static void SendMessage(
        NetworkTargets targets, int param1, object? param2 = null, object? param3 = null, object? param4 = null) =>
        SendMessage(targets, flushCommands: false, param1, param2, param3, param4);

    /// <summary>The same; flushed, it leaves at the end of this frame and not up to 50 ms later.</summary>
    public static void SendMessage(
        NetworkTargets targets, bool flushCommands, int param1,
        object? param2 = null, object? param3 = null, object? param4 = null)
    {
        if (ConnectionOrWarning() is not { } connection) return;
        connection.SendMessage(targets, param1, param2, param3, param4);
        if (flushCommands) connection.FlushCommands = true;
    }

    /// <summary>Starts the match for all; only the master can.</summary>
    public static void StartGame() => ConnectionOrWarning()?.StartGame();

    public static void AddInput(NetworkInputData input) => ConnectionOrWarning()?.AddInput(input);

    public static bool SetRoomProperty(string propertyName, object? value) =>
        Connection?.SetRoomProperty(propertyName, value) ?? false;

    public static object? GetRoomProperty(string propertyName) => Connection?.GetRoomProperty(propertyName);

    /// <summary>
    /// Builds a blueprint here, and on all clients that have it among their <see cref="sharedBlueprints"/>.
    /// </summary>
    /// <param name="alternatePrefix">Appended to the path, it names the variant that the others build.</param>
    public static SceneItem? NetworkInstantiate(
        string blueprintPath, Vector3 position, Quaternion rotation,
        bool sceneObject = false, string alternatePrefix = "")
    {
        if (ConnectionOrWarning() is not { } connection) return null;
        if (!sceneObject || isMasterClient)
            return connection.NetworkInstantiate(blueprintPath, position, rotation, sceneObject, alternatePrefix);
        EngineLog.Warning("Only master client can create scene objects!!!");
        return null;
    }

    /// <summary>Fetches the networked items that were built before this player came.</summary>
    public static void SyncObjects() => Connection?.SyncObjects();

    public static void BecomeMasterClient() => Connection?.BecomeMasterClient();

    /// <summary>Lets what a direct connection has queued leave at the end of this frame.</summary>
    public static void FlushCommands()
    {
        if (connectionMode == ConnectionMode.Photon && Connection is { } connection) connection.FlushCommands = true;
    }

    private static PhotonConnection? ConnectionOrWarning()
    {
        if (Connection is null) EngineLog.Warning("No connection avalible");
        return Connection;
    }
}
