using System.Collections;
using System.Security.Cryptography;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// One player's way into the rooms of a relay. It works with the frames of the stage and tells its receiver.
/// </summary>
public sealed class RelayClient
{
    private const int MostMoves = 3;
    private const double AskSeconds = 0.5;

    private readonly IRelay relay;
    private readonly string secret;
    private readonly IRelayReceiver receiver;
    private readonly Dictionary<string, Property> setWhileEntering = [];
    private Phase phase;
    private (SendQueue Queue, string Address, byte[] Hello)? line;
    private Attempt? attempt;
    private Routine? listening, asking;
    private (string Key, double EndsAt, bool WasLastAsked)? pairing;

    /// <param name="secret">Regains a held seat; see <see cref="SecretFor"/>.</param>
    public RelayClient(IRelay relay, string secret, IRelayReceiver receiver)
    {
        (this.relay, this.secret, this.receiver) = (relay, secret, receiver);
        LocalPlayer = new RelayPlayer(RelayPlayer.Outside, SendOwnProperty);
        Views = new RelayViews(this);
    }

    private enum Phase { Disconnected, Greeting, InLobby, Pairing, Entering, InRoom, Leaving }

    /// <summary>Properties that it gets before a join travel with the join.</summary>
    public RelayPlayer LocalPlayer { get; }

    public RelayRoom? Room { get; private set; }

    public RelayViews Views { get; }

    public ILink? Link => line?.Queue.Link;

    public bool IsMaster => Room?.MasterActor == LocalPlayer.Actor;

    /// <summary>The node's clock in wrapping milliseconds; 0 only while it is unknown.</summary>
    public int ServerTime => Link?.Inbox.ServerTime(isSteady: Room is not null) ?? 0;

    public int RoundTripMilliseconds => Link?.Inbox.RoundTripMilliseconds ?? 0;

    public static string NewSecret() => RandomNumberGenerator.GetHexString(Limits.SecretLength);

    /// <summary>This profile's secret for a relay; no other relay gets to see it.</summary>
    public static string SecretFor(IRelay relay)
    {
        var key = $"#RelaySecret {relay.Address}";
        if (Preferences.GetText(key).Length != Limits.SecretLength) Preferences.Set(key, NewSecret());
        return Preferences.GetText(key);
    }

    /// <summary>Closes an open connection first.</summary>
    public void Connect(string appId, string gameVersion, CloudRegionCode region = CloudRegionCode.none)
    {
        Disconnect();
        var regionName = region == CloudRegionCode.none ? RelayConfig.Current.defaultRegion : region.ToString();
        Open(relay.Address, new Hello(Packet.WireVersion, appId, gameVersion, regionName, secret).ToBytes());
        Enter(Phase.Greeting);
        listening = Stage.Current.Routines.Start(Listen());
    }

    /// <summary>Sends what is queued and tells nothing more.</summary>
    public void Disconnect()
    {
        Flush();
        Link?.Close();
        line = null;
        listening?.Stop();
        Enter(Phase.Disconnected);
    }

    /// <summary>Sends what is queued now, and not with the next of the twenty sends a second.</summary>
    public void Flush() => line?.Queue.Flush();

    public void JoinOrCreateRoom(string name, RoomOptions options) =>
        AskForSeat(Entrance.JoinOrCreate, name, options, receiver.OnPhotonJoinRoomFailed);

    /// <summary>An empty name gets a random one.</summary>
    public void CreateRoom(string name, RoomOptions options) =>
        AskForSeat(Entrance.Create, name, options, receiver.OnPhotonCreateRoomFailed);

    /// <summary>Regains the seat of this secret, also from a stale connection.</summary>
    public void RejoinRoom(string name) => AskForSeat(Entrance.Rejoin, name, new(), receiver.OnPhotonJoinRoomFailed);

    /// <summary>Takes the fullest, then oldest, room of a lobby that fits; a maximum of 0 takes any.</summary>
    public void JoinRandomRoom(string lobby = "", int maxPlayers = 0, string filter = "")
    {
        if (!Begin(Phase.Entering)) return;
        attempt = new Attempt(Entrance.Join, "", new(), receiver.OnPhotonRandomJoinFailed);
        SendNow(new FindRoom(lobby, maxPlayers, filter));
    }

    /// <summary>Looks for somebody who looks with the same key, for so many real seconds.</summary>
    public void Pair(string key, double seconds)
    {
        if (!Begin(Phase.Pairing)) return;
        pairing = (key, GameTime.RealNow + seconds, false);
        SendNow(new AskPair(key, IsLast: false));
    }

    /// <summary>Frees the seat, unless the room holds seats; the receiver is then told that it is connected.</summary>
    public void LeaveRoom()
    {
        if (phase != Phase.InRoom) return;
        Enter(Phase.Leaving);
        SendNow(new LeaveRoom());
    }

    internal void Send(Packet packet) => line?.Queue.Add(packet);

    private void SendNow(Packet packet)
    {
        Send(packet);
        Flush();
    }

    private void SendOwnProperty(RelayPlayer player, Property property)
    {
        if (Room is not null) Send(new PropertyChange(player.Actor, [property]));
        else if (phase == Phase.Entering) setWhileEntering[property.Name] = property;
    }

    private void Open(string address, byte[] hello) =>
        line = (new SendQueue(relay.Open(address, hello)), address, hello);

    private bool Begin(Phase next)
    {
        if (phase != Phase.InLobby)
        {
            EngineLog.Error($"The relay client is not in the lobby but {phase}, and cannot begin {next}.");
            return false;
        }
        Enter(next);
        return true;
    }

    private void Enter(Phase next)
    {
        phase = next;
        (attempt, pairing, Room, LocalPlayer.Actor) = (null, null, null, RelayPlayer.Outside);
        asking?.Stop();
    }

    private void AskForSeat(Entrance entrance, string name, RoomOptions options, Action<Refusal> refuse)
    {
        if (Begin(Phase.Entering)) Ask(new Attempt(entrance, name, options, refuse));
    }

    private void Ask(Attempt next)
    {
        attempt = next;
        setWhileEntering.Clear();
        SendNow(new EnterRoom(next.Entrance, next.Name, next.Options, LocalPlayer.Properties.Packed()));
    }

    private IEnumerator Listen()
    {
        while (true)
        {
            yield return null;
            try
            {
                Advance();
            }
            catch (Exception exception)   // one failing listener must not deafen the connection
            {
                EngineLog.Exception(exception, receiver);
            }
        }
    }

    private void Advance()
    {
        Link?.Inbox.Notice();
        if (phase == Phase.Greeting && Link is { Inbox.IsGreeted: true }) ReachLobby();
        while (Link?.Inbox.Take() is { } packet) Take(packet);
        if (Link?.Inbox.Failure is { } cause) Fail(cause);
        // Many moving views are sent less often, and not ever later.
        if (line is { Queue.IsBehind: false }) Views.SendWhenDue();
        line?.Queue.FlushWhenDue();
    }

    private void Take(Packet packet)
    {
        switch (packet)
        {
            case Found found when attempt is not null:
                Ask(attempt with { Name = found.Room });
                break;
            case Moved moved when attempt is not null:
                Move(attempt, moved.Address);
                break;
            case Refused refused when attempt is not null:
                Refuse(attempt, refused.Reason);
                break;
            case Entered entered when attempt is not null:
                SitDown(entered);
                break;
            case Paired { Room: null } when pairing is { WasLastAsked: false } open:
                asking = Stage.Current.Routines.Start(AskAgain(open.Key, open.EndsAt));
                break;
            case Paired paired when pairing is not null:
                Enter(Phase.InLobby);
                receiver.OnPairingEnded(paired.Room);
                break;
            case Left when phase == Phase.Leaving:
                ReachLobby();
                break;
            default:
                Room?.Take(packet, receiver);
                break;
        }
    }

    private void ReachLobby()
    {
        Enter(Phase.InLobby);
        receiver.OnConnectedToMaster();
    }

    private void Move(Attempt moving, string address)
    {
        // A node must not lead a client from an encrypted connection to a plain one.
        if (line is var (queue, from, hello) && moving.Moves < MostMoves
            && Uri.TryCreate(address, UriKind.Absolute, out var to)
            && (to.Scheme == Uri.UriSchemeWss || (to.Scheme == Uri.UriSchemeWs && new Uri(from).Scheme == to.Scheme)))
        {
            queue.Link.Close();
            Open(address, hello);
            Ask(moving with { Moves = moving.Moves + 1 });
        }
        else Refuse(moving, Refusal.RoomGone);
    }

    private void Refuse(Attempt refused, Refusal reason)
    {
        Enter(Phase.InLobby);
        refused.Refuse(reason);
    }

    private void SitDown(Entered entered)
    {
        Enter(Phase.InRoom);
        var room = Room = new RelayRoom(this, entered);
        LocalPlayer.Properties.Merge([.. setWhileEntering.Values]);
        foreach (var property in setWhileEntering.Values) SendOwnProperty(LocalPlayer, property);
        Views.BeginRoom();
        var existing = room.Properties.All.ToDictionary(entry => entry.Key, entry => (object?)entry.Value);
        receiver.OnJoinedRoom();
        if (Room == room && existing.Count > 0) receiver.OnPhotonCustomRoomPropertiesChanged(existing);
    }

    // Each ask waits for the answer before it, or one could cross a pair's room and begin a second pairing.
    private IEnumerator AskAgain(string key, double endsAt)
    {
        yield return Wait.RealSeconds((float)Math.Clamp(endsAt - GameTime.RealNow, 0, AskSeconds));
        var isLast = GameTime.RealNow >= endsAt;
        pairing = (key, endsAt, isLast);
        SendNow(new AskPair(key, isLast));
    }

    private void Fail(DisconnectCause cause)
    {
        var hadStood = phase != Phase.Greeting;
        Disconnect();
        if (hadStood) receiver.OnConnectionFail(cause);
        else receiver.OnFailedToConnectToPhoton(cause);
    }

    private sealed record Attempt(Entrance Entrance, string Name, RoomOptions Options,
        Action<Refusal> Refuse, int Moves = 0);
}
