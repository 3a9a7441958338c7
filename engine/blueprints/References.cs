namespace Wordtug.Engine;

/// <summary>Finds the items and components that a member names, within the blueprint's own tree.</summary>
internal static class References
{
    /// <summary>Whether the type is an item, a component, or an interface that components offer.</summary>
    public static bool IsReference(Type type) =>
        type == typeof(SceneItem) || type == typeof(Placement) || type.IsSubclassOf(typeof(FrameBehaviour))
        || (type.IsInterface && !type.IsGenericType);

    /// <summary>Finds a reference by name or by a path such as "panel/title", looking below the owner first.</summary>
    public static object? Find(Type type, string way, SceneItem owner, SceneItem root)
    {
        foreach (var start in (SceneItem[])[owner, root])
            foreach (var item in Along(way, start))
                if (As(type, item) is { } found) return found;
        return null;
    }

    /// <summary>All items of that name, in tree order, for a list.</summary>
    public static List<object?> FindAll(Type type, string way, SceneItem owner, SceneItem root)
    {
        foreach (var start in (SceneItem[])[owner, root])
        {
            var found = Along(way, start).Select(item => As(type, item)).Where(member => member is not null).ToList();
            if (found.Count > 0) return found;
        }
        return [];
    }

    private static IEnumerable<SceneItem> Along(string way, SceneItem start)
    {
        var cut = way.IndexOf('/');
        var name = cut < 0 ? way : way[..cut];
        var named = Named(name, start, []);
        return cut < 0 ? named : named.SelectMany(item => Along(way[(cut + 1)..], item));
    }

    // Every field of every component is looked for, and a query over the whole tree would take most of a frame.
    private static List<SceneItem> Named(string name, SceneItem item, List<SceneItem> found)
    {
        if (item.Name == name) found.Add(item);
        foreach (var child in item.ChildSpan)
            Named(name, child, found);
        return found;
    }

    private static object? As(Type type, SceneItem item)
    {
        if (type == typeof(SceneItem)) return item;
        if (type == typeof(Placement)) return item.Placement;
        return item.Components.FirstOrDefault(type.IsInstanceOfType);
    }
}
