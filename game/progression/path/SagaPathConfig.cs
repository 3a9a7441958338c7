using Trelvane;

namespace Wordtug.Progression;

/// <summary>A path, whatever the class of its nodes, and where the player's progress on it is kept.</summary>
public abstract class SagaPathBaseConfig : ConfigNode
{
    /// <summary>The data container that keeps what the player did.</summary>
    public string dataPersistance = "";

    /// <summary>The class of a node's progress, by its name.</summary>
    public string dataType = nameof(SagaPathNodeData);

    public override string Key => SagaPath.DefaultConfigKey;

    public override bool SupportsCache => false;

    /// <summary>The nodes as they were when the configuration was read.</summary>
    public abstract List<SagaPathNode> Nodes { get; set; }

    public override void OnDeserialization(object? sender)
    {
        if (dataPersistance.Length == 0)
            Log.ErrorFormat("Data persistance set in SagaPath config is not valid: \"{0}\". "
                + "Reselect this value in SagaPath config.", dataPersistance);
    }
}

/// <summary>A path with its nodes in order.</summary>
public abstract class SagaPathConfig<T> : SagaPathBaseConfig where T : SagaPathNode
{
    public List<T> nodes = [];

    public override List<SagaPathNode> Nodes { get; set; } = [];

    public override void OnDeserialization(object? sender)
    {
        base.OnDeserialization(sender);
        SagaPath.Config = this;
        Nodes = [.. nodes];
    }
}
