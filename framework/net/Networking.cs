using System.Numerics;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

/// <summary>
/// Realtime play with others: one connection, its room, its match clock and its messages. Main thread only.
/// </summary>
public static partial class Networking
{
    /// <summary>Seconds of the match clock; 0 without a connection.</summary>
    public static float timestamp => connection?.gameTime.timestamp ?? 0;

    public static int myID => connection?.myID ?? -1;

    public static IPlayer? myPlayer => GetPlayer(myID);

    public static IPlayer[] players => connection?.players ?? [];

    /// <summary>Who sent the message that <see cref="onMessageRecived"/> is telling, as stamped by the relay.</summary>
    public static IPlayer? messageSender => connection?.MessageSender;

    public static float inputDelay => connection?.inputDelay ?? 0;

    public static bool isMasterClient => connection?.IsMasterClient() ?? false;

    /// <summary>There is a connection, though it may not have reached the relay yet.</summary>
    public static bool hasConnection => connection is not null;

    /// <summary>This side was cut off for some seconds, until now or a moment ago.</summary>
    public static bool hasStalled => connection?.Client.Link is { Inbox.HasStalled: true };

    public static ConnectionStatus connectionState => connection?.GetConnectionState() ?? ConnectionStatus.NotConnected;

    public static ConnectionMode connectionMode => Current.connectionModeInternal;

    public static IReadOnlyDictionary<int, INetworkingView> viewsList =>
        connection?.viewsList ?? new Dictionary<int, INetworkingView>();

    public static bool syncInProgress => connection?.syncInProgress ?? false;

    internal static PhotonConnection? connection => Current.connection;

    private static NetworkingState Current => Stage.Current.Own<NetworkingState>();

    public static IPlayer? GetPlayer(int ID) => connection?.GetPlayer(ID);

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
        if (ConnectionOrWarning() is not { } open) return;
        open.SendMessage(targets, param1, param2, param3, param4);
        if (flushCommands) open.FlushCommands = true;
    }

    /// <summary>Starts the match for all; only the master can.</summary>
    public static void StartGame() => ConnectionOrWarning()?.StartGame();

    public static void AddInput(NetworkInputData input) => ConnectionOrWarning()?.AddInput(input);

    public static bool SetRoomProperty(string propertyName, object? value) =>
        connection?.SetRoomProperty(propertyName, value) ?? false;

    public static object? GetRoomProperty(string propertyName) => connection?.GetRoomProperty(propertyName);

    /// <summary>
    /// Builds a blueprint here, and on all clients that have it among their <see cref="sharedBlueprints"/>.
    /// </summary>
    /// <param name="alternatePrefix">Appended to the path, it names the variant that the others build.</param>
    public static SceneItem? NetworkInstantiate(
        string blueprintPath, Vector3 position, Quaternion rotation,
        bool sceneObject = false, string alternatePrefix = "")
    {
        if (ConnectionOrWarning() is not { } open) return null;
        if (!sceneObject || isMasterClient)
            return open.NetworkInstantiate(blueprintPath, position, rotation, sceneObject, alternatePrefix);
        EngineLog.Warning("Only master client can create scene objects!!!");
        return null;
    }

    /// <summary>Fetches the networked items that were built before this player came.</summary>
    public static void SyncObjects() => connection?.SyncObjects();

    public static void BecomeMasterClient()
    {
        if (Enum.IsDefined(connectionMode)) connection?.BecomeMasterClient();
        else EngineLog.Error("Changing master client supported only on photon connection!!!");
    }

    /// <summary>Lets what a direct connection has queued leave at the end of this frame.</summary>
    public static void FlushCommands()
    {
        if (connectionMode == ConnectionMode.Photon && connection is { } open) open.FlushCommands = true;
    }

    private static PhotonConnection? ConnectionOrWarning()
    {
        if (connection is null) EngineLog.Warning("No connection avalible");
        return connection;
    }
}
