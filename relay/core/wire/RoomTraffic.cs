using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>A method to run at one player's view, or at that of all others. The relay stamps the sender.</summary>
[MessagePackObject]
public sealed record RemoteCall(
    [property: Key(0)] int Sender,
    [property: Key(1)] int Target,
    [property: Key(2)] int View,
    [property: Key(3)] string Method,
    [property: Key(4)] byte[][] Arguments) : Packet
{
    public const int Others = 0;
}

/// <summary>The values of a view, for all others who receive its group. The relay stamps the sender.</summary>
[MessagePackObject]
public sealed record ViewState(
    [property: Key(0)] int Sender,
    [property: Key(1)] int View,
    [property: Key(2)] byte Group,
    [property: Key(3)] byte[][] Values) : Packet;

/// <summary>Merges properties of a player or of the room; every member gets the echo, the setter too.</summary>
[MessagePackObject]
public sealed record PropertyChange([property: Key(0)] int Owner, [property: Key(1)] Property[] Entries) : Packet
{
    public const int OfRoom = 0;
}

/// <summary>Opens, closes, shows or hides the room; none leaves that as it is. Every member gets the echo.</summary>
[MessagePackObject]
public sealed record DoorChange([property: Key(0)] bool? IsOpen, [property: Key(1)] bool? IsVisible) : Packet;

/// <summary>A name with a packed value; the packed none deletes.</summary>
[MessagePackObject]
public readonly record struct Property([property: Key(0)] string Name, [property: Key(1)] byte[] Value);
