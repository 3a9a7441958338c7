/*
 * Walks from a root type through its fields and builds a Schema of what each may hold. Describe
 * names the kind of a type and calls itself for the elements of arrays and lists. For classes it
 * calls Include, which enters them in schema.types and describes their fields through Describe
 * again. Definitions refer to classes by name, so classes that contain each other do not make the
 * walk endless.
 */
using System.Collections;
using System.Globalization;
using Trelvane.Utility;

namespace Trelvane.Serialization.Json;

/// <summary>Finds out what JSON can say about objects of a class.</summary>
public sealed class JsonSchemaGenerator
{
    private readonly Schema schema = new();

    private JsonSchemaGenerator() { }

    public static Schema Generate(Type type)
    {
        var generator = new JsonSchemaGenerator();
        generator.schema.root = generator.Describe(type);
        return generator.schema;
    }

    private SchemaTypeDefinition Describe(Type type)
    {
        // An `int?` is described just like an `int`.
        type = Nullable.GetUnderlyingType(type) ?? type;
        // Has to come before the type codes, since an enum reports the code of its underlying
        // integer.
        if (type.IsEnum) return DescribeEnum(type);
        if (FindElement(type) is { } element)
            return new ArraySchemaTypeDefinition { type = SchemaTypes.Array, element = Describe(element) };
        // The codes of the eight integer types lie side by side, so one range covers them. Maps,
        // DateTime and object end as unknown.
        var word = Type.GetTypeCode(type) switch
        {
            TypeCode.Boolean => SchemaTypes.Boolean,
            TypeCode.Char or TypeCode.String => SchemaTypes.String,
            TypeCode.Single or TypeCode.Double or TypeCode.Decimal => SchemaTypes.Decimal,
            >= TypeCode.SByte and <= TypeCode.UInt64 => SchemaTypes.Integer,
            _ when IsOwnClass(type) => SchemaTypes.Object,
            _ => SchemaTypes.Unknown,
        };
        // Listing the classes also runs Include on each, which is what fills schema.types.
        return new SchemaTypeDefinition
        {
            type = word,
            classes = word == SchemaTypes.Object ? [.. FindClasses(type).Select(Include)] : [],
        };
    }

    private static EnumSchemaTypeDefinition DescribeEnum(Type type) => new()
    {
        type = SchemaTypes.Enum,
        values = Enum.GetNames(type).ToDictionary(name => name,
            name => Convert.ToInt64(Enum.Parse(type, name), CultureInfo.InvariantCulture)),
    };

    /// <summary>
    /// List&lt;int&gt; gives int. A field declared as IList&lt;int&gt; gives nothing, because that
    /// interface does not extend the non-generic IList, and it ends as unknown.
    /// </summary>
    private static Type? FindElement(Type type) => type.IsArray ? type.GetElementType()
        : type.IsAssignableTo(typeof(IList)) && type.GenericTypeArguments is [var argument] ? argument
        : null;

    // How an object that maps itself looks, or a map, cannot be told from its fields.
    private static bool IsOwnClass(Type type) => type != typeof(object) && type != typeof(PropertyTree)
        && !type.IsGenericType && !type.IsPrimitive && type != typeof(DateTime)
        && !type.IsAssignableTo(typeof(ICustomJsonSerialization)) && !type.IsAssignableTo(typeof(IEnumerable));

    /// <summary>
    /// An abstract class or interface stands for the types that inherit from it, a concrete class
    /// for itself alone.
    /// </summary>
    private static IEnumerable<Type> FindClasses(Type type) =>
        type.IsAbstract ? ReflectionUtility.GetInheritingTypes(type).Where(found => !found.IsGenericType) : [type];

    private string Include(Type type)
    {
        var name = type.FullName!;
        // The entry may still lack its fields: a class Node with a field of type Node comes back
        // here while the first call is describing it, and the name is all that is needed.
        if (schema.types.ContainsKey(name)) return name;
        var definition = new ComplexSchemaTypeDefinition { type = SchemaTypes.Object, classes = [name] };
        schema.types.Add(name, definition);   // before its fields, which may be of the same class
        definition.fields.AddRange(JsonUtility.GetSerializableFields(type)
            .Select(field => new SchemaFieldDefinition
            {
                name = JsonFields.NameOf(field),
                definition = Describe(field.FieldType),
            })
            .OrderBy(field => field.name, StringComparer.Ordinal));
        return name;
    }
}
