using MessagePack;
using Wordtug.Relay.Wire;

namespace Wordtug.Relay;

/// <summary>What a room tells its lobby. Listings can overtake each other, so each room numbers its own.</summary>
[MessagePackObject]
public sealed record Listing(
    [property: Key(0)] string RoomId,
    [property: Key(1)] int Number,
    [property: Key(2)] string RoomName,
    [property: Key(3)] bool IsOffered,
    [property: Key(4)] int Players,
    [property: Key(5)] int MaxPlayers,
    [property: Key(6)] Property[] Columns);
