using System.Diagnostics.CodeAnalysis;
using System.Reflection;
using System.Reflection.Metadata;

namespace Trelvane.Utility;

/// <summary>Finds and makes the classes that configuration and saved data name.</summary>
public static partial class ReflectionUtility
{
    private static readonly Lazy<TypeRegistry> registry = new(CacheTypes);

    /// <summary>
    /// Modules of the program whose types are not listed; those of libraries never are. Set it before the first look.
    /// </summary>
    public static IReadOnlyList<string> IgnoredAssemblies { get; set; } = [];

    /// <summary>All classes and interfaces of the program, in a fixed order.</summary>
    public static IReadOnlyList<Type> GetAllTypes() => registry.Value.Types;

    public static Type? GetType(string fullName) => registry.Value.Find(fullName) ?? Type.GetType(fullName);

    public static bool TryGetType(string fullName, [NotNullWhen(true)] out Type? type) =>
        (type = GetType(fullName)) is not null;

    /// <summary>
    /// Finds a type by name, also by a name with a module or a former name, and inside lists and type arguments.
    /// Former names count in a generic name only when it ends with its module.
    /// </summary>
    public static Type? GetTypeIncludingFormerNames(string? name)
    {
        if (name is null) return null;
        var type = !TypeName.TryParse(name, out var parsed) ? null
            : parsed is { IsConstructedGenericType: true, AssemblyName: null }
                ? GetType(StripAssemblyFullyQualifiedTypeName(name))
                : Resolve(parsed, FindAnywhere);
        if (type is null && name.Contains('`')) ReportUnknownGeneric(StripAssemblyFullyQualifiedTypeName(name), parsed);
        return type;
    }

    /// <summary>The same for names from outside: of the runtime's own classes only allowed ones are found.</summary>
    public static Type? GetOwnType(string name, Predicate<Type> isAllowed) => TypeName.TryParse(name, out var parsed)
        ? Resolve(parsed, part => registry.Value.Find(part.FullName)
            ?? (typeof(object).Assembly.GetType(part.FullName) is { } basic && isAllowed(basic) ? basic : null))
        : null;

    /// <summary>Lets the type be found under a further name, with or without its module.</summary>
    public static void AddFormerTypeName(Type type, string formerName) =>
        registry.Value.AddFormerName(type, formerName);

    public static void AddFormerTypeName(string typeName, string formerName)
    {
        if (TryGetType(typeName, out var type)) AddFormerTypeName(type, formerName);
        else Log.ErrorFormat("There is no class '{0}' that could be called '{1}'.", typeName, formerName);
    }

    /// <summary>
    /// Creates an object of the named class; null when there is no such class or that fails, and the log says why.
    /// </summary>
    public static object? CreateInstance(string? typeName, params object?[] arguments) =>
        CreateInstance(GetTypeIncludingFormerNames(typeName), arguments);

    public static object? CreateInstance(Type? type, params object?[] arguments)
    {
        try
        {
            return type is null ? null : Activator.CreateInstance(type, arguments);
        }
        catch (Exception exception) when (exception is MemberAccessException or TargetInvocationException)
        {
            EngineLog.Exception(exception.InnerException ?? exception, type);
            return null;
        }
    }

    public static T? CreateInstance<T>(params object?[] arguments) where T : class =>
        CreateInstance(typeof(T), arguments) as T;

    /// <summary>All types that derive from a class or implement an interface; a generic one may be left open.</summary>
    /// <param name="baseType">The class or interface.</param>
    /// <param name="includeAbstract">Also what cannot be created.</param>
    /// <param name="includeInterfaces">Also interfaces, if abstract types are included.</param>
    /// <param name="module">Only what is in this module.</param>
    /// <param name="excludedBases">Nothing that is or derives from one of these.</param>
    /// <param name="includeBaseType">Also the class or interface itself.</param>
    public static IEnumerable<Type> GetInheritingTypes(
        Type baseType, bool includeAbstract = false, bool includeInterfaces = false, Assembly? module = null,
        IReadOnlyCollection<Type>? excludedBases = null, bool includeBaseType = false) =>
        GetAllTypes().Where(type => (module is null || type.Assembly == module)
            && (includeAbstract || !type.IsAbstract)
            && (includeInterfaces || !type.IsInterface)
            && (includeBaseType || type != baseType)
            && InheritsOrImplements(type, baseType)
            && excludedBases?.Any(excluded => InheritsOrImplements(type, excluded)) != true);

    public static bool InheritsOrImplements(Type type, Type baseType)
    {
        if (!baseType.IsGenericTypeDefinition) return baseType.IsAssignableFrom(type);
        for (var level = type; level is not null; level = level.BaseType)
            if (level.IsGenericType && level.GetGenericTypeDefinition() == baseType) return true;
        return false;
    }

    private static TypeRegistry CacheTypes() => new(IgnoredAssemblies);

    private static void ReportUnknownGeneric(string name, TypeName? parsed)
    {
        var moduleAt = name.LastIndexOf(',') is var comma && comma > name.LastIndexOf(']') ? comma : name.Length;
        var arityAt = Math.Min(name.IndexOf('`'), moduleAt);
        var (key, arguments) = (name[..arityAt] + name[moduleAt..], name[arityAt..moduleAt]);
        while (parsed is { IsArray: true }) parsed = parsed.GetElementType();
        if (name.EndsWith("]]", StringComparison.Ordinal))
            Exceptions.Throw(new ArgumentException($"Invalid type name exception for type '{name}'. "
                + "Generic types names are required to have assembly name specified"));
        else if (!arguments.Contains("[["))
            Log.ErrorFormat(
                "Invalid generic arguments format for type '{0}'. Passed arguments string was: '{1}'", key, arguments);
        else if (parsed is null)
            Log.ErrorFormat("'{0}' is not a valid generic arguments format.", arguments);
        else if (parsed.GetGenericArguments().FirstOrDefault(part => Resolve(part, FindAnywhere) is null) is { } lost)
            Log.ErrorFormat("Unknown type '{0}' while resolving generic type.", lost.AssemblyQualifiedName);
    }

    private static Type? FindAnywhere(TypeName name) =>
        GetType(name.AssemblyName is { } module ? $"{name.FullName}, {module.Name}" : name.FullName);

    private static Type? Resolve(TypeName name, Func<TypeName, Type?> find)
    {
        if (name.IsArray)
        {
            var element = Resolve(name.GetElementType(), find);
            return name.IsSZArray ? element?.MakeArrayType() : element?.MakeArrayType(name.GetArrayRank());
        }
        if (!name.IsConstructedGenericType)
            return find(name) ?? registry.Value.FindFormer(name.FullName, name.AssemblyName?.Name);
        var definition = Resolve(name.GetGenericTypeDefinition(), find);
        Type?[] arguments = [.. name.GetGenericArguments().Select(argument => Resolve(argument, find))];
        return definition is null || arguments.Contains(null) ? null : definition.MakeGenericType(arguments!);
    }
}
