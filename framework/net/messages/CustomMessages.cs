/*
 * Lets messages carry values whose type is known only at run time, by putting a one-byte tag
 * before each value. The table of kinds joins a tag to a type, a writer and a reader, so both
 * directions rely on the same order of entries. WriteParameters and ReadParameters build on this
 * for messages with an id and optional values.
 */
using System.Numerics;

namespace Trelvane.Networking.Messages;

/// <summary>The type codes of messages, and values that carry a tag for their type.</summary>
public static class CustomMessages
{
    public const short connectingInfo = 1101, playerConnected = 1102, playerDisconected = 1103, publicMessage = 1104,
        internalMessage = 1105, ping = 1106, pong = 1107, propertyChanged = 1108, startGame = 1109,
        networkViewCreate = 1110, networkViewDestroy = 1111, networkViewSyncData = 1112, inputData = 1113;

    public const short BLEserverExist = 1201, BLEclientExist = 1202, BLEserverExistCallback = 1203,
        BLEclientExistRecived = 1204, BLEdisconect = 1205;

    private const string UnknownType = "Unknown type in network message!!!!";

    // A kind's place is its tag.
    private static readonly Kind[] kinds =
    [
        Of<string>((writer, value) => writer.Write(value), reader => reader.ReadString()),
        Of<int>((writer, value) => writer.Write(value), reader => reader.ReadInt32()),
        Of<Vector3>((writer, value) => writer.Write(value), reader => reader.ReadVector3()),
        Of<bool>((writer, value) => writer.Write(value), reader => reader.ReadBoolean()),
        Of<Quaternion>((writer, value) => writer.Write(value), reader => reader.ReadQuaternion()),
        Of<Vector2>((writer, value) => writer.Write(value), reader => reader.ReadVector2()),
        Of<float>((writer, value) => writer.Write(value), reader => reader.ReadSingle()),
        Of<char>((writer, value) => writer.Write(value), reader => reader.ReadChar()),
    ];

    /// <summary>Writes tag and value; for a type without a tag it logs an error and writes nothing.</summary>
    public static void WriteAsType(object value, MessageWriter writer)
    {
        // TagOf gives -1 for null and for a type outside the table, so neither gets past this
        // test.
        if (TagOf(value) is not (>= 0 and var tag))
        {
            EngineLog.Error(UnknownType);
            return;
        }
        writer.Write((byte)tag);
        kinds[tag].Write(writer, value);
    }

    /// <summary>
    /// An unknown tag gives null with only the tag consumed; the bytes of its value stay in the
    /// stream.
    /// </summary>
    public static object? GetNextValue(MessageReader reader) => ReadKind(reader)?.Read(reader);

    /// <summary>
    /// This consumes the tag, so the reader then stands at the bare value and GetNextValue would
    /// take its first byte for a tag.
    /// </summary>
    public static Type? GetNextType(MessageReader reader) => ReadKind(reader)?.Type;

    internal static bool CanWrite(object? value) => TagOf(value) >= 0;

    /// <summary>
    /// Writes a presence byte, the id and the parameters. One that cannot be written counts as absent.
    /// </summary>
    internal static void WriteParameters(MessageWriter writer, int messageID, params object?[] parameters)
    {
        // Bit i stands for parameter i: ("a", null, 5) gives 1 + 4 = 5. A single byte has room for
        // eight parameters.
        writer.Write((byte)parameters.Select((value, i) => CanWrite(value) ? 1 << i : 0).Sum());
        WriteAsType(messageID, writer);
        foreach (var value in parameters.OfType<object>()) WriteAsType(value, writer);
    }

    /// <summary>
    /// The count must match the writer's, since presence bits beyond it are ignored and their
    /// values would stay unread.
    /// </summary>
    internal static object?[] ReadParameters(MessageReader reader, int count, out int messageID)
    {
        var presence = reader.ReadByte();
        messageID = GetNextValue(reader) as int? ?? throw new InvalidDataException("A message's id is no int.");
        // The range runs in ascending order, the order in which the values were written.
        return [.. Enumerable.Range(0, count).Select(i => (presence & (1 << i)) == 0 ? null : GetNextValue(reader))];
    }

    /// <summary>
    /// The type must match exactly, so an enum has no tag even though an int lies beneath it.
    /// </summary>
    private static int TagOf(object? value) => Array.FindIndex(kinds, kind => kind.Type == value?.GetType());

    private static Kind? ReadKind(MessageReader reader)
    {
        // A tag past the end of the table, such as 8, gives null here instead of an exception.
        var kind = kinds.ElementAtOrDefault(reader.ReadByte());
        if (kind is null) EngineLog.Error(UnknownType);
        return kind;
    }

    private static Kind Of<T>(Action<MessageWriter, T> write, Func<MessageReader, object> read) =>
        new(typeof(T), (writer, value) => write(writer, (T)value), read);

    private sealed record Kind(Type Type, Action<MessageWriter, object> Write, Func<MessageReader, object> Read);
}
