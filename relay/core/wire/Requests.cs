using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>The first packet of a connection. Clients that differ in app, version or region never meet.</summary>
[MessagePackObject]
public sealed record Hello(
    [property: Key(0)] int Wire,
    [property: Key(1)] string AppId,
    [property: Key(2)] string GameVersion,
    [property: Key(3)] string Region,
    [property: Key(4)] string Secret) : Packet
{
    // A record would print the secret.
    public override string ToString() => $"Hello from {AppId} {GameVersion} in {Region}";
}

/// <summary>Asks for the node's time and keeps the connection alive; answered by <see cref="Echo"/>.</summary>
[MessagePackObject]
public sealed record Probe([property: Key(0)] double SentAt) : Packet;

/// <summary>The ways into a room.</summary>
public enum Entrance
{
    JoinOrCreate,
    Create,
    Join,
    Rejoin,
}

/// <summary>Asks for a seat; answered by <see cref="Entered"/>, <see cref="Refused"/> or <see cref="Moved"/>.</summary>
[MessagePackObject]
public sealed record EnterRoom(
    [property: Key(0)] Entrance Entrance,
    [property: Key(1)] string Name,
    [property: Key(2)] RoomOptions Options,
    [property: Key(3)] Property[] PlayerProperties) : Packet;

/// <summary>Asks a lobby for a room with a free seat; a maximum of 0 takes rooms of any size.</summary>
[MessagePackObject]
public sealed record FindRoom(
    [property: Key(0)] string Lobby,
    [property: Key(1)] int MaxPlayers,
    [property: Key(2)] string Filter) : Packet;

/// <summary>Asks for somebody who asks with the same key; the last ask withdraws.</summary>
[MessagePackObject]
public sealed record AskPair([property: Key(0)] string Key, [property: Key(1)] bool IsLast) : Packet;

/// <summary>Leaves the room but not the node; answered by <see cref="Left"/>.</summary>
[MessagePackObject]
public sealed record LeaveRoom : Packet;

/// <summary>Makes the sender the room's master.</summary>
[MessagePackObject]
public sealed record ClaimMaster : Packet;

/// <summary>Turns the receiving of an interest group's view states on or off.</summary>
[MessagePackObject]
public sealed record GroupSwitch([property: Key(0)] byte Group, [property: Key(1)] bool IsOn) : Packet;
