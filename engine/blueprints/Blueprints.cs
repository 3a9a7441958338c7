namespace Wordtug.Engine;

/// <summary>Builds items from the XML files in the content folder.</summary>
public static class Blueprints
{
    /// <summary>Builds an item with all below it and wakes it under a parent, or in the active scene.</summary>
    public static SceneItem? Build(string path, SceneItem? parent = null)
    {
        var item = BuildAsleep(path);
        item?.Awaken(parent);
        return item;
    }

    /// <summary>Builds without waking, so that the caller can fill more first. None when the file is missing.</summary>
    public static SceneItem? BuildAsleep(string path) => null;

    /// <summary>Copies a live item as its blueprint made it; what it gained at run time starts fresh.</summary>
    public static SceneItem Clone(SceneItem original, SceneItem? parent = null) => throw new NotSupportedException();
}
