using Trelvane.Networking.Client;

namespace Trelvane.Networking;

// The settings; each stage begins with the defaults of NetworkingState.
public static partial class Networking
{
    /// <summary>The relay that connections go to. It lives in this process until the program names another.</summary>
    public static IRelay relay { get => Current.relay ??= new MemoryRelay(); set => Current.relay = value; }

    /// <summary>The paths of the blueprints that peers may have built here; all others are refused.</summary>
    public static ISet<string> sharedBlueprints => Current.sharedBlueprints;

    /// <summary>Part of the game version by which the relay keeps clients apart.</summary>
    public static string networkingVersion
    {
        get => Current.networkingVersion;
        set => Current.networkingVersion = value;
    }

    public static int sceneObjectPlayerID
    {
        get => Current.sceneObjectPlayerID;
        set => Current.sceneObjectPlayerID = value;
    }

    public static bool internalDebug { get => Current.internalDebug; set => Current.internalDebug = value; }

    /// <summary>The size of new rooms; a matchmaking connect overwrites it.</summary>
    public static byte defaultMaxPlayers { get => Current.defaultMaxPlayers; set => Current.defaultMaxPlayers = value; }

    public static bool allowClearReconnectDataAfterDisconnect
    {
        get => Current.allowClearReconnectDataAfterDisconnect;
        set => Current.allowClearReconnectDataAfterDisconnect = value;
    }

    public static bool allowConnectAfterGameStart
    {
        get => Current.allowConnectAfterGameStart;
        set => Current.allowConnectAfterGameStart = value;
    }

    public static bool allowReconnecting { get => Current.allowReconnecting; set => Current.allowReconnecting = value; }

    public static bool allowConnectAfterGameStart_autoSyncAfterStart
    {
        get => Current.allowConnectAfterGameStart_autoSyncAfterStart;
        set => Current.allowConnectAfterGameStart_autoSyncAfterStart = value;
    }

    /// <summary>Makes the bodies of views kinematic where others control them.</summary>
    public static bool overrideKinematicFlag
    {
        get => Current.overrideKinematicFlag;
        set => Current.overrideKinematicFlag = value;
    }

    public static bool sendPingMessages { get => Current.sendPingMessages; set => Current.sendPingMessages = value; }

    public static bool waitForServerTimeResponse
    {
        get => Current.waitForServerTimeResponse;
        set => Current.waitForServerTimeResponse = value;
    }

    /// <summary>How long a random room holds the seat of a player who is away.</summary>
    public static int slotReservationTimeInSeconds
    {
        get => Current.slotReservationTimeInSeconds;
        set => Current.slotReservationTimeInSeconds = value;
    }

    public static bool enableDisconnectForOnPhotonJoinRoomFailed
    {
        get => Current.enableDisconnectForOnPhotonJoinRoomFailed;
        set => Current.enableDisconnectForOnPhotonJoinRoomFailed = value;
    }

    /// <summary>In real seconds.</summary>
    public static float syncObjectTimeout
    {
        get => Current.syncObjectTimeout;
        set => Current.syncObjectTimeout = value;
    }

    /// <summary>In seconds.</summary>
    public static float maxInputDelay { get => Current.maxInputDelay; set => Current.maxInputDelay = value; }

    /// <summary>The game seconds within which a matchmaking connect must fill its room.</summary>
    public static float matchmakingTimeout
    {
        get => Current.matchmakingTimeout;
        set => Current.matchmakingTimeout = value;
    }

    /// <summary>The next connection has a relay of its own, in this process.</summary>
    public static bool offlineMode { get => Current.offlineMode; set => Current.offlineMode = value; }

    /// <summary>A game with inputs sets it before the first one comes.</summary>
    public static CreateInputInstance? getInputInstance
    {
        get => Current.getInputInstance;
        set => Current.getInputInstance = value;
    }
}
