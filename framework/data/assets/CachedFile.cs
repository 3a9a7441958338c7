using Trelvane.Serialization.Json;
using Trelvane.Utility;

namespace Trelvane.Assets;

/// <summary>What the record beside a downloaded file says.</summary>
public sealed class AssetMetadata
{
    public uint fileVersion;
    public string? mimeType;
    public string fileExtension = "";
}

/// <summary>A downloaded file. Only a record beside it, written last, makes it count.</summary>
/// <param name="basePath">Its path in the player's folder, without the extension that the server's answer adds.</param>
internal sealed class CachedFile(string basePath)
{
    public const string MetaExtension = ".meta";

    private const TargetDirectory Directory = TargetDirectory.PersistentDataPath;

    private static readonly Dictionary<string, string> extensions = new()
    {
        ["video/mp4"] = ".mp4",
        ["text/html"] = ".html",
        ["image/png"] = ".png",
        ["image/gif"] = ".gif",
        ["image/jpg"] = ".jpg",
        ["image/jpeg"] = ".jpg",
    };

    public string BasePath => basePath;

    /// <summary>Where the file is; none when it is not there or not whole.</summary>
    public string? FullPath => ReadMetadata() is { } metadata
        && FileUtility.FileExists(basePath + metadata.fileExtension, Directory)
            ? FileUtility.GetGlobalPathToFile(basePath + metadata.fileExtension, Directory)
            : null;

    /// <summary>Whether the file has the required version; asking counts as a use, so that the file is kept.</summary>
    public bool IsUpToDate(uint requiredVersion)
    {
        if (FullPath is not { } path || ReadMetadata() is not { } metadata) return false;
        if (metadata.fileVersion < requiredVersion) return false;
        if (metadata.fileVersion > requiredVersion)
            Log.WarningFormat("Cached resource '{0}' version is higher than required. "
                + "It can cause unexpected error in future updates.", basePath);
        File.SetLastAccessTimeUtc(path, DeviceClock.UtcNow);   // some systems do not keep it themselves
        return true;
    }

    /// <summary>Makes a file that was downloaded to the base path count.</summary>
    public bool Accept(uint version, string? mimeType, bool addsExtension)
    {
        var extension = addsExtension ? extensions.GetValueOrDefault(mimeType ?? "", "") : "";
        if (extension.Length > 0 && !FileUtility.MoveFile(basePath, basePath + extension, Directory)) return false;
        var metadata = new AssetMetadata { fileVersion = version, mimeType = mimeType, fileExtension = extension };
        return FileUtility.WriteTextFile(basePath + MetaExtension, Json.SerializeToString(metadata), Directory);
    }

    /// <summary>Moves the file over another. If that fails it is deleted, and can be downloaded again.</summary>
    public bool MoveTo(CachedFile place)
    {
        var extension = ReadMetadata()?.fileExtension;
        place.Delete();
        var isMoved = FileUtility.MoveFile(basePath + extension, place.BasePath + extension, Directory)
            && FileUtility.MoveFile(basePath + MetaExtension, place.BasePath + MetaExtension, Directory);
        Delete();
        return isMoved;
    }

    /// <summary>
    /// Deletes the record and then the file, so that an interrupted deletion leaves nothing that counts.
    /// </summary>
    public void Delete()
    {
        FileUtility.DeleteFile(basePath + MetaExtension, Directory);
        foreach (var extension in extensions.Values.Append(""))
            FileUtility.DeleteFile(basePath + extension, Directory);
    }

    private AssetMetadata? ReadMetadata()
    {
        if (FileUtility.ReadTextFile(basePath + MetaExtension, Directory) is not { Length: > 0 } text) return null;
        try
        {
            return Json.DeserializeFromString<AssetMetadata>(text);
        }
        catch (Exception exception) when (exception is InvalidJsonFormatException or ArgumentException)
        {
            Log.ErrorFormat("The record of the cached file '{0}' cannot be read: {1}", basePath, exception.Message);
            Delete();
            return null;
        }
    }
}
