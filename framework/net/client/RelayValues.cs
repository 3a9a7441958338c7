using System.Collections.Concurrent;
using Wordtug.Relay.Wire;

namespace Trelvane.Networking.Client;

/// <summary>
/// Packs the values of calls, views and properties: those of the wire, and registered types of our own.
/// </summary>
public static class RelayValues
{
    private static readonly ConcurrentDictionary<Type, Func<object, CustomValue>> writers = [];
    private static readonly ConcurrentDictionary<byte, Func<byte[], object?>> readers = [];

    /// <summary>Lets a type travel under a code. Its reader answers none for damaged bytes.</summary>
    public static void Register<T>(byte code, Func<Stream, T, short> write, Func<Stream, short, T?> read)
        where T : class
    {
        writers[typeof(T)] = value =>
        {
            using var stream = new MemoryStream();
            write(stream, (T)value);
            return new CustomValue(code, stream.ToArray());
        };
        readers[code] = bytes =>
            bytes.Length > short.MaxValue ? null : read(new MemoryStream(bytes), (short)bytes.Length);
    }

    /// <exception cref="ArgumentException">The type cannot travel.</exception>
    public static byte[] Pack(object? value) =>
        Values.Pack(value is not null && writers.TryGetValue(value.GetType(), out var write) ? write(value) : value);

    internal static bool TryUnpack(byte[] packed, out object? value)
    {
        if (!Values.TryUnpack(packed, out value)) return false;
        if (value is not CustomValue custom) return true;
        value = readers.GetValueOrDefault(custom.Code)?.Invoke(custom.Bytes);
        return value is not null;
    }

    /// <summary>None when any of the values is damaged.</summary>
    internal static object?[]? UnpackAll(byte[][] packed)
    {
        var values = new object?[packed.Length];
        for (var i = 0; i < values.Length; i++)
            if (!TryUnpack(packed[i], out values[i])) return null;
        return values;
    }
}
