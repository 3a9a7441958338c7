using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>
/// One level of a document: texts and further levels by key, each in the order of writing.
/// A key names a text or a level, never both. Paths lead down with slashes.
/// </summary>
public class PropertyTree
{
    public const char ConfigTreeSeparatorChar = '/';

    private readonly OrderedDictionary<string, SmartProperty<string>> properties;
    private readonly OrderedDictionary<string, PropertyTree> propertyTrees;

    public PropertyTree() => (properties, propertyTrees) = ([], []);

    /// <summary>Takes over the content of another tree, which must no longer be used.</summary>
    protected PropertyTree(PropertyTree content)
    {
        (properties, propertyTrees) = (content.properties, content.propertyTrees);
        HasSequentialLayout = content.HasSequentialLayout;
    }

    /// <summary>Something at this level changed.</summary>
    public event Action? ObjectChanged;

    /// <summary>This level is a list; its keys are "0", "1", "2" and so on.</summary>
    public bool HasSequentialLayout { get; set; }

    public IReadOnlyDictionary<string, SmartProperty<string>> Properties => properties;

    public IReadOnlyDictionary<string, PropertyTree> PropertyTrees => propertyTrees;

    public bool ContainsKey(string key) => ContainsPropertyKey(key) || ContainsPropertyTreeKey(key);

    public bool ContainsPropertyKey(string path) =>
        LevelOf(path, out var key) is { } level && level.properties.ContainsKey(key);

    public bool ContainsPropertyTreeKey(string path) =>
        LevelOf(path, out var key) is { } level && level.propertyTrees.ContainsKey(key);

    public SmartProperty<string>? GetProperty(string path)
    {
        // The whole text first: a key may hold a slash itself.
        if (properties.TryGetValue(path, out var property)) return property;
        return TrySplit(path, out var first, out var rest) && propertyTrees.TryGetValue(first, out var below)
            ? below.GetProperty(rest)
            : null;
    }

    /// <summary>Makes the property, and the levels above it, when they are missing.</summary>
    public SmartProperty<string> GetProperty(string path, string defaultValue)
    {
        if (properties.TryGetValue(path, out var property)) return property;
        if (!TrySplit(path, out var first, out var rest)) return AddProperty(path, defaultValue)!;
        if (!propertyTrees.TryGetValue(first, out var below))
            AddPropertyTree(first, below = new PropertyTree());
        return below.GetProperty(rest, defaultValue);
    }

    public PropertyTree? GetPropertyTree(string path)
    {
        var (level, left) = (this, path);
        while (true)
        {
            if (level.propertyTrees.TryGetValue(left, out var found)) return found;
            if (!TrySplit(left, out var first, out var rest)) return null;
            if (!level.propertyTrees.TryGetValue(first, out var below))
            {
                Log.WarningFormat("Requested path {0} cannot be resolved in property tree ", path);
                return null;
            }
            (level, left) = (below, rest);
        }
    }

    public SmartProperty<string>? AddProperty(string key, string value) =>
        AddProperty(key, new SmartProperty<string>(value));

    /// <summary>Adds a property; returns null when the key already names a level.</summary>
    public SmartProperty<string>? AddProperty(string key, SmartProperty<string> property)
    {
        if (propertyTrees.ContainsKey(key))
        {
            Exceptions.Throw(new ArgumentException(
                $"A property with the same key '{key}' already exists in the property tree. "
                + "Consider using AddOrUpdateProperty method if you want different behaviour."));
            return null;
        }
        properties.Add(key, property);
        OnObjectChanged();
        return property;
    }

    public SmartProperty<string>? AddOrUpdateProperty(string key, string value)
    {
        if (GetProperty(key) is not { } property) return AddProperty(key, value);
        property.Value = value;
        OnObjectChanged();
        return property;
    }

    public void AddPropertyTree(string key, PropertyTree tree)
    {
        if (properties.ContainsKey(key))
        {
            Exceptions.Throw(new ArgumentException(
                $"A property tree with the same key '{key}' already exists in the property tree."));
            return;
        }
        propertyTrees.Add(key, tree);
        OnObjectChanged();
    }

    public bool RemoveProperty(string key) => ReportRemoval(properties.Remove(key));

    public bool RemovePropertyTree(string key) => ReportRemoval(propertyTrees.Remove(key));

    /// <summary>Merges another tree, which may lend parts. Each level tells of changes when it is whole.</summary>
    public virtual void Update(PropertyTree other)
    {
        foreach (var (key, tree) in other.propertyTrees)
            MergeTree(key, tree);
        List<(SmartProperty<string> Property, string Previous)> changed = [];
        foreach (var (key, property) in other.properties)
            if (MergeProperty(key, property) is { } change) changed.Add(change);
        foreach (var (property, previous) in changed)
            property.SendUpdateEvent(previous);
        OnObjectChanged();
    }

    public virtual void OnObjectChanged() => ObjectChanged?.Invoke();

    private void MergeTree(string key, PropertyTree tree)
    {
        if (propertyTrees.TryGetValue(key, out var own))
        {
            own.Update(tree);
            return;
        }
        properties.Remove(key);
        propertyTrees.Add(key, tree);
    }

    private (SmartProperty<string>, string)? MergeProperty(string key, SmartProperty<string> property)
    {
        if (propertyTrees.ContainsKey(key))
        {
            if (property.Value != "null")
            {
                Log.Warning("The change from PropertyTree to Property is not supported for values other than 'null'!");
                return null;
            }
            propertyTrees.Remove(key);
        }
        if (!properties.TryGetValue(key, out var own))
        {
            properties.Add(key, property);
            return null;
        }
        var previous = own.Value;
        (own as JsonProperty)?.TakeKindOf(property);
        return own.Update(property.Value) ? (own, previous) : null;
    }

    private PropertyTree? LevelOf(string path, out string key)
    {
        key = path;
        if (!TrySplit(path, out var first, out var rest)) return this;
        return propertyTrees.TryGetValue(first, out var below) ? below.LevelOf(rest, out key) : null;
    }

    private static bool TrySplit(string path, out string first, out string rest)
    {
        var cut = path.IndexOf(ConfigTreeSeparatorChar);
        (first, rest) = cut < 0 ? (path, "") : (path[..cut], path[(cut + 1)..]);
        return cut >= 0;
    }

    private bool ReportRemoval(bool wasRemoved)
    {
        if (wasRemoved) OnObjectChanged();
        return wasRemoved;
    }
}
