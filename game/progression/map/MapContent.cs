namespace Wordtug.Screens;

/// <summary>What scrolls on the map: one world, and the decorations below and above it.</summary>
public sealed class MapContent : FrameBehaviour
{
    private const string WORLD_BLUEPRINT_PATH = "Worlds/Worlds/", WORLD_DECOR_BLUEPRINT_PATH = "Worlds/WorldsDecor/";

    public SceneItem worldParent = null!, bottomDecorTransform = null!, topDecorTransform = null!;

    public World? World { get; private set; }

    /// <summary>Builds a world in place of the one before. None when it has no blueprint.</summary>
    public World? Load(string worldID)
    {
        Clear();
        World = Blueprints.Build(WORLD_BLUEPRINT_PATH + worldID, worldParent)?.Get<World>();
        if (World is null) return null;
        World.Show();
        LoadDecor($"{worldID}Bottom", bottomDecorTransform);
        LoadDecor($"{worldID}Top", topDecorTransform);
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

    private static void LoadDecor(string name, SceneItem parent)
    {
        var path = WORLD_DECOR_BLUEPRINT_PATH + name;
        if (Resources.Text(path) is not null) Blueprints.Build(path, parent);
    }
}
