using System.Reflection;

namespace Trelvane.Utility;

/// <summary>All classes of the program by full name, and by the names that they used to have.</summary>
internal sealed class TypeRegistry
{
    private const string OwnModules = "Wordtug";

    // A fixed order, whatever the file system gave the compiler: services start in it.
    private readonly OrderedDictionary<string, Type> types = [];
    private readonly Dictionary<string, Type> formerNames = [];

    public TypeRegistry(IReadOnlyList<string> ignoredModules)
    {
        foreach (var module in LoadModules().Where(module => !ignoredModules.Contains(module.GetName().Name)))
            foreach (var type in module.GetTypes().OrderBy(type => type.FullName, StringComparer.Ordinal))
                Add(type);
    }

    public IReadOnlyList<Type> Types => types.Values;

    public Type? Find(string fullName) => types.GetValueOrDefault(fullName);

    /// <param name="fullName">Without type arguments.</param>
    /// <param name="module">The module that was written with the name, if any.</param>
    public Type? FindFormer(string fullName, string? module)
    {
        var name = fullName.Split('`')[0];
        return formerNames.GetValueOrDefault(module is null ? name : $"{name}, {module}");
    }

    /// <summary>Fails for a name that another type had. The same again is fine: the framework can start anew.</summary>
    public void AddFormerName(Type type, string formerName)
    {
        if (formerNames.GetValueOrDefault(formerName) != type) formerNames.Add(formerName, type);
    }

    private void Add(Type type)
    {
        if (type.FullName is null || !types.TryAdd(type.FullName, type)) return;
        // Not inherited: a derived class would claim the name a second time.
        foreach (var former in type.GetCustomAttributes<FormerlyKnownAsAttribute>(inherit: false))
            formerNames.Add(former.PreviousName, type);
    }

    // The runtime loads a module at its first use, which for the services of the game would be too late.
    private static IEnumerable<Assembly> LoadModules()
    {
        var found = new OrderedDictionary<string, Assembly>();
        foreach (var loaded in AppDomain.CurrentDomain.GetAssemblies())
            if (IsOwn(loaded.GetName())) Include(loaded);
        return found.Values;

        void Include(Assembly module)
        {
            if (found.ContainsKey(module.FullName!)) return;
            foreach (var below in module.GetReferencedAssemblies())
                if (IsOwn(below)) Include(Assembly.Load(below));
            found.TryAdd(module.FullName!, module);
        }
    }

    private static bool IsOwn(AssemblyName name) =>
        name.Name is { } text && (text == OwnModules || text.StartsWith(OwnModules + ".", StringComparison.Ordinal));
}
