using System.Numerics;
using MessagePack;

namespace Wordtug.Relay.Wire;

/// <summary>A value of an application's own type, known by its code.</summary>
[MessagePackObject]
public sealed record CustomValue([property: Key(0)] byte Code, [property: Key(1)] byte[] Bytes);

/// <summary>Packs a value so that it keeps its exact type: a type code, then MessagePack. None is no bytes.</summary>
public static class Values
{
    // A kind's place is its code on the wire: add new ones at the end.
    private static readonly Kind[] kinds =
    [
        Of<bool>(), Of<byte>(), Of<short>(), Of<int>(), Of<long>(), Of<float>(), Of<double>(), Of<string>(),
        Of<bool[]>(), Of<byte[]>(), Of<short[]>(), Of<int[]>(), Of<long[]>(), Of<float[]>(), Of<double[]>(),
        Of<string[]>(), Of<Vector2>(), Of<Vector3>(), Of<Quaternion>(), Of<CustomValue>(),
    ];

    /// <exception cref="ArgumentException">The type cannot travel.</exception>
    public static byte[] Pack(object? value)
    {
        if (value is null) return [];
        for (var code = 0; code < kinds.Length; code++)
            if (kinds[code].Type == value.GetType())
                return [(byte)code, .. kinds[code].Write(value)];
        throw new ArgumentException($"A {value.GetType()} cannot be sent through the relay.");
    }

    /// <summary>False when the bytes are damaged; the relay passes them on unread.</summary>
    public static bool TryUnpack(byte[] packed, out object? value)
    {
        value = null;
        if (packed is not [var code, ..]) return true;
        if (code >= kinds.Length) return false;
        try
        {
            value = kinds[code].Read(packed.AsMemory(1));
            return value is not (null or CustomValue { Bytes: null });
        }
        catch (MessagePackSerializationException)
        {
            return false;
        }
    }

    private static Kind Of<T>() => new(
        typeof(T),
        value => MessagePackSerializer.Serialize((T)value, Packet.Untrusted),
        bytes => MessagePackSerializer.Deserialize<T>(bytes, Packet.Untrusted));

    private sealed record Kind(Type Type, Func<object, byte[]> Write, Func<ReadOnlyMemory<byte>, object?> Read);
}
