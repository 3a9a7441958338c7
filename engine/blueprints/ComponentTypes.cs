using System.Reflection;

namespace Wordtug.Engine;

/// <summary>Finds component classes by the names that blueprints use.</summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, List<Type>> byName = [];
    private static readonly HashSet<Assembly> read = [];
    private static volatile bool isStale = true;

    // Assemblies are loaded late, so new ones are read whenever some have arrived.
    static ComponentTypes() => AppDomain.CurrentDomain.AssemblyLoad += (_, _) => isStale = true;

    /// <summary>Takes a class name, with its namespace where the short name is not enough; on any thread.</summary>
    public static Type? Find(string name, out string why)
    {
        lock (byName)
        {
            if (isStale) Read();
            why = "";
            if (!byName.TryGetValue(name, out var types))
                why = $"There is no component '{name}'.";
            else if (types.Count > 1)
                why = $"'{name}' may be {string.Join(" or ", types)}; write the namespace too.";
            else
                return types[0];
            return null;
        }
    }

    private static void Read()
    {
        isStale = false;
        var engine = typeof(FrameBehaviour).Assembly;
        var engineName = engine.GetName().Name;
        foreach (var assembly in AppDomain.CurrentDomain.GetAssemblies())
        {
            if (!read.Add(assembly)) continue;
            if (assembly != engine && !assembly.GetReferencedAssemblies().Any(name => name.Name == engineName))
                continue;
            foreach (var type in assembly.GetTypes())
            {
                if (type.IsAbstract || !type.IsSubclassOf(typeof(FrameBehaviour))) continue;
                Add(type.Name, type);
                Add(type.FullName!, type);
            }
        }
    }

    private static void Add(string name, Type type)
    {
        if (!byName.TryGetValue(name, out var types)) byName[name] = types = [];
        types.Add(type);
    }
}
