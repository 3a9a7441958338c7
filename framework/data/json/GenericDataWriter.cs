using System.Collections;
using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>Writes values that are kept as a tree the way in which the objects themselves would be written.</summary>
internal sealed class GenericDataWriter(JsonWriter writer, StringBuilder json)
{
    public void Write(PropertyTree? data, Type declared)
    {
        if (data is null)
        {
            json.Append("null");
            return;
        }
        var type = JsonTypes.Resolve(data, declared);
        if (data.Properties.TryGetValue(JsonSerializer.EncodedValueKey, out var value))
            writer.Write(Parse(value.Value, type));
        else if (type.IsArray || (type.IsGenericType && type.IsAssignableTo(typeof(IList))))
            WriteAll(data, "[]", type.GetElementType() ?? type.GetGenericArguments()[0]);
        else if (type.IsGenericType && type.IsAssignableTo(typeof(IDictionary)))
            WriteAll(data, "{}", type.GetGenericArguments()[1]);
        else
            WriteObject(data, type);
    }

    private void WriteAll(PropertyTree data, string brackets, Type type)
    {
        json.Append(brackets[0]);
        var separator = "";
        foreach (var key in data.Properties.Keys.Concat(data.PropertyTrees.Keys))
        {
            if (key == JsonSerializer.EncodedTypeKey) continue;
            json.Append(separator);
            if (brackets[0] == '{') writer.WriteKey(Json.Enquote(Json.Escape(key)));
            WriteEntry(data, key, type);
            separator = ",";
        }
        json.Append(brackets[1]);
    }

    private void WriteObject(PropertyTree data, Type type)
    {
        json.Append('{');
        writer.WriteKey(JsonSerializer.EncodedTypeKey);
        writer.Write(JsonTypes.NameOf(type));
        foreach (var field in JsonFields.Of(type).InOrder)
        {
            if (!data.Properties.ContainsKey(field.Name) && !data.PropertyTrees.ContainsKey(field.Name)) continue;
            json.Append(',');
            writer.WriteKey(JsonFields.NameOf(field));
            WriteEntry(data, field.Name, field.FieldType);
        }
        json.Append('}');
    }

    private void WriteEntry(PropertyTree data, string key, Type type)
    {
        if (data.PropertyTrees.TryGetValue(key, out var below)) Write(below, type);
        else writer.Write(Parse(data.Properties[key].Value, type));
    }

    private static object? Parse(string text, Type type)
    {
        if (text.Length == 0 && type.IsValueType) return Activator.CreateInstance(type);
        JsonDeserializer.TryParseValueType(type, text, JsonObjectType.String, out var value);
        return value;
    }
}
