using System.Collections.Concurrent;
using System.Reflection;
using System.Reflection.Metadata;
using Trelvane.Data;
using Trelvane.Utility;

namespace Trelvane.Serialization;

/// <summary>
/// The types that saves and messages may name, each under a text that outlives renamed classes and new runtimes.
/// Nothing else is ever created from what they say. Lists, maps and arrays of these types are included.
/// </summary>
public sealed class StoredTypes
{
    private const string BaseModule = "mscorlib";

    private readonly Dictionary<string, Type> types = [];

    // Saves are written on threads of their own.
    private readonly ConcurrentDictionary<Type, (string Name, string Module)> names = new();
    private readonly ConcurrentDictionary<Type, string> written = new();

    /// <summary>Begins with the types that every stored value is made of.</summary>
    public StoredTypes()
    {
        Type[] basics =
        [
            typeof(object), typeof(string), typeof(bool), typeof(char), typeof(decimal), typeof(float), typeof(double),
            typeof(sbyte), typeof(byte), typeof(short), typeof(ushort), typeof(int), typeof(uint), typeof(long),
            typeof(ulong), typeof(DateTime), typeof(TimeSpan), typeof(Guid), typeof(Type), typeof(Nullable<>),
            typeof(List<>), typeof(Dictionary<,>),
        ];
        foreach (var basic in basics) Add(basic, BaseModule);
    }

    /// <summary>What saved games may hold. The game adds its own types here before the first value is loaded.</summary>
    public static StoredTypes Saved { get; } =
        new StoredTypes { IsForOwnData = true }.Add(typeof(SmartProperty<>), "Core").Add(typeof(PropertyData), "Data");

    /// <summary>
    /// Streams may be of any size and hold members that their classes have lost. Without this they are messages of
    /// other players, which get no such trust.
    /// </summary>
    public bool IsForOwnData { get; init; }

    public StoredTypes Add<T>() => Add(typeof(T));

    /// <summary>Lets the type be stored under its present full name, and read under its former ones too.</summary>
    public StoredTypes Add(Type type, string module = "Game")
    {
        names[type] = (type.FullName!, module);
        types[$"{type.FullName}, {module}"] = type;
        foreach (var former in type.GetCustomAttributes<FormerlyKnownAsAttribute>(inherit: false))
            AddFormerName(type, former.PreviousName);
        return this;
    }

    public void AddFormerName(Type type, string formerName)
    {
        var (name, module) = formerName.IndexOf(',') is var comma and >= 0
            ? (formerName[..comma], formerName[(comma + 1)..].Trim())
            : (formerName, names.GetValueOrDefault(type).Module);
        if (type.IsGenericTypeDefinition && !name.Contains('`')) name += $"`{type.GetGenericArguments().Length}";
        types.TryAdd($"{name}, {module}", type);
    }

    /// <summary>The text that names the type in saved data.</summary>
    public string ConvertToTypeName(Type type) => TryConvertToTypeName(type, out var name)
        ? name
        : throw new ArgumentException($"{type} cannot be stored: add it to the stored types first.");

    /// <summary>
    /// The type's name with all that can be said of its module, as a value that is a type itself is stored.
    /// </summary>
    public string ConvertToFullTypeName(Type type) =>
        $"{ConvertToTypeName(type)}, Version={type.Assembly.GetName().Version}, Culture=neutral, PublicKeyToken=null";

    public bool TryConvertToTypeName(Type type, out string name)
    {
        if (written.TryGetValue(type, out name!)) return true;
        if (Compose(type) is not var (typeName, module)) return false;
        name = written[type] = $"{typeName}, {module}";
        return true;
    }

    /// <summary>The type of that name, or none when it is not one of these.</summary>
    public Type? ConvertToType(string name) => TypeName.TryParse(name, out var parsed) ? Resolve(parsed) : null;

    /// <summary>The first type in values of this type that would keep them from being written.</summary>
    public Type? FindUnknown(Type type) => FindUnknown(type, []);

    private Type? FindUnknown(Type type, HashSet<Type> visited)
    {
        if (!visited.Add(type)) return null;
        if (!TryConvertToTypeName(type, out _)) return type.IsArray ? type.GetElementType() : type;
        var parts = SimpleValues.Contains(type) ? []
            : type.IsArray ? [type.GetElementType()!]
            : type.GetGenericArguments().Concat(StoredMembers.Of(type).InOrder.Select(field => field.FieldType));
        return parts.Where(part => !part.IsAbstract).Select(part => FindUnknown(part, visited))
            .FirstOrDefault(unknown => unknown is not null);
    }

    private (string Name, string Module)? Compose(Type type)
    {
        if (type.IsArray)
            return Compose(type.GetElementType()!) is var (element, elementModule)
                ? ($"{element}[{new string(',', type.GetArrayRank() - 1)}]", elementModule)
                : null;
        if (!type.IsConstructedGenericType)
            return names.TryGetValue(type, out var known) ? known : null;
        if (!names.TryGetValue(type.GetGenericTypeDefinition(), out var definition)) return null;
        List<string> arguments = [];
        foreach (var argument in type.GetGenericArguments())
        {
            if (!TryConvertToTypeName(argument, out var name)) return null;
            arguments.Add($"[{name}]");
        }
        return ($"{definition.Name}[{string.Join(",", arguments)}]", definition.Module);
    }

    private Type? Resolve(TypeName name)
    {
        if (name.IsArray)
        {
            var element = Resolve(name.GetElementType());
            return name.IsSZArray ? element?.MakeArrayType() : element?.MakeArrayType(name.GetArrayRank());
        }
        if (!name.IsConstructedGenericType)
            return types.GetValueOrDefault($"{name.FullName}, {name.AssemblyName?.Name}");
        var definition = Resolve(name.GetGenericTypeDefinition());
        Type?[] arguments = [.. name.GetGenericArguments().Select(Resolve)];
        if (definition?.GetGenericArguments().Length != arguments.Length || arguments.Contains(null)) return null;
        try
        {
            return definition.MakeGenericType(arguments!);
        }
        catch (ArgumentException)   // an optional text and the like: a name that no writer makes
        {
            return null;
        }
    }
}
