using Trelvane;

namespace Wordtug.Progression;

/// <summary>Further nodes of the story, such as those of a new world.</summary>
public sealed class StoryPathConfigExtension : ConfigNodeExtension
{
    public List<StoryPathNode> nodes = [];

    public override Type ExtendedType => typeof(StoryPathConfig);

    /// <summary>
    /// Adds the nodes that are not there already: the player's progress is saved by their identifiers.
    /// </summary>
    public override void MergeTo(ConfigNode node)
    {
        if (node is not StoryPathConfig story) return;
        var known = story.nodes.Select(stop => stop.identifier).ToHashSet();
        foreach (var stop in nodes)
            if (known.Add(stop.identifier)) story.nodes.Add(stop);
            else Log.ErrorFormat("SagaPathConfig already contains node with identifier \"{0}\".", stop.identifier);
    }
}
