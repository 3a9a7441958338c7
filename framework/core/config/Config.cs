using Trelvane.Serialization.Json;

namespace Trelvane;

/// <summary>The whole configuration; each part of the program reads its own node.</summary>
public sealed class Config : PropertyTree
{
    public Config() { }

    /// <summary>Takes over the content of a tree, which must no longer be used.</summary>
    public Config(PropertyTree content) : base(content) { }

    /// <summary>The node under a key; a missing one has its defaults.</summary>
    public T GetDeserializedPropertyTree<T>(string key) where T : class, new()
    {
        if (GetPropertyTree(key) is { } tree) return Json.DeserializeFromPropertyTree<T>(tree);
        Log.InfoFormat("Could not find property tree data under {0}. Defaulting values!", key);
        return new T();
    }
}
