/*
 * Backs the static Networking members for the current stage and carries the events of a
 * PhotonConnection to the program's subscribers. Open builds a connection, makes it the current
 * one and hooks its events to the signals here; Close, or the connection's own end, clears it
 * again. The connection property thereby also acts as a gate: handlers compare it with the
 * connection they were made for, so a connection that was let go is no longer heard, except for
 * its state changes.
 */
using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;

namespace Trelvane.Networking;

/// <summary>
/// All that <see cref="Networking"/> keeps for one stage: settings, subscribers and the wired connection.
/// </summary>
internal sealed class NetworkingState : IDisposable
{
    /// <summary>
    /// Whatever is still in here when the stage ends is disposed with it.
    /// </summary>
    public readonly HashSet<PairSearch> searches = [];
    public readonly HashSet<string> sharedBlueprints = [];
    /// <summary>
    /// Null until Networking.relay is first read, which then stores a MemoryRelay here.
    /// </summary>
    public IRelay? relay;
    public string networkingVersion = "1.0";
    public int sceneObjectPlayerID = 99;
    public bool internalDebug;
    public byte defaultMaxPlayers = 4;
    public bool allowClearReconnectDataAfterDisconnect = true;
    public bool allowConnectAfterGameStart;
    public bool allowReconnecting;
    public bool allowConnectAfterGameStart_autoSyncAfterStart = true;
    public bool overrideKinematicFlag = true;
    public bool sendPingMessages = true;
    public bool waitForServerTimeResponse;
    public int slotReservationTimeInSeconds;
    public bool enableDisconnectForOnPhotonJoinRoomFailed;
    public float syncObjectTimeout = 10;
    public float maxInputDelay = 0.2f;
    public float matchmakingTimeout = 20;
    public bool offlineMode;
    public CreateInputInstance? getInputInstance;

    /// <summary>
    /// The signals belong to this state and not to a connection, so subscribers stay through a
    /// disconnect and hear the next connection without subscribing again.
    /// </summary>
    public readonly Signal<Action<IPlayer, string, object?>> PlayerPropertyChangedEvent = new();
    public readonly Signal<Action<string>> DisconectedEvent = new();
    public readonly Signal<Action<IPlayer>> PlayerDisconectedEvent = new();
    public readonly Signal<Action<IPlayer>> PlayerConnectedEvent = new();
    public readonly Signal<Action<int>> PlayerActivityChanged = new();
    /// <summary>
    /// The numbers are view, to, from: the new owner comes before the old one, while
    /// ConnectionStateChangedEvent gives from before to.
    /// </summary>
    public readonly Signal<Action<int, int, int>> OwnershipTransfered = new();
    public readonly Signal<Action<IPlayer>> masterClientChanged = new();
    public readonly Signal<Action<IPlayer, NetworkInputData>> executeInput = new();
    public readonly Signal<Action<ConnectionStatus, ConnectionStatus>> ConnectionStateChangedEvent = new();
    public readonly Signal<Action<INetworkingView>> ObjectInstantiatedEvent = new();
    public readonly Signal<Action<string, object?>> RoomPropertyChangedEvent = new();
    public readonly Signal<Action<int, object?, object?, object?>> onMessageRecived = new();
    public readonly Signal<Action<StartGameMode>> StartGameRecivedEvent = new();
    public readonly Signal<Action> MatchmakingSuccessEvent = new();
    public readonly Signal<Action<bool>> syncFinished = new();

    public PhotonConnection? connection { get; private set; }

    /// <summary>
    /// Keeps the last opened mode after the connection has ended, so it does not show by itself
    /// that one exists; Networking.FlushCommands checks both.
    /// </summary>
    public ConnectionMode connectionModeInternal { get; private set; }

    /// <summary>Builds a connection and passes its events on for as long as it is the current one.</summary>
    public PhotonConnection Open(ConnectionMode mode)
    {
        connectionModeInternal = mode;
        // A null from either call ends in the exception. The mode has changed by then, but
        // connection still has its earlier value.
        var opened = Blueprints.Build(PhotonConnection.BlueprintPath)?.Get<PhotonConnection>()
            ?? throw new InvalidOperationException($"'{PhotonConnection.BlueprintPath}' holds no connection.");
        // Must be set before an event arrives, as Tell drops events of a connection that is not
        // current.
        connection = opened;
        opened.startGameRecived += (_, startMode) => Tell(StartGameRecivedEvent, listener => listener(startMode));
        opened.messageRecived += (id, first, second, third) =>
            Tell(onMessageRecived, listener => listener(id, first, second, third));
        opened.playerConnected += player => Tell(PlayerConnectedEvent, listener => listener(player));
        opened.playerActivityChanged += actor => Tell(PlayerActivityChanged, listener => listener(actor));
        opened.playerDisconected += player => Tell(PlayerDisconectedEvent, listener => listener(player));
        opened.objectInstantiated += view => Tell(ObjectInstantiatedEvent, listener => listener(view));
        opened.viewOwnershipTransfered += (view, to, from) =>
            Tell(OwnershipTransfered, listener => listener(view, to, from));
        opened.roomPropertyChanged += (name, value) =>
            Tell(RoomPropertyChangedEvent, listener => listener(name, value));
        opened.playerPropertyChanged += (player, name, value) =>
            Tell(PlayerPropertyChangedEvent, listener => listener(player, name, value));
        opened.masterClientChanged += player => Tell(masterClientChanged, listener => listener(player));
        opened.syncFinished += success => Tell(syncFinished, listener => listener(success));
        opened.executeInput += (player, input) => Tell(executeInput, listener => listener(player, input));
        // In the other modes this event is left unhooked, so MatchmakingSuccessEvent is not told.
        if (mode == ConnectionMode.Matchmaking)
            opened.matchmakingReady += () => Tell(MatchmakingSuccessEvent, listener => listener());
        // The last change, to not connected, is told even after the connection was let go.
        opened.connectionStateChanged += (from, to) =>
            Guard.Each(ConnectionStateChangedEvent.Listeners, listener => listener(from, to));
        opened.disconected += reason =>
        {
            // After Close, or once another connection is current, this end is old news and must
            // not clear the field.
            if (connection != opened) return;
            // Cleared before the listeners run, so they find no connection and one they open in
            // reply is not wiped out afterwards.
            connection = null;
            TellDisconnected(reason);
        };
        return opened;

        // Compares at the time of the event, not of the subscription, and once per event, before
        // the first listener.
        void Tell<T>(Signal<T> signal, Action<T> call) where T : Delegate
        {
            if (connection == opened) Guard.Each(signal.Listeners, call);
        }
    }

    /// <summary>Ends the connection without telling its end. A silent one keeps the way back into its match.</summary>
    public void Close(bool isSilent)
    {
        if (connection is not { } closing) return;
        // Cleared before Disconect, so that the disconected handler returns early and
        // DisconectedEvent stays quiet.
        connection = null;
        // Has to be set before Disconect. It is true only for a close that is not silent while the
        // setting allows clearing; with the setting off, even an open close keeps the reconnect
        // data.
        closing.removeReconnectDataOnDisconnect = !isSilent && allowClearReconnectDataAfterDisconnect;
        closing.Disconect();
    }

    // A socket would outlive the stage. The connection is an item, and ends by itself.
    public void Dispose() => Array.ForEach([.. searches], search => search.Dispose());

    /// <summary>
    /// Goes to the listeners without the check in Tell, which would drop the message because
    /// connection is already null.
    /// </summary>
    public void TellDisconnected(string reason) => Guard.Each(DisconectedEvent.Listeners, listener => listener(reason));
}
