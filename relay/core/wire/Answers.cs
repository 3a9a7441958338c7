using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>Hands a probe's stamp back with the node's time in wrapping milliseconds.</summary>
[MessagePackObject]
public sealed record Echo([property: Key(0)] double SentAt, [property: Key(1)] int ServerTime) : Packet;

/// <summary>The room lives on another node: ask again there.</summary>
[MessagePackObject]
public sealed record Moved([property: Key(0)] string Address) : Packet;

/// <summary>The room as it is when a player sits down.</summary>
[MessagePackObject]
public sealed record Entered(
    [property: Key(0)] string Name,
    [property: Key(1)] int Actor,
    [property: Key(2)] int Master,
    [property: Key(3)] bool IsOpen,
    [property: Key(4)] bool IsVisible,
    [property: Key(5)] Property[] Properties,
    [property: Key(6)] Occupant[] Occupants) : Packet;

/// <summary>What the others may know of a player.</summary>
[MessagePackObject]
public sealed record Occupant(
    [property: Key(0)] int Actor,
    [property: Key(1)] bool IsActive,
    [property: Key(2)] Property[] Properties);

/// <summary>Why a player got no seat.</summary>
public enum Refusal
{
    NameTaken,
    RoomGone,
    RoomFull,
    RoomClosed,
    NoSeat,
    AlreadySeated,
    NoMatch,
    NodeFull,
    DirectorySilent,
}

/// <summary>The player stays outside.</summary>
[MessagePackObject]
public sealed record Refused([property: Key(0)] Refusal Reason) : Packet;

/// <summary>The room that a lobby offers; its seat can still be lost to another.</summary>
[MessagePackObject]
public sealed record Found([property: Key(0)] string Room) : Packet;

/// <summary>Answers each ask for a pair: the room for both, or none while nobody else has asked.</summary>
[MessagePackObject]
public sealed record Paired([property: Key(0)] string? Room) : Packet;

/// <summary>Nothing more comes from the room.</summary>
[MessagePackObject]
public sealed record Left : Packet;

/// <summary>Another player took a new seat.</summary>
[MessagePackObject]
public sealed record SeatTaken([property: Key(0)] Occupant Occupant) : Packet;

/// <summary>Another player is gone for good.</summary>
[MessagePackObject]
public sealed record SeatFreed([property: Key(0)] int Actor) : Packet;

/// <summary>Another player's seat is held for it, or was regained.</summary>
[MessagePackObject]
public sealed record SeatActivity([property: Key(0)] int Actor, [property: Key(1)] bool IsActive) : Packet;

/// <summary>The room has another master; told before the departure that caused it.</summary>
[MessagePackObject]
public sealed record MasterChanged([property: Key(0)] int Actor) : Packet;
