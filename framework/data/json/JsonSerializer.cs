namespace Trelvane.Serialization.Json;

/// <summary>Writes objects as JSON, field by field.</summary>
public static class JsonSerializer
{
    /// <summary>The key under which an object names its class.</summary>
    public const string EncodedTypeKey = "core_InstanceType";

    /// <summary>The key under which data without a class of its own holds a single value.</summary>
    public const string EncodedValueKey = "core_InstanceValue";

    /// <summary>Writes a value as JSON; with a key, as one entry of an object.</summary>
    public static string Serialize(object? value, string? key = null)
    {
        var writer = new JsonWriter(value as IGenericDataProvider);
        if (key is not null) writer.WriteKey(key);
        writer.Write(value);
        return writer.Text;
    }
}
