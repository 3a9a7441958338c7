using System.Numerics;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The place of one level on a world's map.</summary>
public sealed class MapGridNode : FrameBehaviour
{
    public string levelID = "";

    /// <summary>Where the tug lies while this level is the next one, seen from the buoy.</summary>
    public Vector2 berth;

    public StoryPathNode node => StoryPathConfig.Instance.GetStoryPathNode(levelID);

    public WorldNode? worldNode { get; private set; }

    public Vector2 Position => Placement.AnchoredPosition;

    public void Set(string level) => levelID = level;

    /// <summary>Builds the level's node from a blueprint.</summary>
    public WorldNode? Show(string blueprint)
    {
        worldNode = Blueprints.Build(blueprint, Item)?.Get<WorldNode>();
        worldNode?.SetNode(node);
        return worldNode;
    }

    public void Hide()
    {
        worldNode?.Item.Destroy();
        worldNode = null;
    }

    public void SetEffect(bool enabled) => worldNode?.SetEffectParent(enabled);
}
