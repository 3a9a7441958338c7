/*
 * Leads the connection from the lobby into a room and keeps the player list and the property
 * events in step with it. OnConnectedToMaster picks how to find a room, the failure handlers fall
 * back or give up, and OnJoinedRoom finishes the entry. Each change of players first rebuilds
 * playersInternal from the relay's room and then announces newcomers from a queue, so listeners
 * find them in the list. Listeners may close the connection, which is why some steps check
 * IsDestroyed after telling them.
 */
using Trelvane.Networking.Client;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.PhotonCore;

// The way into a room, its players and its properties.
public partial class PhotonConnection
{
    /// <summary>
    /// Applies only when seats are held for absent players; otherwise an empty room is given no
    /// extra time.
    /// </summary>
    private const int EmptyRoomMilliseconds = 10_000;

    /// <summary>
    /// Players already in the list whose arrival has not been told yet.
    /// </summary>
    private readonly Queue<Player> newPlayers = [];
    /// <summary>
    /// Replaced as a whole by UpdatePlayersList, so loops over an earlier array are not disturbed.
    /// </summary>
    private Player[] playersInternal = [];

    public event Action<IPlayer>? playerConnected, playerDisconected, masterClientChanged;
    public event Action<int>? playerActivityChanged;
    public event Action<string, object?>? roomPropertyChanged;
    public event Action<IPlayer, string, object?>? playerPropertyChanged;

    public int myID => Client.LocalPlayer.Actor;

    public IPlayer[] players => playersInternal;

    public bool IsMasterClient() => Client.IsMaster;

    /// <summary>
    /// Only a request; masterClientChanged is raised once the relay has confirmed it.
    /// </summary>
    public void BecomeMasterClient() => Client.Room?.ClaimMaster();

    public IPlayer? GetPlayer(int ID)
    {
        foreach (var player in playersInternal)
            if (player.actorID == ID) return player;
        return null;
    }

    /// <summary>
    /// Null both outside a room and for a property that is not set.
    /// </summary>
    public object? GetRoomProperty(string propertyName) => Client.Room?.Properties.Get(propertyName);

    /// <summary>
    /// The result says only whether we are in a room, not whether the relay took the change.
    /// </summary>
    public bool SetRoomProperty(string propertyName, object? value)
    {
        if (Client.Room is null) EngineLog.Info("No property set becouse you are not in a room");
        Client.Room?.Properties.Set(propertyName, value);
        return Client.Room is not null;
    }

    public virtual void OnConnectedToMaster()
    {
        Enter(ConnectionStatus.InLobby);
        // Entering the lobby can run listeners that close the connection, and then no room may be
        // asked for.
        if (IsDestroyed) return;
        var mode = Networking.connectionMode;
        var isMatchmaking = mode == ConnectionMode.Matchmaking;
        // The first branch that fits wins: an offline room, then queries, then a room chosen by
        // name, then the last room if seats are held there, and last a random one. Offline
        // matchmaking skips the first branch. An undefined mode is only logged and joins nothing.
        if (!Enum.IsDefined(mode)) EngineLog.Info($"Connection mode: {mode} Not Recognized!");
        else if (isOffline && !isMatchmaking) Client.CreateRoom(appUniqueName, new RoomOptions());
        else if (queries is not null) queries.RunCurrentQuery();
        else if (selectedRoomName is not null)
            Client.JoinOrCreateRoom(selectedRoomName, new RoomOptions
            {
                IsVisible = false,
                MaxPlayers = Networking.defaultMaxPlayers,
                Lobby = isMatchmaking ? "MATCHMAKING" : "SELECTED_ROOM",
            });
        else if (Networking.slotReservationTimeInSeconds > 0
            && Preferences.GetText(PhotonLastRoomKey) is not "" and var last)
            Client.RejoinRoom(last);
        else Client.JoinRandomRoom();
    }

    public virtual void OnPhotonRandomJoinFailed(Refusal reason)
    {
        if (queries is not null)
        {
            queries.OpenRoom();
            return;
        }
        // Multiplied as a long, since 3,000,000 seconds would be 3,000,000,000 ms and overflow an
        // int before the clamp could cut it. After the clamp the cast to int below loses nothing,
        // and zero or negative settings hold no seats.
        var heldMilliseconds = Math.Clamp(Networking.slotReservationTimeInSeconds * 1000L, 0, Limits.TtlMilliseconds);
        Client.CreateRoom("", new RoomOptions
        {
            MaxPlayers = Networking.defaultMaxPlayers,
            PlayerTtlMilliseconds = (int)heldMilliseconds,
            EmptyRoomTtlMilliseconds = heldMilliseconds > 0 ? EmptyRoomMilliseconds : 0,
        });
    }

    public void OnPhotonCreateRoomFailed(Refusal reason)
    {
        if (Networking.connectionMode == ConnectionMode.Matchmaking) GiveUp("Failed to create Room during matchmaking");
    }

    public void OnPhotonJoinRoomFailed(Refusal reason)
    {
        // Forgotten, so that the next connect does not try to rejoin the same room. Without
        // matchmaking or the disconnect setting, the client then simply stays connected without a
        // room.
        Preferences.Set(PhotonLastRoomKey, "");
        if (Networking.connectionMode == ConnectionMode.Matchmaking) GiveUp("Failed to join Room during matchmaking");
        else if (Networking.enableDisconnectForOnPhotonJoinRoomFailed) GiveUp("OnPhotonJoinRoomFailed");
    }

    public void OnJoinedRoom()
    {
        if (Client.Room is not { } room) return;
        if (!isOffline) Preferences.Set(PhotonLastRoomKey, room.Name);
        if (Networking.allowConnectAfterGameStart && !isOffline) FollowMasterWithGroup();
        // Comes before the status change, so that listeners to InRoom already find the players.
        UpdatePlayersList();
        Enter(ConnectionStatus.InRoom);
        AnnounceNewPlayers();
        // The properties that players brought along were merged without an event, so they are told
        // here, after the players themselves were announced. Our own are left out.
        foreach (var player in playersInternal)
            if (player.actorID != myID) TellPropertiesOf(player);
        if (IsDestroyed) return;
        if (!isOffline) queries?.BeginWaiting();
        if (Networking.connectionMode != ConnectionMode.Photon) NoticeFullRoom();
        // Stays last, as it either disconnects or goes straight into the game.
        if (reconnectInProgress) FinishReconnect();
    }

    public void OnPhotonPlayerConnected(RelayPlayer player)
    {
        UpdatePlayersList();
        AnnounceNewPlayers();
        // Seating a player raises no property event, so what the newcomer brought is told here.
        if (GetPlayer(player.Actor) is Player arrived) TellPropertiesOf(arrived);
        NoticeFullRoom();
    }

    public void OnPhotonPlayerDisconnected(RelayPlayer player)
    {
        // Looked up before the list is rebuilt, because afterwards the leaver is no longer in it.
        var leaver = GetPlayer(player.Actor) as Player;
        UpdatePlayersList();
        AnnounceNewPlayers();
        if (leaver is not null)
        {
            leaver.Disconected();
            // The start may have closed the room; it is opened again so that the leaver can come
            // back. Visibility stays as it is.
            if (Networking.allowReconnecting) Client.Room?.SetDoor(isOpen: true);
            playerDisconected?.Invoke(leaver);
        }
        if (Networking.connectionMode == ConnectionMode.Matchmaking) GiveUp("Player disconected during matchmaking");
    }

    public void OnPhotonPlayerActivityChanged(RelayPlayer player) => playerActivityChanged?.Invoke(player.Actor);

    public void OnMasterClientSwitched(RelayPlayer newMaster)
    {
        // Listeners get our own player object, so a master who is not in the list cannot be told
        // to them.
        if (GetPlayer(newMaster.Actor) is not { } master)
        {
            EngineLog.Warning($"Master client changed but cant find new master with id: {newMaster.Actor}");
            return;
        }
        if (Networking.allowConnectAfterGameStart) FollowMasterWithGroup();
        masterClientChanged?.Invoke(master);
    }

    public void OnPhotonPlayerPropertiesChanged(RelayPlayer player, IReadOnlyDictionary<string, object?> changed)
    {
        if (GetPlayer(player.Actor) is not { } owner) return;
        foreach (var (name, value) in changed) playerPropertyChanged?.Invoke(owner, name, value);
    }

    public void OnPhotonCustomRoomPropertiesChanged(IReadOnlyDictionary<string, object?> changed)
    {
        foreach (var (name, value) in changed) roomPropertyChanged?.Invoke(name, value);
        // Players who got the start call are already InGame and skip this; it serves those still
        // waiting in the room when the time is stored.
        if (Networking.allowConnectAfterGameStart && connectionStateInternal == ConnectionStatus.InRoom
            && changed.ContainsKey(StartTimeProperty)) ConnectedAfterGameStart();
    }

    /// <summary>
    /// Keeps the Player object of everyone already known, with its inputs, and makes one only for
    /// newcomers. With A and B known and A, B and C in the room, A and B are reused and C is
    /// welcomed. The search runs on the old array, as the new one is assigned only when complete.
    /// Outside a room the list becomes empty.
    /// </summary>
    private void UpdatePlayersList() => playersInternal =
    [
        .. (Client.Room?.Players ?? []).Select(player =>
            Array.Find(playersInternal, known => known.player == player) ?? Welcome(player)),
    ];

    private Player Welcome(RelayPlayer relayPlayer)
    {
        var player = new Player();
        player.Initialize(this, relayPlayer);
        // Queued rather than told at once, because the new list is not in place yet while it is
        // being built.
        newPlayers.Enqueue(player);
        return player;
    }

    // Without a subscriber they wait for a later change of the players.
    private void AnnounceNewPlayers()
    {
        while (playerConnected is not null && newPlayers.TryDequeue(out var player)) playerConnected(player);
    }

    private void TellPropertiesOf(Player owner)
    {
        // Loops over a copy, so that a listener may set properties of this player meanwhile.
        foreach (var (name, value) in owner.player?.Properties.All.ToArray() ?? [])
            playerPropertyChanged?.Invoke(owner, name, value);
    }

    private void NoticeFullRoom()
    {
        // Counts everyone seated, inactive players too. With a maximum of 2, the second player
        // notices on joining and the first when the second arrives.
        if (playersInternal.Length == Networking.defaultMaxPlayers) MatchmakingReady();
    }

    private void FinishReconnect()
    {
        reconnectInProgress = false;
        // Alone in the room there is no match left to return to. Otherwise the stored time puts
        // the clock where the others have it.
        if (playersInternal.Length == 1) Disconect();
        else ApplyStart(StoredStartTime, StartGameMode.Reconnecting);
    }
}
