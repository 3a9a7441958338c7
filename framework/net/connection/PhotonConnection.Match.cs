/*
 * Starts a match and carries its messages and inputs over the connection view. The master sends
 * the start time to the others, stores it as a room property and applies the start itself; the
 * others apply it when the call arrives, while late and returning players read the stored time.
 * All these ways end in ApplyStart, which sets the clock and the status before it tells listeners.
 * Inputs are registered per player on every client and run once the shared game time reaches their
 * timestamp.
 */
using System.Collections;
using Trelvane.Networking.Client;
using Trelvane.Networking.Messages;

namespace Trelvane.Networking.PhotonCore;

// The start of a match, its messages and its inputs. The names of the remote methods are the wire.
public partial class PhotonConnection
{
    /// <summary>
    /// Outlasts the start call, so that players who missed the call can still learn the time.
    /// </summary>
    public const string StartTimeProperty = "_StartGameTime";

    private const float LateStartSeconds = 1;

    public event Action<int, StartGameMode>? startGameRecived;
    public event Action<int, object?, object?, object?>? messageRecived;
    public event Action<InternalMessage>? internalMessageRecived;
    public event Action<IPlayer, NetworkInputData>? executeInput;

    public INetworkGameTime gameTime { get; }

    public float inputDelay => gameTime.inputDelay;

    /// <summary>Who sent the message that is being told; none at any other time.</summary>
    public IPlayer? MessageSender { get; private set; }

    /// <summary>
    /// 0 outside a room, and also when the property is missing or is not an int.
    /// </summary>
    private int StoredStartTime => GetRoomProperty(StartTimeProperty) as int? ?? 0;

    public int GetServerTime() => Client.ServerTime;

    public void StartGame()
    {
        if (IsMasterClient()) StartRoutine(StartWhenTimeIsKnown());
        else EngineLog.Info("Trying to start game as non-master client!!!");
    }

    /// <summary>Joins a match that is already running, after a moment.</summary>
    public void ConnectedAfterGameStart() => StartRoutine(StartLate());

    public void SendMessage(NetworkTargets targets, int messageID, object? param2, object? param3, object? param4)
    {
        // Handed on as the argument list itself, not as one nested value, so the order here must
        // match the parameters of MessageRecived after the sender. A target other than All or
        // Others sends nothing.
        object?[] arguments = [messageID, param2, param3, param4];
        if (targets == NetworkTargets.All) CallAll(nameof(MessageRecived), arguments);
        else if (targets == NetworkTargets.Others) CallOthers(nameof(MessageRecived), arguments);
    }

    /// <summary>
    /// The five values must keep the order and types of InternalMessageRecived's parameters, or the
    /// call fits no method and is dropped, here as well as at the peers.
    /// </summary>
    public void SendInternalMessage(InternalMessage message) => CallAll(
        nameof(InternalMessageRecived),
        message.messageID, message.parameter1, message.parameter2, message.parameter3, message.parameter4);

    public void AddInput(NetworkInputData input)
    {
        // Due inputDelay later on every client, which gives the call time to arrive. At timestamp
        // 40 with a delay of 2, all run it at 42.
        input.executeTimestamp = gameTime.timestamp + inputDelay;
        GetPlayer(myID)?.input.RegisterInput(input);
        // Arguments must have exactly the parameter types of RecivedInput, here int and float;
        // nothing is converted on arrival.
        CallOthers(nameof(RecivedInput), input.GetCompressedInput(), input.executeTimestamp);
    }

    /// <summary>Sends no travel times: the relay's clock is the same for all, so nobody has to catch up.</summary>
    public void SendTimes() { }

    /// <summary>
    /// Our own copy runs before this returns, with values that were packed and unpacked like those
    /// of a peer. Outside a room nothing runs, not even locally.
    /// </summary>
    private void CallAll(string method, params object?[] arguments) =>
        Client.Views.CallAll(RelayView.ConnectionId, method, arguments);

    private void CallOthers(string method, params object?[] arguments) =>
        Client.Views.CallOthers(RelayView.ConnectionId, method, arguments);

    private IEnumerator StartWhenTimeIsKnown()
    {
        while (Networking.waitForServerTimeResponse && GetServerTime() == 0) yield return null;
        // Queued before our own start is told, so that no message of its listeners overtakes the start.
        var now = GetServerTime();
        CallOthers(nameof(StartGameRecived), now);
        // Sent after the start call, so players already in the room are normally in the game when
        // it arrives and do not take it for a late start.
        SetRoomProperty(StartTimeProperty, now);
        FlushCommands = true;
        ApplyStart(now, StartGameMode.Normal);
    }

    private IEnumerator StartLate()
    {
        yield return Wait.Seconds(LateStartSeconds);
        // Checked after the wait, as the client may have left the room or been started normally in
        // the meantime.
        if (connectionStateInternal == ConnectionStatus.InRoom)
            ApplyStart(StoredStartTime, StartGameMode.ConnectingAfterStart);
    }

    /// <summary>
    /// Does nothing if the room was left before the start could be applied.
    /// </summary>
    private void ApplyStart(int startGameTime, StartGameMode mode)
    {
        if (Client.Room is not { } room) return;
        // Only the master shuts the room, and only if nobody may join a running match.
        if (IsMasterClient() && !Networking.allowConnectAfterGameStart) room.SetDoor(isOpen: false, isVisible: false);
        // Whoever is present at a normal start has nothing to catch up on and counts as synced.
        // Late and returning players keep syncDone as it was.
        if (mode == StartGameMode.Normal && Networking.allowConnectAfterGameStart)
        {
            syncDone = true;
            if (!IsMasterClient() && Networking.allowConnectAfterGameStart_autoSyncAfterStart)
                EnableGroup(ConnectAfterStartGroup);
        }
        // The clock is set before the status and the event, so that their listeners can already
        // use game time.
        gameTime.GameStart(startGameTime);
        if (Networking.allowReconnecting) new ReconnectData(room.Name, appID, appUniqueName, forcedRegion).Store();
        Enter(ConnectionStatus.InGame);
        startGameRecived?.Invoke(startGameTime, mode);
    }

    private void ExecuteDueInputs()
    {
        // A listener may close the connection, hence the check before each input. If one causes
        // the player list to change, this loop goes on over the old array.
        foreach (var player in playersInternal)
            while (!IsDestroyed && player.inputInternal.TakeDue(gameTime.timestamp) is { } input)
                executeInput?.Invoke(player, input);
    }

    /// <summary>
    /// Outside a room there is no master, so every sender is refused.
    /// </summary>
    private bool IsFromMaster(RelayPlayer sender, string what)
    {
        if (sender.Actor == Client.Room?.MasterActor) return true;
        EngineLog.Warning($"Player {sender.Actor} is not the master; its {what} was dropped.");
        return false;
    }

    [Remote]
    private void StartGameRecived(RelayPlayer sender, int startGameTime)
    {
        if (IsFromMaster(sender, "start")) ApplyStart(startGameTime, StartGameMode.Normal);
    }

    /// <summary>
    /// The object parameters accept any value, null included, but messageID must arrive as an int.
    /// If a listener to player 3's message sends one to all, MessageSender is the local player
    /// during that inner message and player 3 again after it.
    /// </summary>
    [Remote]
    private void MessageRecived(RelayPlayer sender, int messageID, object? first, object? second, object? third)
    {
        var outer = MessageSender;   // a listener's own message to all is told at once, inside this one
        MessageSender = GetPlayer(sender.Actor);
        messageRecived?.Invoke(messageID, first, second, third);
        MessageSender = outer;
    }

    [Remote]
    private void InternalMessageRecived(
        RelayPlayer sender, int messageID, object? first, object? second, object? third, object? fourth) =>
        internalMessageRecived?.Invoke(new InternalMessage
        {
            messageID = messageID,
            parameter1 = first,
            parameter2 = second,
            parameter3 = third,
            parameter4 = fourth,
        });

    [Remote]
    private void RecivedInput(RelayPlayer sender, int compressedInput, float executeTimestamp)
    {
        // The timestamp comes from a peer, and NaN or infinity has no place on the game clock. The
        // input object comes from the game, as only the game knows its concrete type.
        if (!float.IsFinite(executeTimestamp) || Networking.getInputInstance?.Invoke() is not { } input)
        {
            EngineLog.Warning($"An input of player {sender.Actor} cannot be used and was dropped.");
            return;
        }
        input.executeTimestamp = executeTimestamp;
        input.DecompresInput(compressedInput);
        GetPlayer(sender.Actor)?.input.RegisterInput(input);
    }

    /// <summary>
    /// The wait is our clock minus the sender's timestamp: 12.5 here and 12.25 sent gives 0.25.
    /// </summary>
    [Remote]
    private void ReciveToTT(RelayPlayer sender, float timestamp, float toTT) =>
        (GetPlayer(sender.Actor) as Player)?.SetLastWaitTime(gameTime.timestamp - timestamp, toTT);
}
