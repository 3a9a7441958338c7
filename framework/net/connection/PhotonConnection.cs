using System.Collections;
using Trelvane.Networking.Client;
using Trelvane.Networking.Misc;

namespace Trelvane.Networking.PhotonCore;

/// <summary>
/// One connection to the relay, from its connect to its end. It has a client of its own, so the end of an old
/// connection cannot deafen a new one. This file opens and ends it; the others hold its room, its match and its views.
/// </summary>
public partial class PhotonConnection : FrameBehaviour, IConnection, IConnectionInternal, IRelayReceiver
{
    public const string BlueprintPath = "PhotonConnector", PhotonLastRoomKey = "#PhotonLastRoom";

    /// <summary>The game version of all who pair or connect by matchmaking.</summary>
    public const string MatchmakingVersion = "1";

    private readonly bool isOffline = Networking.offlineMode;
    private ConnectionStatus connectionStateInternal;
    private string appID = "", appUniqueName = "";
    private string? selectedRoomName;
    private CloudRegionCode forcedRegion = CloudRegionCode.none;
    private QueryRotation? queries;
    private double matchmakingStartedTime;
    private bool matchmakingSucess, reconnectInProgress;

    static PhotonConnection() => RegisterCustomRPCdata();

    public PhotonConnection()
    {
        var relay = isOffline ? new MemoryRelay() : Networking.relay;
        // Matchmaking holds no seats, and a copied profile must be able to meet its original.
        var isMatchmaking = Networking.connectionMode == ConnectionMode.Matchmaking;
        Client = new RelayClient(relay, isMatchmaking ? RelayClient.NewSecret() : RelayClient.SecretFor(relay), this);
        Client.Views.Add(new RelayView(RelayView.ConnectionId, RelayView.Scene, this));
        gameTime = new NetworkGameTime(this);
    }

    public event Action<ConnectionStatus, ConnectionStatus>? connectionStateChanged;
    public event Action<string>? disconected;

    /// <summary>The room is full.</summary>
    public event Action? matchmakingReady;

    public RelayClient Client { get; }

    public bool FlushCommands { get; set; }

    public bool removeReconnectDataOnDisconnect { get; set; } = true;

    /// <exception cref="ArgumentException">The text is not exactly a region's name.</exception>
    public static CloudRegionCode StringToRegion(string text) =>
        TryRegion(text) ?? throw new ArgumentException($"'{text}' is no region.");

    public static CloudRegionCode? TryRegion(string text) =>
        Enum.GetNames<CloudRegionCode>().Contains(text) ? Enum.Parse<CloudRegionCode>(text) : null;

    public static void RegisterCustomRPCdata() => NetworkInstantiateData.Register();

    /// <summary>Forgets the way back into the last match.</summary>
    public static void ClearReconnectData() => Array.ForEach(ReconnectData.Keys, Preferences.Delete);

    public ConnectionStatus GetConnectionState() => connectionStateInternal;

    /// <summary>Connects to a named room, or without a name to any.</summary>
    public void Connect(
        string appID, string appUniqueName, string gameVersion, string? roomName,
        CloudRegionCode region = CloudRegionCode.none) =>
        Connect(appID, $"{appUniqueName},{gameVersion},{Networking.networkingVersion}", roomName, region);

    public void Connect() => Client.Connect(appID, appUniqueName, forcedRegion);

    /// <exception cref="ArgumentException">The text names no region.</exception>
    public void ConnectUsingMatchmaking(string appID, string region, string roomName, int playersCount)
    {
        matchmakingStartedTime = GameTime.Now;
        Networking.defaultMaxPlayers = (byte)playersCount;
        Connect(appID, MatchmakingVersion, roomName, StringToRegion(region));
    }

    public void ConnectUsingCustomMatchmaking(
        string appID, string appUniqueName, string gameVersion, int playersCount, MatchmakingSetup matchmakingSetup,
        CloudRegionCode region)
    {
        Networking.defaultMaxPlayers = (byte)playersCount;
        queries = new QueryRotation(Client, matchmakingSetup);
        Connect(appID, appUniqueName, gameVersion, null, region);
    }

    /// <summary>Goes back into the stored match; false when there is none or it is not allowed.</summary>
    public bool Reconnect()
    {
        if (!Networking.allowReconnecting) EngineLog.Info("Allow Reconnect flag is disabled!");
        else if (ReconnectData.Stored is not { } stored)
            EngineLog.Info("Can't find previous game. Maybe it was ended in proper way or exited manualy?");
        else
        {
            reconnectInProgress = true;
            Connect(stored.AppID, stored.GameVersion, stored.RoomName, stored.Region);
        }
        return reconnectInProgress;
    }

    /// <summary>Ends the time-out of matchmaking, and the rotation of queries.</summary>
    public void MatchmakingReady()
    {
        matchmakingSucess = true;
        matchmakingReady?.Invoke();
    }

    public void Disconect()
    {
        if (Networking.allowReconnecting && removeReconnectDataOnDisconnect) ClearReconnectData();
        Disconected("manual disconect");
    }

    public virtual void OnFailedToConnectToPhoton(DisconnectCause cause) => Disconected(cause.ToString());

    public virtual void OnConnectionFail(DisconnectCause cause) => Disconected(cause.ToString());

    protected override void OnCreated() => Item.SurviveSceneChanges();

    protected override void OnStarted()
    {
        if (Networking.sendPingMessages) StartRoutine(PublishPing());
    }

    protected override void OnFrame()
    {
        if (!matchmakingSucess) queries?.Advance();
        if (!matchmakingSucess && Networking.connectionMode == ConnectionMode.Matchmaking
            && GameTime.Now > matchmakingStartedTime + Networking.matchmakingTimeout) GiveUp("Matchmaking timeout");
        ExecuteDueInputs();
    }

    protected override void OnFixedStep()
    {
        if (Networking.sendPingMessages) gameTime.UpdateTimeModifier();
    }

    protected override void OnLateFrame()
    {
        if (FlushCommands) Client.Flush();
        FlushCommands = false;
    }

    protected override void OnDestroyed() => Client.Disconnect();

    private void Connect(string app, string relayGameVersion, string? roomName, CloudRegionCode region)
    {
        (appID, appUniqueName, selectedRoomName, forcedRegion) = (app, relayGameVersion, roomName, region);
        Connect();
    }

    private IEnumerator PublishPing()
    {
        var pause = Wait.RealSeconds(RelayViews.SendSeconds);
        while (true)
        {
            Client.LocalPlayer.Properties.Set(Player.PingProperty, Client.RoundTripMilliseconds);
            yield return pause;
        }
    }

    private void Enter(ConnectionStatus next)
    {
        if (connectionStateInternal == next || (IsDestroyed && next != ConnectionStatus.NotConnected)) return;
        var previous = connectionStateInternal;
        connectionStateInternal = next;
        connectionStateChanged?.Invoke(previous, next);
    }

    // A listener may have ended this connection and begun another, which must be left alone.
    private void GiveUp(string reason)
    {
        if (!IsDestroyed) Networking.Disconect(reason, isSilent: false);
    }

    private void Disconected(string reason)
    {
        Client.Disconnect();
        if (IsDestroyed) return;
        Item.Destroy();
        Enter(ConnectionStatus.NotConnected);
        disconected?.Invoke(reason);
    }
}
