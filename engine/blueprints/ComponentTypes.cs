namespace Wordtug.Engine;

/// <summary>Finds component classes by the names that blueprints use.</summary>
internal static class ComponentTypes
{
    private static readonly Dictionary<string, List<Type>> byName = [];
    private static int assembliesRead;

    /// <summary>Takes a class name, with its namespace where the short name is not enough.</summary>
    public static Type? Find(string name, out string why)
    {
        Read();
        why = "";
        if (!byName.TryGetValue(name, out var types))
            why = $"There is no component '{name}'.";
        else if (types.Count > 1)
            why = $"'{name}' may be {string.Join(" or ", types)}; write the namespace too.";
        else
            return types[0];
        return null;
    }

    // Assemblies are loaded late, so new ones are read whenever some have arrived.
    private static void Read()
    {
        var assemblies = AppDomain.CurrentDomain.GetAssemblies();
        if (assemblies.Length == assembliesRead) return;
        assembliesRead = assemblies.Length;
        byName.Clear();
        var engine = typeof(FrameBehaviour).Assembly;
        foreach (var assembly in assemblies)
        {
            if (assembly != engine
                && !assembly.GetReferencedAssemblies().Any(name => name.Name == engine.GetName().Name)) continue;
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
