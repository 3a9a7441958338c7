namespace Trelvane.Serialization;

/// <summary>The numbers of the stream's frame: a size, then as many bytes as the value needs.</summary>
internal static class StreamNumbers
{
    public static void WriteNumber(this BinaryWriter stream, int value)
    {
        switch (value)
        {
            case 0:
                stream.Write((byte)0);
                break;
            case > 0 and <= byte.MaxValue:
                stream.Write((byte)1);
                stream.Write((byte)value);
                break;
            case >= short.MinValue and <= short.MaxValue:
                stream.Write((byte)2);
                stream.Write((short)value);
                break;
            default:
                stream.Write((byte)4);
                stream.Write(value);
                break;
        }
    }

    public static int ReadNumber(this BinaryReader stream) => stream.ReadByte() switch
    {
        0 => 0,
        1 => stream.ReadByte(),
        2 => stream.ReadInt16(),
        _ => stream.ReadInt32(),
    };

    /// <summary>Reads how many follow, and fails at once when the stream is too short to hold them.</summary>
    public static int ReadCount(this BinaryReader stream, int bytesEach)
    {
        var count = stream.ReadNumber();
        var left = stream.BaseStream.Length - stream.BaseStream.Position;
        if (count < 0 || count * (long)bytesEach > left)
            throw new InvalidDataException($"{count} items cannot be in the {left} bytes that are left.");
        return count;
    }
}
