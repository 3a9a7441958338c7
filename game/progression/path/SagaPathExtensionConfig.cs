using Trelvane;

namespace Wordtug.Progression;

/// <summary>An addition to a path, whatever the class of its nodes.</summary>
public abstract class SagaPathBaseExtensionConfig : ConfigNodeExtension;

/// <summary>Further nodes of a path.</summary>
public abstract class SagaPathExtensionConfig<T> : SagaPathBaseExtensionConfig where T : SagaPathNode
{
    public List<T> nodes = [];

    public override Type ExtendedType => typeof(SagaPathConfig<T>);

    /// <summary>
    /// Adds the nodes that are not there already: the player's progress is saved by their identifiers.
    /// </summary>
    public override void MergeTo(ConfigNode node)
    {
        if (node is not SagaPathConfig<T> path) return;
        var known = path.nodes.Select(stop => stop.identifier).ToHashSet();
        foreach (var stop in nodes)
            if (known.Add(stop.identifier)) path.nodes.Add(stop);
            else Log.ErrorFormat("SagaPathConfig already contains node with identifier \"{0}\".", stop.identifier);
    }
}
