namespace Trelvane.Serialization.Json;

/// <summary>Finds the place of a field in a tree of values.</summary>
public static class GenericDataTree
{
    public static PropertyTree? Find(PropertyTree root, string path)
    {
        var level = root;
        foreach (var step in Split(path))
            if (!level.PropertyTrees.TryGetValue(step, out level)) return null;
        return level;
    }

    public static PropertyTree FindOrCreate(PropertyTree root, string path)
    {
        var level = root;
        foreach (var step in Split(path))
        {
            if (!level.PropertyTrees.TryGetValue(step, out var below))
                level.AddPropertyTree(step, below = new PropertyTree());
            level = below;
        }
        return level;
    }

    private static string[] Split(string path) =>
        path.Split(PropertyTree.ConfigTreeSeparatorChar, StringSplitOptions.RemoveEmptyEntries);
}
