using System.Runtime.Serialization;
using System.Threading.Tasks;

namespace Trelvane.Serialization;

/// <summary>
/// Turns object graphs into a compact stream of bytes, or its Base64 text, and back. Saves are kept and boards travel
/// in this form, so every byte of it is fixed.
/// </summary>
public static class BinarySerializer
{
    public static byte[] Serialize(object input, StoredTypes? types = null) =>
        ElementWriter.Write(ObjectCapture.Capture(input), types ?? StoredTypes.Saved);

    public static string SerializeToString(object input, StoredTypes? types = null) =>
        Convert.ToBase64String(Serialize(input, types));

    /// <summary>Captures the objects at once and makes the text on another thread.</summary>
    public static Task<string> SerializeToStringAsync(object input)
    {
        var captured = ObjectCapture.Capture(input);
        return SaveThread.Run(() => Convert.ToBase64String(ElementWriter.Write(captured, StoredTypes.Saved)));
    }

    /// <inheritdoc cref="SerializeToStringAsync"/>
    public static Task<byte[]> SerializeAsync(object input)
    {
        var captured = ObjectCapture.Capture(input);
        return SaveThread.Run(() => ElementWriter.Write(captured, StoredTypes.Saved));
    }

    /// <summary>
    /// Reads what may come from anywhere; messages of other players pass the few types they may name. A root that
    /// is an <see cref="IDeserializationCallback"/> checks itself there, and throws if it makes no sense.
    /// </summary>
    /// <exception cref="SerializationException">The input is damaged or names what it must not.</exception>
    public static T Deserialize<T>(byte[] input, StoredTypes? types = null)
    {
        try
        {
            var (root, shared) = ElementReader.Read(input, typeof(T), types ?? StoredTypes.Saved);
            var read = new ObjectBuilder(shared).Build(root) ?? throw new SerializationException("The root is null.");
            (read as IDeserializationCallback)?.OnDeserialization(null);
            return (T)read;
        }
        catch (Exception exception)
        {
            throw new SerializationException(
                "An error occured during the deserialization. Details are in the inner exception.", exception);
        }
    }

    /// <inheritdoc cref="Deserialize{T}(byte[], StoredTypes?)"/>
    public static T Deserialize<T>(string input, StoredTypes? types = null)
    {
        byte[] bytes;
        try
        {
            bytes = Convert.FromBase64String(input);
        }
        catch (FormatException exception)
        {
            throw new SerializationException("The text is no Base64.", exception);
        }
        return Deserialize<T>(bytes, types);
    }
}
