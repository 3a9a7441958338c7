using System.Diagnostics;
using System.Reflection;

namespace Trelvane.FilteredLogger;

/// <summary>Names who logs, from the namespace down to the method.</summary>
internal static class CallerCategories
{
    public static IReadOnlyList<string> Find()
    {
        foreach (var frame in new StackTrace().GetFrames())
            if (frame.GetMethod() is { DeclaringType: { } type } method && !IsPartOfLogging(type))
                return PathsOf(method, type);
        return [];
    }

    private static bool IsPartOfLogging(Type type) =>
        type == typeof(Log) || type == typeof(Logger)
        || type == typeof(OutputConfiguration) || type == typeof(CallerCategories);

    private static string[] PathsOf(MethodBase method, Type type)
    {
        // The steps of a routine and the body of a lambda live in classes that the compiler hides in the real one.
        while (type.Name.StartsWith('<') && type.DeclaringType is { } outer)
            type = outer;
        var name = type.Name.Split('`')[0];
        if (string.IsNullOrEmpty(type.Namespace)) return [name];

        var path = $"{type.Namespace}.{name}.{method.Name}";
        var parts = path.Split('.');
        var paths = new string[parts.Length];
        for (var i = 0; i < parts.Length; i++)
            paths[i] = i == 0 ? parts[0] : $"{paths[i - 1]}.{parts[i]}";
        return paths;
    }
}
