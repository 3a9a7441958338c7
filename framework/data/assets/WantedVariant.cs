using Trelvane.Utility;

namespace Trelvane.Assets;

/// <summary>The variant of a resource that somebody asks for, and the places where its file may be already.</summary>
internal sealed class WantedVariant(AssetsResource resource, AssetsResourceVariant variant)
{
    public AssetsResourceVariant Variant => variant;

    public CachedFile Cached { get; } = Cache.Of(resource, variant);

    /// <summary>A file that an earlier version of the game left elsewhere comes to its place.</summary>
    public bool IsCached()
    {
        if (Cached.IsUpToDate(variant.requiredVersion)) return true;
        var older = Cache.OlderOf(variant);
        if (older.BasePath == Cached.BasePath || !older.IsUpToDate(variant.requiredVersion)) return false;
        Log.InfoFormat("Moving resource {0} to the new path...", this);
        return older.MoveTo(Cached);
    }

    /// <summary>The path of a copy that came with the game and is new enough.</summary>
    public string? FindPackaged()
    {
        if (variant.streamingAssetsPath.Length == 0 || variant.versionInStreamingAssets < variant.requiredVersion
            || !FileUtility.FileExists(variant.streamingAssetsPath, TargetDirectory.StreamingAssets)) return null;
        if (variant.versionInStreamingAssets > variant.requiredVersion)
            Log.WarningFormat("Resource {0} version in streaming assets is higher than required. "
                + "It can cause unexpected error in future updates.", this);
        return FileUtility.GetGlobalPathToFile(variant.streamingAssetsPath, TargetDirectory.StreamingAssets);
    }

    public override string ToString() =>
        $"\"{resource.identifier}\"" + (variant.identifier.Length == 0 ? "" : $" variant \"{variant.identifier}\"");
}
