namespace Wordtug.Engine;

/// <summary>
/// The files of the content folder. Only what was found in there can be asked for, so no path leads out of it, and
/// names differ by case on every system.
/// </summary>
internal sealed class ContentFiles
{
    private const string FolderName = "content";

    private readonly Dictionary<string, string> files = new(StringComparer.Ordinal);

    private ContentFiles(params IEnumerable<string> folders)
    {
        foreach (var folder in folders)
            foreach (var file in Directory.EnumerateFiles(folder, "*", SearchOption.AllDirectories))
                files.TryAdd(Path.GetRelativePath(folder, file).Replace('\\', '/'), file);
    }

    public static ContentFiles Find()
    {
        var folders = FindFolders();
        if (folders is [])
            EngineLog.Error($"There is no folder '{FolderName}' beside the program in '{AppContext.BaseDirectory}'.");
        return new ContentFiles(folders);
    }

    /// <summary>
    /// Finds the content: beside the program when it is published; else in the source folder and then in the one that
    /// the build makes, so that a changed blueprint or text needs no build.
    /// </summary>
    public static string[] FindFolders()
    {
        var published = Path.Combine(AppContext.BaseDirectory, FolderName);
        if (Directory.Exists(published)) return [published];

        for (var folder = new DirectoryInfo(AppContext.BaseDirectory); folder is not null; folder = folder.Parent)
        {
            var built = Path.Combine(folder.FullName, "artifacts", FolderName);
            if (!Directory.Exists(built)) continue;
            // A build that is kept apart, as that for a debugger, has no sources beside it.
            var sources = Path.Combine(folder.FullName, FolderName);
            return Directory.Exists(sources) ? [sources, built] : [built];
        }
        return [];
    }

    /// <summary>The file of a path without extension; the first of the extensions that exists.</summary>
    public string? Locate(string path, params ReadOnlySpan<string> extensions)
    {
        foreach (var extension in extensions)
            if (files.TryGetValue(path + extension, out var file)) return file;
        return null;
    }

    /// <summary>The paths of all files of a kind, without extension.</summary>
    public IEnumerable<string> PathsOf(string extension) =>
        files.Keys.Where(path => path.EndsWith(extension)).Select(path => path[..^extension.Length])
            .Order(StringComparer.Ordinal);
}
