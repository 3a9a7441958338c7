namespace Wordtug.Engine;

/// <summary>A set of items that come and go together.</summary>
public sealed class Scene(string name, string path = "")
{
    private readonly List<SceneItem> roots = [];

    public string Name => name;

    /// <summary>The blueprint that it was loaded from; empty for scenes made in code.</summary>
    public string Path => path;

    public bool IsLoaded { get; internal set; }

    /// <summary>The items at the top of the scene, in order.</summary>
    public IReadOnlyList<SceneItem> Roots => roots;

    internal void Add(SceneItem item)
    {
        if (item.HomeScene == this) return;
        item.HomeScene?.Remove(item);
        item.HomeScene = this;
        roots.Add(item);
    }

    internal void Remove(SceneItem item)
    {
        item.HomeScene = null;
        roots.Remove(item);
    }
}
