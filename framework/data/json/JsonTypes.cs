using Trelvane.Utility;

namespace Trelvane.Serialization.Json;

/// <summary>The classes that objects name in JSON, which may come from a server or from an older version.</summary>
internal static class JsonTypes
{
    public static string NameOf(Type type) => StoredTypes.Saved.TryConvertToTypeName(type, out var name)
        ? name
        : $"{type.FullName}, {type.Assembly.GetName().Name}";

    /// <summary>The class that the tree names, or the expected one where it names none that fits.</summary>
    public static Type Resolve(PropertyTree tree, Type expected)
    {
        if (!tree.Properties.TryGetValue(JsonSerializer.EncodedTypeKey, out var name) || name.Value.Length == 0)
            return expected;
        var named = StoredTypes.Saved.ConvertToType(name.Value);
        // Anything at all would fit where an object is expected: there, only types made to be stored are safe.
        if (expected != typeof(object))
            named ??= ReflectionUtility.GetOwnType(name.Value, IsStored);
        if (named is not null && named.IsAssignableTo(expected)) return named;
        if (expected != typeof(PropertyTree))
            Log.ErrorFormat("The type '{0}' is unknown or no '{1}'.", name.Value, expected.FullName);
        return expected;
    }

    private static bool IsStored(Type type) => StoredTypes.Saved.TryConvertToTypeName(type, out _);
}
