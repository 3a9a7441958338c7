using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>
/// The whole configuration; each part of the program reads its own node. All who read a node share one object, which
/// later patches change in place.
/// </summary>
public sealed class Config : PropertyTree
{
    private readonly Dictionary<PropertyTree, object> nodes = [];

    public Config() { }

    /// <summary>Takes over the content of a tree, which must no longer be used.</summary>
    public Config(PropertyTree content) : base(content) { }

    /// <summary>The node under a key; for a missing one, a new and unshared node with its defaults.</summary>
    public T GetDeserializedPropertyTree<T>(string key) where T : class, new() =>
        (T)GetDeserializedPropertyTree(typeof(T), key);

    /// <summary>The node under a key, for a class that is only known by its type.</summary>
    public object GetDeserializedPropertyTree(Type type, string key) =>
        GetPropertyTree(key) is { } tree ? DeserializePropertyTree(tree, type) : BuildDefault(type, key);

    /// <summary>The caller's own copy of the object under a key, which no later patch changes.</summary>
    public T GetDeserializedContainer<T>(string key) where T : class, new() => (T)(GetPropertyTree(key) is { } tree
        ? JsonDeserializer.DeserializeFromPropertyTree(typeof(T), tree)!
        : BuildDefault(typeof(T), key));

    /// <summary>The node for a part of this configuration, or for all of it.</summary>
    public T DeserializePropertyTree<T>(PropertyTree tree) where T : class =>
        (T)DeserializePropertyTree(tree, typeof(T));

    public object DeserializePropertyTree(PropertyTree tree, Type type)
    {
        var known = nodes.GetValueOrDefault(tree);
        if (type.IsInstanceOfType(known)) return known;
        if (known is not null)
            Log.ErrorFormat("Requested property tree as type '{0}' is incompatible with instance cache (type '{1}'). "
                + "This error might be caused because an incorrect type or property tree key was selected for getting "
                + "a deserialized property tree from Config.", type.FullName, known.GetType().FullName);
        return nodes[tree] = JsonDeserializer.DeserializeFromPropertyTree(type, tree)!;
    }

    /// <summary>Merges a patch. A null in it takes the key away, so that the default counts again.</summary>
    public override void Update(PropertyTree patch)
    {
        base.Update(patch);
        ForgetNulls(this, patch);
        UpdateNodes(this, patch);
    }

    public override void OnObjectChanged()
    {
        base.OnObjectChanged();
        if (nodes.GetValueOrDefault(this) is IPropertyTreeUpdateWatcher watcher) watcher.OwnerPropertyTreeUpdated();
    }

    private static object BuildDefault(Type type, string key)
    {
        Log.InfoFormat("Could not find property tree data under {0}. Defaulting values!", key);
        return Activator.CreateInstance(type)!;
    }

    private static void ForgetNulls(PropertyTree level, PropertyTree patch)
    {
        foreach (var (key, property) in patch.Properties.Reverse().ToArray())
            if (property.Value == "null" && !(level.HasSequentialLayout && IsFollowed(level, key)))
                level.RemoveProperty(key);
        foreach (var (key, below) in patch.PropertyTrees)
            if (level.PropertyTrees.TryGetValue(key, out var own)) ForgetNulls(own, below);
    }

    // What follows an element of a list must keep its place.
    private static bool IsFollowed(PropertyTree list, string key) => LiveUpdate.IndexOf(key) is >= 0 and var index
        && index < list.Properties.Count + list.PropertyTrees.Count - 1;

    private void UpdateNodes(PropertyTree level, PropertyTree patch)
    {
        foreach (var (key, below) in patch.PropertyTrees)
        {
            if (!level.PropertyTrees.TryGetValue(key, out var own)) continue;
            if (nodes.TryGetValue(own, out var node)) LiveUpdate.Apply(node, own, below);
            UpdateNodes(own, below);
        }
    }
}
