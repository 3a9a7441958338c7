using System.Collections.Concurrent;
using System.Reflection;
using Trelvane.Utility;

namespace Trelvane.Serialization.Json;

/// <summary>The fields of a class that take part in JSON, in the order of writing.</summary>
internal sealed class JsonFields
{
    private static readonly ConcurrentDictionary<Type, JsonFields> known = new();

    private readonly Dictionary<string, FieldInfo> byName = [];

    private JsonFields(Type type)
    {
        InOrder = [.. ReflectionUtility.GetAllFieldsForType(type).Where(TakesPart)];
        foreach (var field in InOrder) byName.TryAdd(field.Name, field);
        foreach (var field in InOrder)
            if (AliasOf(field) is { } alias) byName.TryAdd(alias, field);
    }

    public IReadOnlyList<FieldInfo> InOrder { get; }

    public static JsonFields Of(Type type) => known.GetOrAdd(type, static type => new JsonFields(type));

    public static string NameOf(FieldInfo field) => AliasOf(field) ?? field.Name;

    public FieldInfo? Find(string key) => byName.GetValueOrDefault(key);

    private static string? AliasOf(FieldInfo field) => field.GetCustomAttribute<SerializeToJsonAsAttribute>()?.Alias;

    private static bool TakesPart(FieldInfo field)
    {
        if (Has<DontSerializeToJsonAttribute>() || field.FieldType.IsAssignableTo(typeof(Delegate))) return false;
        if (Has<SerializeToJsonAttribute>()) return true;
        return field.IsPublic ? !Has<NonSerializedAttribute>() : Has<StoredAttribute>();

        bool Has<T>() => field.IsDefined(typeof(T));
    }
}
