/*
 * Decides which types are stored as plain values, and writes and reads them. Contains lets
 * ObjectCapture choose, Write emits the bytes without a mark of their type, and Read must be told
 * the type by its caller. A change to one type therefore has to be made in Write and Read alike,
 * with the same width and order, or everything after it in the stream is misread.
 */
using System.Globalization;
using System.Runtime.Serialization;

namespace Trelvane.Serialization;

/// <summary>The values that the binary stream holds as they are, little-endian.</summary>
internal static class SimpleValues
{
    /// <summary>
    /// The runtime classes of Type objects derive from Type, hence the test by assignability. A
    /// byte[] counts as one value, which spares an element for each byte.
    /// </summary>
    public static bool Contains(Type type) => type.IsPrimitive || type.IsEnum || type == typeof(string)
        || type == typeof(decimal) || type == typeof(DateTime) || type == typeof(TimeSpan) || type == typeof(Guid)
        || type == typeof(byte[]) || type.IsAssignableTo(typeof(Type));

    public static void Write(BinaryWriter stream, object value, StoredTypes types)
    {
        switch (value)
        {
            // Enums take four bytes whatever their underlying type: value 3 of a byte enum becomes
            // 3, 0, 0, 0. A value outside the range of int throws an OverflowException.
            case Enum: stream.Write(Convert.ToInt32(value, CultureInfo.InvariantCulture)); break;
            case string text: stream.Write(text); break;
            case bool truth: stream.Write(truth); break;
            case int number: stream.Write(number); break;
            case uint number: stream.Write(number); break;
            case long number: stream.Write(number); break;
            case ulong number: stream.Write(number); break;
            case short number: stream.Write(number); break;
            case ushort number: stream.Write(number); break;
            case byte number: stream.Write(number); break;
            case sbyte number: stream.Write(number); break;
            case float number: stream.Write(number); break;
            case double number: stream.Write(number); break;
            case decimal number: stream.Write(number); break;
            case char character: stream.Write((ushort)character); break;   // the writer's own form is not fixed
            // Only the ticks are stored, so Read returns a date whose Kind is Unspecified.
            case DateTime date: stream.Write(date.Ticks); break;
            case TimeSpan span: stream.Write(span.Ticks); break;
            case Guid id: stream.Write(id.ToByteArray()); break;
            case Type type: stream.Write(types.ConvertToFullTypeName(type)); break;
            case byte[] bytes:
                // The length goes in the short form of the frame: three bytes are preceded by 1
                // and 3, an empty array is a single 0.
                stream.WriteNumber(bytes.Length);
                stream.Write(bytes);
                break;
            default: throw new SerializationException($"Unknown simple type: {value.GetType()}");
        }
    }

    public static object Read(BinaryReader stream, Type type, StoredTypes types)
    {
        // Must come before the switch below, since the type code of an enum is that of its
        // underlying type: a byte enum would be read as one byte instead of four.
        if (type.IsEnum) return Enum.ToObject(type, stream.ReadInt32());
        // ReadCount compares the length with what is left in the stream, so a damaged length fails
        // before an array of that size is made.
        if (type == typeof(byte[])) return stream.ReadBytes(stream.ReadCount(bytesEach: 1));
        if (type == typeof(TimeSpan)) return new TimeSpan(stream.ReadInt64());
        if (type == typeof(Guid)) return new Guid(stream.ReadBytes(16));
        if (type == typeof(Type))
        {
            var name = stream.ReadString();
            // Types are stored by name, so a name that no longer leads to a type stops the
            // reading.
            return types.ConvertToType(name) ?? throw new SerializationException($"The type '{name}' is unknown.");
        }
        return Type.GetTypeCode(type) switch
        {
            TypeCode.String => stream.ReadString(),
            TypeCode.Boolean => stream.ReadBoolean(),
            TypeCode.Int32 => stream.ReadInt32(),
            TypeCode.UInt32 => stream.ReadUInt32(),
            TypeCode.Int64 => stream.ReadInt64(),
            TypeCode.UInt64 => stream.ReadUInt64(),
            TypeCode.Int16 => stream.ReadInt16(),
            TypeCode.UInt16 => stream.ReadUInt16(),
            TypeCode.Byte => stream.ReadByte(),
            TypeCode.SByte => stream.ReadSByte(),
            TypeCode.Single => stream.ReadSingle(),
            TypeCode.Double => stream.ReadDouble(),
            TypeCode.Decimal => stream.ReadDecimal(),
            TypeCode.Char => (object)(char)stream.ReadUInt16(),
            TypeCode.DateTime => new DateTime(stream.ReadInt64()),
            _ => throw new SerializationException($"Unknown simple type: {type}"),
        };
    }
}
