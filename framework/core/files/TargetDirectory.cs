namespace Trelvane.Utility;

/// <summary>The places where files may lie.</summary>
public enum TargetDirectory
{
    /// <summary>The path is used as it is given.</summary>
    Global = 0,

    /// <summary>Beside the program.</summary>
    DataPath = 1,

    /// <summary>With the player's saves.</summary>
    PersistentDataPath = 2,

    /// <summary>For files that can be downloaded or made again.</summary>
    Cache = 3,

    /// <summary>Packaged content, which is never written.</summary>
    StreamingAssets = 4,
}
