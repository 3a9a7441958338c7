using System.Collections;
using System.Globalization;
using System.Runtime.Serialization;

namespace Trelvane.Serialization.Json;

/// <summary>
/// Makes objects from trees of text values. What the tree does not name keeps what the constructor gave it.
/// </summary>
public static class JsonDeserializer
{
    public static object? DeserializeFromPropertyTree(Type type, PropertyTree tree)
    {
        type = JsonTypes.Resolve(tree, type);
        if (type == typeof(PropertyTree)) return tree;
        if (type == typeof(object))
            type = tree.HasSequentialLayout ? typeof(object[]) : typeof(Dictionary<string, object>);
        if (type.IsArray) return ReadArray(type, tree);

        var instance = Activator.CreateInstance(type, nonPublic: true);
        switch (instance)
        {
            case ICustomJsonSerialization custom:
                custom.Deserialize(tree);
                return instance;
            case IList list when type.IsGenericType:
                ReadList(list, type.GetGenericArguments()[0], tree);
                break;
            case IDictionary map when type.IsGenericType:
                ReadMap(map, type.GetGenericArguments(), tree);
                break;
            case not null:
                ReadFields(instance, tree);
                break;
        }
        (instance as IDeserializationCallback)?.OnDeserialization(null);
        return instance;
    }

    /// <summary>
    /// Turns the text of a scalar into a value of the type. The result of a failure is the type's default; a text that
    /// names no member of an enumeration stays as it is.
    /// </summary>
    public static bool TryParseValueType(Type type, string text, JsonObjectType kind, out object? result)
    {
        var culture = CultureInfo.InvariantCulture;
        type = Nullable.GetUnderlyingType(type) ?? type;
        if (type.IsEnum) return TryParseEnum(type, text, out result);
        var (succeeded, value) = Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => (bool.TryParse(text, out var truth), (object?)truth),
            TypeCode.SByte => (sbyte.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.Byte => (byte.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.Int16 => (short.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.UInt16 => (ushort.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.Int32 => (int.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.UInt32 => (uint.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.Int64 => (long.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.UInt64 => (ulong.TryParse(text, NumberStyles.Integer, culture, out var number), number),
            TypeCode.Single => (float.TryParse(text, NumberStyles.Any, culture, out var number), number),
            TypeCode.Double => (double.TryParse(text, NumberStyles.Any, culture, out var number), number),
            TypeCode.Decimal => (decimal.TryParse(text, NumberStyles.Any, culture, out var number), number),
            TypeCode.Char => (char.TryParse(text, out var character), character),
            TypeCode.DateTime => (DateTime.TryParse(text, culture, out var date), date),
            _ => (true, kind is JsonObjectType.String or JsonObjectType.Number or JsonObjectType.Boolean ? text : null),
        };
        result = value;
        return succeeded;
    }

    internal static object ReadKey(Type type, string key) => Convert(type, key, JsonObjectType.String, "key")!;

    internal static object? Convert(Type type, SmartProperty<string> property, string name) =>
        Convert(type, property.Value, (property as JsonProperty)?.ObjectType ?? JsonObjectType.String, name);

    private static bool TryParseEnum(Type type, string text, out object? result)
    {
        var isNumber = int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number);
        var isKnown = isNumber || Enum.IsDefined(type, text);
        result = isNumber ? Enum.ToObject(type, number) : isKnown ? Enum.Parse(type, text) : text;
        return isKnown;
    }

    private static void ReadFields(object instance, PropertyTree tree)
    {
        var fields = JsonFields.Of(instance.GetType());
        foreach (var (key, property) in tree.Properties)
            if (fields.Find(key) is { } field)
                field.SetValue(
                    instance, property.Value == "null" ? null : Convert(field.FieldType, property, field.Name));
        foreach (var (key, nested) in tree.PropertyTrees)
            if (fields.Find(key) is { } field)
                field.SetValue(instance, DeserializeFromPropertyTree(field.FieldType, nested));
    }

    private static void ReadList(IList list, Type elementType, PropertyTree tree)
    {
        foreach (var property in tree.Properties.Values)
            list.Add(Convert(elementType, property, $"array[{list.Count}]"));
        foreach (var nested in tree.PropertyTrees.Values)
            list.Add(DeserializeFromPropertyTree(elementType, nested));
    }

    private static void ReadMap(IDictionary map, Type[] types, PropertyTree tree)
    {
        foreach (var (key, property) in tree.Properties)
            map.Add(ReadKey(types[0], key), Convert(types[1], property, "value"));
        foreach (var (key, nested) in tree.PropertyTrees)
            map.Add(ReadKey(types[0], key), DeserializeFromPropertyTree(types[1], nested));
    }

    private static Array ReadArray(Type type, PropertyTree tree)
    {
        var lengths = new int[type.GetArrayRank()];
        var level = tree;
        for (var i = 0; i < lengths.Length && level is not null; i++)
        {
            lengths[i] = level.Properties.Count + level.PropertyTrees.Count;
            level = level.PropertyTrees.Values.FirstOrDefault();
        }
        var array = Array.CreateInstance(type.GetElementType()!, lengths);
        Fill(array, new int[lengths.Length], 0, tree);
        return array;
    }

    private static void Fill(Array array, int[] indices, int dimension, PropertyTree tree)
    {
        var elementType = array.GetType().GetElementType()!;
        for (var i = 0; i < array.GetLength(dimension); i++)
        {
            var key = i.ToString(CultureInfo.InvariantCulture);
            indices[dimension] = i;
            var nested = tree.PropertyTrees.GetValueOrDefault(key);
            if (dimension + 1 < array.Rank)
            {
                if (nested is not null) Fill(array, indices, dimension + 1, nested);
            }
            else if (nested is not null)
            {
                array.SetValue(DeserializeFromPropertyTree(elementType, nested), indices);
            }
            else if (tree.Properties.TryGetValue(key, out var property))
            {
                array.SetValue(Convert(elementType, property, $"array[{key}]"), indices);
            }
        }
    }

    private static object? Convert(Type type, string text, JsonObjectType kind, string name)
    {
        var canBeNull = !type.IsValueType || Nullable.GetUnderlyingType(type) is not null;
        if (kind == JsonObjectType.Null && canBeNull) return null;
        if (!TryParseValueType(type, text, kind, out var value))
            Log.ErrorFormat("Can't parse and match type for field: {0} with value '{1}'", name, text);
        if (value is string && !type.IsAssignableFrom(typeof(string)))
            throw new ArgumentException($"The text '{text}' cannot be the {type.Name} '{name}'.");
        return value;
    }
}
