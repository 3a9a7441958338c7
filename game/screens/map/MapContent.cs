namespace Wordtug.Screens;

/// <summary>What scrolls on the map: one world, and the decorations below and above it.</summary>
public sealed class MapContent : FrameBehaviour
{
    private const string WORLD_BLUEPRINT_PATH = "Worlds/Worlds/", WORLD_DECOR_BLUEPRINT_PATH = "Worlds/WorldsDecor/";

    public SceneItem worldParent = null!, bottomDecorTransform = null!, topDecorTransform = null!;

    public World? World { get; private set; }

    /// <summary>The blueprints that a world is built of; a decoration may be missing.</summary>
    public static string[] BlueprintsOf(string worldID) =>
    [
        WORLD_BLUEPRINT_PATH + worldID, $"{WORLD_DECOR_BLUEPRINT_PATH}{worldID}Bottom",
        $"{WORLD_DECOR_BLUEPRINT_PATH}{worldID}Top",
    ];

    /// <summary>Builds a world in place of the one before. None when it has no blueprint.</summary>
    public World? Load(string worldID)
    {
        Clear();
        var paths = BlueprintsOf(worldID);
        World = Blueprints.Build(paths[0], worldParent)?.Get<World>();
        if (World is null) return null;
        World.Show();
        LoadDecor(paths[1], bottomDecorTransform);
        LoadDecor(paths[2], topDecorTransform);
        return World;
    }

    public void Clear()
    {
        World?.Hide();
        World = null;
        foreach (var parent in (SceneItem[])[bottomDecorTransform, worldParent, topDecorTransform])
            foreach (var child in parent.Children.ToArray())
                child.Destroy();
    }

    private static void LoadDecor(string path, SceneItem parent)
    {
        if (Blueprints.Exists(path)) Blueprints.Build(path, parent);
    }
}
