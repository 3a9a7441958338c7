using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>One binary WebSocket message. Its number and its keys are the wire: add new ones, change none.</summary>
[Union(0, typeof(Hello))]
[Union(1, typeof(Probe))]
[Union(2, typeof(EnterRoom))]
[Union(3, typeof(FindRoom))]
[Union(4, typeof(AskPair))]
[Union(5, typeof(LeaveRoom))]
[Union(6, typeof(ClaimMaster))]
[Union(7, typeof(GroupSwitch))]
[Union(20, typeof(RemoteCall))]
[Union(21, typeof(ViewState))]
[Union(22, typeof(PropertyChange))]
[Union(23, typeof(DoorChange))]
[Union(40, typeof(Echo))]
[Union(41, typeof(Moved))]
[Union(42, typeof(Entered))]
[Union(43, typeof(Refused))]
[Union(44, typeof(Found))]
[Union(45, typeof(Paired))]
[Union(46, typeof(Left))]
[Union(47, typeof(SeatTaken))]
[Union(48, typeof(SeatFreed))]
[Union(49, typeof(SeatActivity))]
[Union(50, typeof(MasterChanged))]
public abstract record Packet
{
    public const int WireVersion = 1;

    internal static readonly MessagePackSerializerOptions Untrusted =
        MessagePackSerializerOptions.Standard.WithSecurity(MessagePackSecurity.UntrustedData);

    /// <summary>None when the bytes are damaged or break a limit.</summary>
    public static Packet? Read(ReadOnlyMemory<byte> bytes)
    {
        try
        {
            // Damaged bytes can also decode without an error, to no packet or to one with missing fields.
            var packet = MessagePackSerializer.Deserialize<Packet?>(bytes, Untrusted, out var length);
            return length == bytes.Length && Limits.Allow(packet) ? packet : null;
        }
        catch (MessagePackSerializationException)
        {
            return null;
        }
    }

    public byte[] ToBytes() => MessagePackSerializer.Serialize(this, Untrusted);
}
