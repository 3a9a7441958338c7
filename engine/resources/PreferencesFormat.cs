/*
 * Turns the dictionary of saved values into one byte array and back. Write puts down the mark, the
 * count, then key, kind and value for each entry, and ends with a SHA-256 digest of all that. Read
 * checks length, digest and mark before it parses an entry, and takes the fields in the same
 * order, so a change to one method needs its match in the other.
 */
using System.Runtime.InteropServices;
using System.Security.Cryptography;

namespace Wordtug.Engine;

/// <summary>The preferences as bytes: a mark, the entries, and a digest that betrays any damage.</summary>
internal static class PreferencesFormat
{
    private const uint Mark = 0x31475457;   // "WTG1"

    /// <summary>
    /// Saved as a byte: Text is 0, Int 1, Float 2. Another order would misread files that exist.
    /// </summary>
    private enum Kind : byte { Text, Int, Float }

    public static byte[] Write(Dictionary<string, object> values)
    {
        using var stream = new MemoryStream();
        using var writer = new BinaryWriter(stream);
        writer.Write(Mark);
        writer.Write(values.Count);
        foreach (var (key, value) in values)
        {
            WriteText(writer, key);
            switch (value)
            {
                case int number:
                    writer.Write((byte)Kind.Int);
                    writer.Write(number);
                    break;
                case float number:
                    writer.Write((byte)Kind.Float);
                    writer.Write(number);
                    break;
                default:
                    writer.Write((byte)Kind.Text);
                    WriteText(writer, (string)value);
                    break;
            }
        }
        writer.Flush();
        // The stream's buffer can be longer than what was written, so the digest covers only the
        // first Length bytes, as Read expects.
        writer.Write(SHA256.HashData(stream.GetBuffer().AsSpan(0, (int)stream.Length)));
        return stream.ToArray();
    }

    /// <summary>Reads the entries; null when the bytes are damaged.</summary>
    public static Dictionary<string, object>? Read(byte[] bytes)
    {
        var length = bytes.Length - SHA256.HashSizeInBytes;
        // Mark and count take 8 bytes, so content without entries has 8 + 32 = 40. An empty array
        // gives -32 here and thus null.
        if (length < 8 || !SHA256.HashData(bytes.AsSpan(0, length)).AsSpan().SequenceEqual(bytes.AsSpan(length)))
            return null;
        using var reader = new BinaryReader(new MemoryStream(bytes, 0, length));
        if (reader.ReadUInt32() != Mark) return null;
        var values = new Dictionary<string, object>();
        // The key is read before the kind, because the index is evaluated first. Each value is
        // boxed as its own type, which the getters of Preferences test for.
        for (var left = reader.ReadInt32(); left > 0; left--)
            values[ReadText(reader)] = (Kind)reader.ReadByte() switch
            {
                Kind.Int => reader.ReadInt32(),
                Kind.Float => reader.ReadSingle(),
                _ => ReadText(reader),
            };
        return values;
    }

    // As the characters stand in memory: a text may end in half a surrogate pair, which no encoding would keep.
    private static void WriteText(BinaryWriter writer, string text)
    {
        writer.Write(text.Length);
        writer.Write(MemoryMarshal.AsBytes(text.AsSpan()));
    }

    private static string ReadText(BinaryReader reader)
    {
        var length = reader.ReadInt32();
        return new string(MemoryMarshal.Cast<byte, char>(reader.ReadBytes(length * sizeof(char))));
    }
}
