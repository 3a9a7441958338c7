namespace Wordtug.Screens;

/// <summary>Asks scene items about their state.</summary>
public static class SceneItemExtensions
{
    /// <summary>Whether the item and all items above it are active.</summary>
    public static bool GetActive(this SceneItem sceneItem) => sceneItem.IsActiveInTree;
}
