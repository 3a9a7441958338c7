using System.Numerics;
using Wordtug.Progression;

namespace Wordtug.Screens;

/// <summary>The place of one level on a world's map.</summary>
public sealed class MapGridNode : FrameBehaviour
{
    private const string WorldNodeBlueprint = "Blueprints/WorldNode";

    public string levelID = "";

    /// <summary>Where the tug lies while this level is the next one, seen from the buoy.</summary>
    public Vector2 berth;

    public StoryPathNode node => StoryPathConfig.Instance.GetStoryPathNode(levelID);

    public WorldNode? worldNode { get; private set; }

    public Vector2 Position => Placement.AnchoredPosition;

    /// <summary>Builds the level's node; the world's last level takes the boss on the island as its own.</summary>
    public WorldNode? Show(BossAnimator finalBoss)
    {
        worldNode = Blueprints.Build(WorldNodeBlueprint, Item)?.Get<WorldNode>();
        worldNode?.SetNode(node, finalBoss);
        return worldNode;
    }
}
