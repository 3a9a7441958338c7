using System.Collections;
using Trelvane.Networking;
using Trelvane.Networking.Client;
using Trelvane.Networking.PhotonCore;
using Wordtug.Relay.Wire;

namespace Wordtug.Tests;

/// <summary>A message as it came to a <see cref="ScriptedPeer"/>.</summary>
public sealed record PeerMessage(int Id, object? First = null, object? Second = null, object? Third = null);

/// <summary>
/// Another player at the game's relay, who does only what its test says. It moves with the game's frames and ends with
/// its stage, so make it after the game has started. Its <see cref="Link"/> delays, freezes and cuts.
/// </summary>
public sealed class ScriptedPeer : IRelayReceiver
{
    private readonly Queue<Action> inLobby = [];

    /// <summary>Connects as a duel does, and then waits in the lobby.</summary>
    /// <param name="listener">Has marked methods for the calls that the peer itself does not know.</param>
    public ScriptedPeer(
        double delaySeconds = 0, string appId = "wordtug", string version = PhotonConnection.MatchmakingVersion,
        CloudRegionCode region = CloudRegionCode.none, string? secret = null, IRelay? relay = null,
        object? listener = null)
    {
        Client = new RelayClient(relay ?? Networking.relay, secret ?? RelayClient.NewSecret(), this);
        Client.Views.Add(new RelayView(RelayView.ConnectionId, RelayView.Scene, this, listener ?? this));
        Client.Connect(appId, version, region);
        if (Client.Link is MemoryLink link) link.DelaySeconds = delaySeconds;
    }

    /// <summary>Raised when a second player sits in the room, whoever came first.</summary>
    public event Action? RoomFilled;

    public event Action<PeerMessage>? MessageCame;

    /// <summary>The game's relay: take it down, or give all new links a delay.</summary>
    public static MemoryRelay Relay => (MemoryRelay)Networking.relay;

    /// <summary>The link of the game's own connection.</summary>
    public static MemoryLink GameLink =>
        Networking.connection?.Client.Link as MemoryLink ?? throw new AssertionException("The game has no connection.");

    public RelayClient Client { get; }

    public MemoryLink Link => Client.Link as MemoryLink ?? throw new AssertionException("The peer has no connection.");

    public RelayRoom Room => Client.Room ?? throw new AssertionException($"The peer is in no room. It heard: {Story}");

    public List<PeerMessage> Messages { get; } = [];

    /// <summary>All that the relay told except messages and pings: "lobby", "joined", "came 2", "lost …".</summary>
    public List<string> Heard { get; } = [];

    public string Story => string.Join(", ", Heard);

    /// <summary>The relay's time at the start of the match; none before it.</summary>
    public int? StartTime { get; private set; }

    /// <summary>Seconds of the match clock, as the game reads it.</summary>
    public float Timestamp => (Client.ServerTime - (StartTime ?? 0)) * 0.001f;

    /// <summary>
    /// The seconds between a pairing and the join; with some, the game comes first and is the master.
    /// </summary>
    public float JoinAfterSeconds { get; init; }

    /// <summary>Does something as soon as the peer is in the lobby.</summary>
    public ScriptedPeer Then(Action<RelayClient> act)
    {
        if (Heard is [.., "lobby"] && inLobby.Count == 0) act(Client);
        else inLobby.Enqueue(() => act(Client));
        return this;
    }

    /// <summary>Joins or creates a duel's room; whoever is there first is the master.</summary>
    public ScriptedPeer Join(string room) => Then(client => client.JoinOrCreateRoom(room, DuelRoom()));

    /// <summary>Asks for a partner, and joins the room that they are given.</summary>
    public ScriptedPeer Search(string key, double seconds = 60) => Then(client => client.Pair(key, seconds));

    /// <summary>Sends a message of the match to the others, at once.</summary>
    public void Send(int id, object? first = null, object? second = null, object? third = null) =>
        Call(nameof(MessageRecived), id, first, second, third);

    /// <summary>Starts the match, as only the master may.</summary>
    public void StartGame() => Call(nameof(StartGameRecived), StartTime = Client.ServerTime);

    /// <summary>Calls any method of the others' connections, with any values.</summary>
    public void Call(string method, params object?[] arguments)
    {
        Client.Views.CallOthers(RelayView.ConnectionId, method, arguments);
        Client.Flush();
    }

    void IRelayReceiver.OnConnectedToMaster()
    {
        Heard.Add("lobby");
        if (inLobby.TryDequeue(out var act)) act();
    }

    void IRelayReceiver.OnPairingEnded(string? room)
    {
        Heard.Add(room is null ? "nobody" : "paired");
        if (room is not null) Stage.Current.Routines.Start(JoinSoon(room));
    }

    void IRelayReceiver.OnJoinedRoom() => HearOfSeat("joined");

    void IRelayReceiver.OnPhotonPlayerConnected(RelayPlayer player) => HearOfSeat($"came {player.Actor}");

    void IRelayReceiver.OnPhotonPlayerDisconnected(RelayPlayer player) => Heard.Add($"left {player.Actor}");

    void IRelayReceiver.OnPhotonPlayerActivityChanged(RelayPlayer player) =>
        Heard.Add($"{(player.IsActive ? "back" : "away")} {player.Actor}");

    void IRelayReceiver.OnMasterClientSwitched(RelayPlayer newMaster) => Heard.Add($"master {newMaster.Actor}");

    void IRelayReceiver.OnFailedToConnectToPhoton(DisconnectCause cause) => Heard.Add($"failed {cause}");

    void IRelayReceiver.OnConnectionFail(DisconnectCause cause) => Heard.Add($"lost {cause}");

    void IRelayReceiver.OnPhotonCreateRoomFailed(Refusal reason) => Heard.Add($"not created {reason}");

    void IRelayReceiver.OnPhotonJoinRoomFailed(Refusal reason) => Heard.Add($"refused {reason}");

    void IRelayReceiver.OnPhotonRandomJoinFailed(Refusal reason) => Heard.Add($"not found {reason}");

    void IRelayReceiver.OnPhotonCustomRoomPropertiesChanged(IReadOnlyDictionary<string, object?> changed) =>
        Heard.AddRange(changed.Keys.Select(name => $"room {name}"));

    private static RoomOptions DuelRoom() => new() { IsVisible = false, MaxPlayers = 2 };

    private IEnumerator JoinSoon(string room)
    {
        if (JoinAfterSeconds > 0) yield return Wait.RealSeconds(JoinAfterSeconds);
        if (Client.Link is not null) Client.JoinOrCreateRoom(room, DuelRoom());
    }

    private void HearOfSeat(string what)
    {
        Heard.Add(what);
        if (Room.Players.Count == 2) RoomFilled?.Invoke();
    }

    [Remote]
    private void MessageRecived(RelayPlayer sender, int id, object? first, object? second, object? third)
    {
        Messages.Add(new PeerMessage(id, first, second, third));
        MessageCame?.Invoke(Messages[^1]);
    }

    [Remote]
    private void StartGameRecived(RelayPlayer sender, int startTime) => StartTime = startTime;
}
