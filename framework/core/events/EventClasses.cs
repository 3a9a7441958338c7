using Trelvane.Utility;

namespace Trelvane;

/// <summary>Finds the classes that events name, with or without their namespace.</summary>
internal static class EventClasses
{
    private static readonly Dictionary<string, Type?> known = [];
    private static readonly ILookup<string, Type> byShortName =
        ReflectionUtility.GetAllTypes().Where(type => type.IsVisible).ToLookup(type => type.Name);

    public static Type? Find(string name)
    {
        if (known.TryGetValue(name, out var type)) return type;
        return known[name] = ReflectionUtility.GetTypeIncludingFormerNames(name) ?? FindShort(name);
    }

    private static Type? FindShort(string name)
    {
        var found = byShortName[name].ToArray();
        if (found.Length > 1)
            Log.ErrorFormat("'{0}' may be {1}; write the namespace too.", name, string.Join<Type>(" or ", found));
        return found.Length == 1 ? found[0] : null;
    }
}
