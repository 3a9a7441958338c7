using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>Writes objects as JSON, field by field.</summary>
public static class JsonSerializer
{
    /// <summary>The key under which an object names its class.</summary>
    public const string EncodedTypeKey = "core_InstanceType";

    public static string Serialize(object? value)
    {
        var json = new StringBuilder();
        Write(value, null, json);
        return json.ToString();
    }

    private static void Write(object? value, FieldInfo? field, StringBuilder json)
    {
        switch (value)
        {
            case null:
                json.Append("null");
                break;
            case string or char:
                json.Append(Json.Enquote(Json.Escape(value.ToString())));
                break;
            case DateTime:
                json.Append(Json.Enquote(TextOf(value)));
                break;
            case Enum when !IsAsText(field) && !value.GetType().IsDefined(typeof(SerializeToJsonAsStringAttribute)):
                json.Append(Convert.ToInt32(value, CultureInfo.InvariantCulture));
                break;
            case Enum:
                json.Append(Json.Enquote(value.ToString()!));
                break;
            case bool or decimal or sbyte or byte or short or ushort or int or uint or long or ulong or float or double:
                json.Append(IsAsText(field) ? Json.Enquote(TextOf(value)) : TextOf(value));
                break;
            case PropertyTree tree:
                json.Append(Json.GetJsonFromPropertyTree(tree));
                break;
            case ICustomJsonSerialization custom:
                json.Append(Json.GetJsonFromPropertyTree(custom.Serialize()));
                break;
            case IDictionary map:
                WriteMap(map, json);
                break;
            case Array { Length: > 0 } array:
                WriteArray(array, new int[array.Rank], 0, field, json);
                break;
            case IEnumerable list when !value.GetType().IsDefined(typeof(SerializeToJsonDirectlyAttribute)):
                WriteList(list, field, json);
                break;
            default:
                WriteObject(value, field, json);
                break;
        }
    }

    private static void WriteMap(IDictionary map, StringBuilder json)
    {
        if (Refusal(map.GetType()) is { } refusal)
        {
            Log.Error(refusal);
            json.Append("null");
            return;
        }
        json.Append('{');
        var separator = "";
        foreach (DictionaryEntry entry in map)
        {
            json.Append(separator).Append(Json.Enquote(Json.Escape(TextOf(entry.Key)))).Append(':');
            Write(entry.Value, null, json);
            separator = ",";
        }
        json.Append('}');
    }

    private static string? Refusal(Type map)
    {
        if (!map.IsGenericType) return "Can't serialize non-generic dictionary";
        if (map.GetGenericArguments() is not [var key, _])
            return "Can't serialize dictionary of different number of args than 2!";
        return key.IsPrimitive || key.IsEnum || key == typeof(string)
            ? null
            : $"Type {key.FullName} can't be used as a key in serialized dictionary!";
    }

    private static void WriteArray(Array array, int[] indices, int dimension, FieldInfo? field, StringBuilder json)
    {
        json.Append('[');
        var first = array.GetLowerBound(dimension);
        for (var i = first; i <= array.GetUpperBound(dimension); i++)
        {
            if (i > first) json.Append(',');
            indices[dimension] = i;
            if (dimension + 1 < array.Rank) WriteArray(array, indices, dimension + 1, field, json);
            else Write(array.GetValue(indices), field, json);
        }
        json.Append(']');
    }

    private static void WriteList(IEnumerable list, FieldInfo? field, StringBuilder json)
    {
        json.Append('[');
        var separator = "";
        foreach (var element in list)
        {
            json.Append(separator);
            Write(element, field, json);
            separator = ",";
        }
        json.Append(']');
    }

    private static void WriteObject(object value, FieldInfo? field, StringBuilder json)
    {
        var type = value.GetType();
        json.Append('{');
        var separator = "";
        if (MustNameType(type, field))
        {
            json.Append(Json.Enquote(EncodedTypeKey)).Append(':')
                .Append(Json.Enquote(Json.Escape(JsonTypes.NameOf(type))));
            separator = ",";
        }
        foreach (var member in JsonFields.Of(type).InOrder)
        {
            json.Append(separator).Append(Json.Enquote(JsonFields.NameOf(member))).Append(':');
            Write(member.GetValue(value), member, json);
            separator = ",";
        }
        json.Append('}');
    }

    private static bool MustNameType(Type type, FieldInfo? field)
    {
        if (type.IsDefined(typeof(EncodeInstanceTypeToJsonAttribute))) return true;
        if (field is null) return false;
        var declared = field.FieldType;
        return field.IsDefined(typeof(EncodeInstanceTypeToJsonAttribute)) || declared.IsAbstract
            || (declared.IsArray ? declared.GetElementType()!.IsAbstract
                : declared.IsAssignableTo(typeof(IList)) && declared.GenericTypeArguments is [{ IsAbstract: true }]);
    }

    private static bool IsAsText(FieldInfo? field) =>
        field?.IsDefined(typeof(SerializeToJsonAsStringAttribute)) == true;

    private static string TextOf(object value) => value switch
    {
        bool truth => truth ? "true" : "false",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };
}
