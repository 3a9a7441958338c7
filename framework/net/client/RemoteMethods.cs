using System.Collections.Concurrent;
using System.Reflection;

namespace Trelvane.Networking.Client;

/// <summary>
/// Lets peers call a method by its name. Its first parameter is the sending <see cref="RelayPlayer"/>; a last one with
/// params takes any number of values.
/// </summary>
[AttributeUsage(AttributeTargets.Method)]
public sealed class RemoteAttribute : Attribute;

/// <summary>Runs marked methods, and only with arguments of exactly their types.</summary>
internal static class RemoteMethods
{
    private static readonly ConcurrentDictionary<Type, Dictionary<string, MethodInfo>> known = [];

    public static bool TryRun(object[] targets, string name, object?[] values, RelayPlayer sender)
    {
        foreach (var target in targets)
        {
            if (!known.GetOrAdd(target.GetType(), MarkedOf).TryGetValue(name, out var method)) continue;
            if (Fit([sender, .. values], method.GetParameters()) is not { } arguments) return false;
            method.Invoke(target, BindingFlags.DoNotWrapExceptions, null, arguments, null);
            return true;
        }
        return false;
    }

    // A type does not list the private methods of its bases.
    private static Dictionary<string, MethodInfo> MarkedOf(Type type)
    {
        var marked = type.BaseType is { } inherited ? MarkedOf(inherited) : [];
        foreach (var method in type.GetMethods(BindingFlags.Instance | BindingFlags.Public | BindingFlags.NonPublic))
            if (method.IsDefined(typeof(RemoteAttribute))) marked[method.Name] = method;
        return marked;
    }

    private static object?[]? Fit(object?[] values, ParameterInfo[] parameters)
    {
        var last = parameters.Length - 1;
        if (values.Length >= last && parameters[last].IsDefined(typeof(ParamArrayAttribute))
            && parameters[last].ParameterType.GetElementType() is { } element)
        {
            if (!values.Skip(last).All(value => Fits(value, element))) return null;
            var rest = Array.CreateInstance(element, values.Length - last);
            Array.Copy(values, last, rest, 0, rest.Length);
            values = [.. values[..last], rest];
        }
        return values.Length == parameters.Length
            && values.Zip(parameters).All(pair => Fits(pair.First, pair.Second.ParameterType)) ? values : null;
    }

    private static bool Fits(object? value, Type type) => type == typeof(object) || value?.GetType() == type;
}
