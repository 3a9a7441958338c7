/*
 * Turns an object graph into JSON text by recursion, with all output going to one StringBuilder.
 * Write chooses the form by the runtime type of the value; maps, arrays, lists and objects then
 * call it again for what they hold. The field that a value came from travels along, since its
 * attributes and declared type decide on quotes and type names. Enter and Leave keep the path in
 * step with the recursion, so that WriteGeneric can ask the provider for the data at the present
 * place.
 */
using System.Collections;
using System.Globalization;
using System.Reflection;
using System.Text;

namespace Trelvane.Serialization.Json;

/// <summary>Writes one object, and all that it holds, field by field.</summary>
/// <param name="provider">Keeps the data of fields whose type the program does not know, if the object does so.</param>
internal sealed class JsonWriter(IGenericDataProvider? provider)
{
    private readonly StringBuilder json = new();
    /// <summary>
    /// Filled only when there is a provider; otherwise it stays empty.
    /// </summary>
    private readonly List<string> path = [];   // fields and positions from the root on, for the provider

    public string Text => json.ToString();

    /// <summary>
    /// A key with a quote in it goes out unchanged: `a` becomes `"a":`, while `"a"` only gets its
    /// colon.
    /// </summary>
    public void WriteKey(string key) => json.Append(key.Contains('"') ? key : Json.Enquote(key)).Append(':');

    public void Write(object? value, FieldInfo? field = null)
    {
        // The order of the cases matters. Strings and maps are enumerable too and must be caught
        // before the list case, and the first Enum case takes the numbers so that the second is
        // left with the names.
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
            // The key is already written at this point, so null has to follow it to keep the JSON
            // well formed.
            case nint or nuint:
                Log.ErrorFormat("Unable to parse object {0} of type {1} with key {2}", value,
                    value.GetType(), field?.Name);
                json.Append("null");
                break;
            case PropertyTree tree:
                json.Append(Json.GetJsonFromPropertyTree(tree));
                break;
            case ICustomJsonSerialization custom:
                json.Append(Json.GetJsonFromPropertyTree(custom.Serialize()));
                break;
            case IDictionary map:
                WriteMap(map);
                break;
            // An empty array falls through to the list case and becomes `[]`, whatever its rank.
            case Array { Length: > 0 } array:
                WriteArray(array, new int[array.Rank], 0, field);
                break;
            // A marked collection is written by its fields, like any other object.
            case IEnumerable list when !value.GetType().IsDefined(typeof(SerializeToJsonDirectlyAttribute)):
                WriteList(list, field);
                break;
            default:
                WriteObject(value, field);
                break;
        }
    }

    private void WriteMap(IDictionary map)
    {
        // Checked before the opening brace, so that a refused map leaves a plain null.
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
            // An enum key is written as its name, even where the same enum as a value would be a
            // number.
            var key = TextOf(entry.Key);
            json.Append(separator).Append(Json.Enquote(Json.Escape(key))).Append(':');
            Enter(key);
            // No field is handed on, so attributes on the map's field do not reach its values.
            Write(entry.Value);
            Leave();
            separator = ",";
        }
        json.Append('}');
    }

    private static string? Refusal(Type map)
    {
        // The map's own class is asked, not its base: a class without type arguments is refused
        // even if it derives from Dictionary<string, int>.
        if (!map.IsGenericType) return "Can't serialize non-generic dictionary";
        if (map.GetGenericArguments() is not [var key, _])
            return "Can't serialize dictionary of different number of args than 2!";
        return key.IsPrimitive || key.IsEnum || key == typeof(string)
            ? null
            : $"Type {key.FullName} can't be used as a key in serialized dictionary!";
    }

    /// <summary>
    /// Makes one level of brackets for each dimension: a 2 by 2 array gives `[[1,2],[3,4]]`. All
    /// levels share the indices, each setting its own place, and the innermost reads the element.
    /// </summary>
    private void WriteArray(Array array, int[] indices, int dimension, FieldInfo? field)
    {
        json.Append('[');
        var first = array.GetLowerBound(dimension);
        for (var i = first; i <= array.GetUpperBound(dimension); i++)
        {
            if (i > first) json.Append(',');
            indices[dimension] = i;
            Enter(i);
            if (dimension + 1 < array.Rank) WriteArray(array, indices, dimension + 1, field);
            else Write(array.GetValue(indices), field);
            Leave();
        }
        json.Append(']');
    }

    private void WriteList(IEnumerable list, FieldInfo? field)
    {
        json.Append('[');
        var separator = "";
        var index = 0;
        foreach (var element in list)
        {
            json.Append(separator);
            Enter(index++);
            // Elements get the list's field, so its attributes hold for each of them: a List<int>
            // marked to be written as text gives `["1","2"]`.
            Write(element, field);
            Leave();
            separator = ",";
        }
        json.Append(']');
    }

    private void WriteObject(object value, FieldInfo? field)
    {
        var type = value.GetType();
        json.Append('{');
        var separator = "";
        if (MustNameType(type, field))
        {
            json.Append(Json.Enquote(JsonSerializer.EncodedTypeKey)).Append(':')
                .Append(Json.Enquote(Json.Escape(JsonTypes.NameOf(type))));
            separator = ",";
        }
        foreach (var member in JsonFields.Of(type).InOrder)
        {
            var isGeneric = member.IsDefined(typeof(GenericObjectAttribute));
            // Must come before the separator and the key are written, or a skipped field would
            // leave a stray comma.
            if (isGeneric && provider is null)
            {
                Log.ErrorFormat("Could not serialize generic data of the {0}", member.Name);
                continue;
            }
            json.Append(separator).Append(Json.Enquote(JsonFields.NameOf(member))).Append(':');
            // The path takes the field's own name, while the JSON key comes from
            // JsonFields.NameOf.
            Enter(member.Name);
            if (isGeneric) WriteGeneric(member.FieldType);
            else Write(member.GetValue(value), member);
            Leave();
            separator = ",";
        }
        json.Append('}');
    }

    private void WriteGeneric(Type declared)
    {
        // WriteObject skips generic fields when there is no provider, so it is not null here. A
        // field `data` in the third element of `items` has the path items, 2, data.
        var data = provider!.GetGenericData(string.Join(PropertyTree.ConfigTreeSeparatorChar, path));
        new GenericDataWriter(this, json).Write(data, declared);
    }

    /// <summary>
    /// Needs one Leave for each call, after the value is written; otherwise the paths of later
    /// values would be wrong.
    /// </summary>
    private void Enter<T>(T place)
    {
        if (provider is not null) path.Add(string.Create(CultureInfo.InvariantCulture, $"{place}"));
    }

    private void Leave()
    {
        if (provider is not null) path.RemoveAt(path.Count - 1);
    }

    /// <summary>
    /// A type name is written where the declaration does not tell which class to create. For a
    /// field of type List&lt;Shape&gt; with an abstract Shape, every object in the list gets its
    /// name. Interfaces count as abstract as well. Roots and map values come without a field, so
    /// only a mark on their own class counts.
    /// </summary>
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

    /// <summary>
    /// The invariant culture keeps the decimal point a point on every machine. G15 rounds off the
    /// last binary noise: 0.1 + 0.2 as a double gives `0.3`. Booleans have their own case because
    /// ToString would write `True`.
    /// </summary>
    private static string TextOf(object value) => value switch
    {
        bool truth => truth ? "true" : "false",
        float number => number.ToString("G7", CultureInfo.InvariantCulture),
        double number => number.ToString("G15", CultureInfo.InvariantCulture),
        IFormattable other => other.ToString(null, CultureInfo.InvariantCulture),
        _ => value.ToString()!,
    };
}
