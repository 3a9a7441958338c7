/*
 * Turns the record into bytes for the relay and back. Register hands both directions to
 * RelayValues under one type code; Serialize fills a head of fixed size and appends the name, and
 * Deserialize reads from the same offsets. The two must change together, since nothing in the
 * bytes tells their layout.
 */
using System.Buffers.Binary;
using System.Numerics;
using System.Text;
using Trelvane.Networking.Client;

namespace Trelvane.Networking.PhotonCore;

/// <summary>
/// What a latecomer needs to build one networked item: seven floats and an int, big-endian, then the name.
/// </summary>
public sealed record NetworkInstantiateData(string blueprintName, Vector3 position, Quaternion rotation, int viewID)
{
    public const byte TypeCode = 65;

    /// <summary>
    /// Seven floats of 4 bytes end at 28, and the int after them ends at 32.
    /// </summary>
    private const int IdOffset = 28, NameOffset = 32;

    public static void Register() => RelayValues.Register<NetworkInstantiateData>(TypeCode, Serialize, Deserialize);

    /// <summary>Writes a record, and tells how many bytes that took.</summary>
    public static short Serialize(Stream stream, NetworkInstantiateData data)
    {
        var (place, turn) = (data.position, data.rotation);
        ReadOnlySpan<float> numbers = [place.X, place.Y, place.Z, turn.X, turn.Y, turn.Z, turn.W];
        Span<byte> head = stackalloc byte[NameOffset];
        for (var i = 0; i < numbers.Length; i++)
            BinaryPrimitives.WriteSingleBigEndian(head[(i * sizeof(float))..], numbers[i]);
        BinaryPrimitives.WriteInt32BigEndian(head[IdOffset..], data.viewID);
        // No length is written for the name, which simply fills the rest; a character outside
        // ASCII becomes a question mark.
        byte[] bytes = [.. head, .. Encoding.ASCII.GetBytes(data.blueprintName)];
        stream.Write(bytes);
        // Throws instead of wrapping to a negative length when the name is longer than 32767 - 32
        // = 32735 bytes.
        return checked((short)bytes.Length);
    }

    /// <summary>None when there are too few bytes.</summary>
    public static NetworkInstantiateData? Deserialize(Stream stream, short length)
    {
        if (length < NameOffset) return null;
        var bytes = new byte[length];
        // A stream that ends early gives none too, while exactly 32 bytes give an empty name.
        return stream.ReadAtLeast(bytes, length, throwOnEndOfStream: false) < length ? null : new(
            Encoding.ASCII.GetString(bytes.AsSpan(NameOffset)),
            new Vector3(Number(0), Number(1), Number(2)),
            new Quaternion(Number(3), Number(4), Number(5), Number(6)),
            BinaryPrimitives.ReadInt32BigEndian(bytes.AsSpan(IdOffset)));

        float Number(int index) => BinaryPrimitives.ReadSingleBigEndian(bytes.AsSpan(index * sizeof(float)));
    }
}
