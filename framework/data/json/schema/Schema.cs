namespace Trelvane.Serialization.Json;

/// <summary>Describes to a tool what a configuration may hold.</summary>
public sealed class Schema
{
    public SchemaTypeDefinition root = new();

    /// <summary>All classes that are met on the way from the root, by their names.</summary>
    public Dictionary<string, ComplexSchemaTypeDefinition> types = [];
}

/// <summary>The words for what a value is.</summary>
public static class SchemaTypes
{
    public const string Object = "object";
    public const string Array = "array";
    public const string Enum = "enum";
    public const string String = "string";
    public const string Decimal = "decimal";
    public const string Boolean = "boolean";
    public const string Integer = "integer";
    public const string Unknown = "UNKNOWN TYPE";
}

/// <summary>What a value is.</summary>
public class SchemaTypeDefinition
{
    /// <summary>One of <see cref="SchemaTypes"/>.</summary>
    public string type = SchemaTypes.Unknown;

    /// <summary>The classes that an object may be of: one, or all that fit where the tool must choose.</summary>
    public List<string> classes = [];
}

public sealed class ArraySchemaTypeDefinition : SchemaTypeDefinition
{
    public SchemaTypeDefinition element = new();
}

public sealed class EnumSchemaTypeDefinition : SchemaTypeDefinition
{
    public Dictionary<string, long> values = [];
}

/// <summary>A class with its fields, sorted by name.</summary>
public sealed class ComplexSchemaTypeDefinition : SchemaTypeDefinition
{
    public List<SchemaFieldDefinition> fields = [];
}

public sealed class SchemaFieldDefinition
{
    public string name = "";
    public SchemaTypeDefinition definition = new();
}
