using Trelvane.Utility;

namespace Trelvane.Assets;

/// <summary>Where downloaded files lie, and which of them may go.</summary>
internal static class Cache
{
    private const string ResourcesRelativePath = "AssetBundles";
    private const string TemporaryFilesRelativePath = "Temp";
    private const int LongestName = 80;

    public static CachedFile Of(AssetsResource resource, AssetsResourceVariant variant) =>
        new(variant.identifier.Length == 0
        ? $"{ResourcesRelativePath}/{NameOf(resource.identifier)}"
        : $"{ResourcesRelativePath}/{NameOf(resource.identifier)}/{NameOf(variant.identifier)}");

    /// <summary>Where earlier versions of the game kept the file: as the server does.</summary>
    public static CachedFile OlderOf(AssetsResourceVariant variant) => new(string.Join('/', variant.serverRelativePath
        .Split(['/', '\\'], StringSplitOptions.RemoveEmptyEntries).Select(NameOf).Prepend(ResourcesRelativePath)));

    /// <summary>
    /// The cache file for an address, named after its last part and a number that tells it from others like it.
    /// </summary>
    public static CachedFile Of(string url)
    {
        var name = url[(url.LastIndexOf('/') + 1)..];
        if (name.LastIndexOf('.') is var dot and >= 0) name = name[..dot];
        return new CachedFile($"{TemporaryFilesRelativePath}/{NameOf(name)}_{HashOf(url)}");
    }

    /// <summary>
    /// Deletes what the configuration no longer names, and temporary files that nobody used for long.
    /// </summary>
    public static void Clean(IEnumerable<CachedFile> claimed, TimeSpan retention)
    {
        var paths = claimed.Select(file => file.BasePath).ToHashSet();
        foreach (var file in FilesIn(ResourcesRelativePath).Where(file => !paths.Contains(file.BasePath)))
        {
            Log.InfoFormat("Removed undefined assets resource from the cache: {0}", file.BasePath);
            file.Delete();
        }
        DeleteEmptyFolders(ResourcesRelativePath);
        var oldest = DeviceClock.UtcNow - retention;
        foreach (var file in FilesIn(TemporaryFilesRelativePath))
        {
            if (file.FullPath is { } path && File.GetLastAccessTimeUtc(path) >= oldest) continue;
            Log.InfoFormat("Removed unused assets temporary file from the cache: {0}", file.BasePath);
            file.Delete();
        }
    }

    private static List<CachedFile> FilesIn(string folder)
    {
        if (!FileUtility.DirectoryExists(folder, TargetDirectory.PersistentDataPath)) return [];
        var root = FileUtility.GetGlobalPathToFile("", TargetDirectory.PersistentDataPath)!;
        var records = Directory.GetFiles(
            Path.Combine(root, folder), "*" + CachedFile.MetaExtension, SearchOption.AllDirectories);
        return [.. records.Select(path => Path.GetRelativePath(root, path).Replace('\\', '/'))
            .Select(path => new CachedFile(path[..^CachedFile.MetaExtension.Length]))];
    }

    // At the start only: a download may be about to put something into an empty folder.
    private static void DeleteEmptyFolders(string folder)
    {
        if (!FileUtility.DirectoryExists(folder, TargetDirectory.PersistentDataPath)) return;
        var path = FileUtility.GetGlobalPathToFile(folder, TargetDirectory.PersistentDataPath)!;
        foreach (var below in Directory.GetDirectories(path)) DeleteEmptyFolders($"{folder}/{Path.GetFileName(below)}");
        if (!Directory.EnumerateFileSystemEntries(path).Any())
            FileUtility.DeleteDirectory(folder, TargetDirectory.PersistentDataPath);
    }

    // Names come from addresses and patches: nothing in them may lead elsewhere or be refused by a file system.
    private static string NameOf(string text)
    {
        var name = string.Concat(text.Take(LongestName)
            .Select(letter => char.IsAsciiLetterOrDigit(letter) || letter is '.' or '_' or '-' ? letter : '_'));
        return name.All(letter => letter == '.') ? "_" : name;
    }

    // Part of the names of files that are there already, so it must never change.
    private static int HashOf(string text)
    {
        int even = 5381, odd = 5381;
        for (var i = 0; i < text.Length; i += 2)
        {
            even = unchecked((even * 33) ^ text[i]);
            if (i + 1 < text.Length) odd = unchecked((odd * 33) ^ text[i + 1]);
        }
        var hash = unchecked(even + (odd * 1566083941));
        return hash == int.MinValue ? hash : Math.Abs(hash);
    }
}
