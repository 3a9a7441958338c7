using System.Numerics;
using System.Text;

namespace Trelvane.Networking.Messages;

/// <summary>Writes the fields of messages, little-endian.</summary>
public sealed class MessageWriter(Stream stream) : BinaryWriter(stream, Encoding.UTF8, leaveOpen: true)
{
    internal const int StringLimit = 32768;

    /// <summary>Writes the int's bit pattern in 1 to 5 bytes; small numbers are short, negative ones long.</summary>
    public void WritePacked(int number)
    {
        var bits = unchecked((uint)number);
        Write(bits switch
        {
            <= 240 => [(byte)bits],
            <= 2287 => [(byte)(241 + (bits - 240) / 256), (byte)(bits - 240)],
            <= 67823 => [249, (byte)((bits - 2288) / 256), (byte)(bits - 2288)],
            < 1 << 24 => [250, (byte)bits, (byte)(bits >> 8), (byte)(bits >> 16)],
            _ => (byte[])[251, (byte)bits, (byte)(bits >> 8), (byte)(bits >> 16), (byte)(bits >> 24)],
        });
    }

    /// <summary>Writes only the low byte.</summary>
    public override void Write(char ch) => Write((byte)ch);

    /// <summary>Writes the count of UTF-8 bytes, then those; none is written as the empty text.</summary>
    public override void Write(string? value)
    {
        var bytes = Encoding.UTF8.GetBytes(value ?? "");
        if (bytes.Length >= StringLimit)
            throw new ArgumentException($"A text of {bytes.Length} bytes fits no message.");
        Write((ushort)bytes.Length);
        Write(bytes);
    }

    public void Write(int[]? numbers)
    {
        Write((ushort)(numbers?.Length ?? 0));
        foreach (var number in numbers ?? []) WritePacked(number);
    }

    public void Write(Vector2 vector) => WriteFloats(vector.X, vector.Y);

    public void Write(Vector3 vector) => WriteFloats(vector.X, vector.Y, vector.Z);

    public void Write(Quaternion rotation) => WriteFloats(rotation.X, rotation.Y, rotation.Z, rotation.W);

    private void WriteFloats(params ReadOnlySpan<float> numbers)
    {
        foreach (var number in numbers) Write(number);
    }
}
