namespace Trelvane;

/// <summary>A node that can bring what an older version of the game wrote up to date.</summary>
public interface IVersionedConfigNode
{
    /// <summary>Upgrades the node and returns whether that changed anything.</summary>
    bool UpgradeVersion();
}
