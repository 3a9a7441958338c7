/*
 * Mirrors the writer's formats byte for byte, so fields must be read in the order and with the
 * types they were written.
 */
using System.Numerics;
using System.Text;

namespace Trelvane.Networking.Messages;

/// <summary>Reads what a <see cref="MessageWriter"/> wrote; it throws on damaged or missing bytes.</summary>
public sealed class MessageReader(Stream stream) : BinaryReader(stream, Encoding.UTF8, leaveOpen: true)
{
    /// <summary>
    /// The first byte selects the length. 1000 is written as 243 and 248, and comes back as 240 +
    /// 256 * 2 + 248. After 249 the high byte comes first, while 250 and 251 are followed by the
    /// low byte.
    /// </summary>
    public int ReadPacked() => ReadByte() switch
    {
        <= 240 and var first => first,
        <= 248 and var first => 240 + 256 * (first - 241) + ReadByte(),
        249 => 2288 + 256 * ReadByte() + ReadByte(),
        250 => ReadUInt16() | (ReadByte() << 16),
        251 => ReadInt32(),
        var first => throw new InvalidDataException($"No packed number begins with {first}."),
    };

    public override bool ReadBoolean() => ReadByte() == 1;

    /// <summary>
    /// Only 0 to 255 can come back, as one byte is stored.
    /// </summary>
    public override char ReadChar() => (char)ReadByte();

    public override string ReadString()
    {
        var bytes = new byte[ReadUInt16()];
        if (bytes.Length >= MessageWriter.StringLimit) throw new InvalidDataException("A message's text is too long.");
        ReadExactly(bytes);
        return Encoding.UTF8.GetString(bytes);
    }

    public int[] ReadInts() => [.. Enumerable.Range(0, ReadUInt16()).Select(_ => ReadPacked())];

    public Vector2 ReadVector2() => new(ReadSingle(), ReadSingle());

    public Vector3 ReadVector3() => new(ReadSingle(), ReadSingle(), ReadSingle());

    public Quaternion ReadQuaternion() => new(ReadSingle(), ReadSingle(), ReadSingle(), ReadSingle());
}
