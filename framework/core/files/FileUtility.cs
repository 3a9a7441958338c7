using System.Text;
using System.Threading;
using System.Threading.Tasks;
using Trelvane.Motor;

namespace Trelvane.Utility;

/// <summary>
/// Files by directory and path. Paths come from addresses and configuration too: one that leads out of its directory is
/// refused, and so is a change of packaged content.
/// </summary>
public static class FileUtility
{
    public const string FileProtocol = "file://", DirectorySeparatorString = "/";

    private const string Writing = "write";

    private static readonly Lock ordering = new();
    private static Task lastWrite = Task.CompletedTask;

    /// <summary>The full path of a file; null when the path leads out of the directory.</summary>
    public static string? GetGlobalPathToFile(string path, TargetDirectory directory)
    {
        if (directory == TargetDirectory.Global) return path;
        var folder = Path.TrimEndingDirectorySeparator(FolderOf(directory));
        var full = Path.GetFullPath(path, folder);
        if (full == folder || full.StartsWith(folder + Path.DirectorySeparatorChar, StringComparison.Ordinal))
            return full;
        Log.ErrorFormat("The path '{0}' leads out of its directory.", path);
        return null;
    }

    public static bool FileExists(string path, TargetDirectory directory) =>
        File.Exists(GetGlobalPathToFile(path, directory));

    public static bool DirectoryExists(string path, TargetDirectory directory) =>
        Directory.Exists(GetGlobalPathToFile(path, directory));

    /// <summary>Reads a file; null when it is missing or cannot be read.</summary>
    public static byte[]? ReadBinaryFile(string path, TargetDirectory directory)
    {
        byte[]? bytes = null;
        Try("read", path, () =>
        {
            var full = GetGlobalPathToFile(path, directory);
            if (File.Exists(full)) bytes = File.ReadAllBytes(full);
        });
        return bytes;
    }

    public static string? ReadTextFile(string path, TargetDirectory directory) =>
        ReadBinaryFile(path, directory) is { } bytes ? Encoding.UTF8.GetString(bytes) : null;

    /// <summary>
    /// Replaces a file in one step, so that it is never half written. Returns whether that succeeded.
    /// </summary>
    public static bool WriteBinaryFile(string path, byte[] bytes, TargetDirectory directory) =>
        PathToChange(path, directory, "You can't write to Streaming assets in runtime!") is { } full
        && Try(Writing, path, () =>
        {
            CreateParent(full);
            var fresh = full + ".new";
            Disk.Write(fresh, bytes);
            Disk.Replace(full, fresh);
        });

    public static bool WriteTextFile(string path, string text, TargetDirectory directory) =>
        WriteBinaryFile(path, Encoding.UTF8.GetBytes(text), directory);

    /// <summary>
    /// Writes files in the background, one after another in the order of the calls. Do not use it for what must be safe
    /// when the program ends.
    /// </summary>
    /// <param name="path">Where the file lies in its directory.</param>
    /// <param name="bytes">The content, which must not change meanwhile.</param>
    /// <param name="directory">The place of the path.</param>
    /// <param name="callback">Told on the writing thread whether the file is the new one.</param>
    public static void WriteBinaryFileAsync(
        string path, byte[] bytes, TargetDirectory directory, Action<bool>? callback = null)
    {
        lock (ordering)
            lastWrite = lastWrite.ContinueWith(_ => Guard.Each(Write, write => write()), TaskScheduler.Default);

        void Write()
        {
            var isWritten = WriteBinaryFile(path, bytes, directory);
            callback?.Invoke(isWritten);
        }
    }

    public static void WriteTextFileAsync(
        string path, string text, TargetDirectory directory, Action<bool>? callback = null) =>
        WriteBinaryFileAsync(path, Encoding.UTF8.GetBytes(text), directory, callback);

    public static bool CreateDirectory(string path, TargetDirectory directory) =>
        PathToChange(path, directory) is { } full && Try("create", path, () => Directory.CreateDirectory(full));

    /// <summary>Deletes a file and returns whether it is gone.</summary>
    public static bool DeleteFile(string path, TargetDirectory directory) =>
        PathToChange(path, directory) is { } full && Try("delete", path, () =>
        {
            if (File.Exists(full)) File.Delete(full);
        });

    /// <summary>Deletes the directory with all that is in it.</summary>
    public static bool DeleteDirectory(string path, TargetDirectory directory) =>
        PathToChange(path, directory) is { } full && Try("delete", path, () =>
        {
            if (Directory.Exists(full)) Directory.Delete(full, recursive: true);
        });

    /// <summary>Moves a file; false when there is nothing to move, or when the destination is taken.</summary>
    public static bool MoveFile(string path, string destination, TargetDirectory directory)
    {
        var from = PathToChange(path, directory);
        var to = PathToChange(destination, directory);
        if (to is null || !File.Exists(from)) return false;
        if (File.Exists(to))
        {
            Log.Error("Cannot move file to the occupied path.");
            return false;
        }
        return Try("move", path, () =>
        {
            CreateParent(to);
            File.Move(from, to);
        });
    }

    /// <summary>Joins what is not empty with one slash each. An empty last part leaves a slash at the end.</summary>
    public static string CombinePath(params string[] parts) => string.Concat(parts.Select((part, index) =>
        part.Length == 0 || part.EndsWith('/') || index == parts.Length - 1 ? part : part + DirectorySeparatorString));

    /// <summary>Makes an address of a path; an address stays as it is.</summary>
    public static string FixPathFileProtocol(string path) => path.Contains("://") ? path : FileProtocol + path;

    private static string FolderOf(TargetDirectory targetDirectory) => targetDirectory switch
    {
        TargetDirectory.DataPath => Application.DataPath,
        TargetDirectory.PersistentDataPath => Application.PersistentDataPath,
        TargetDirectory.Cache => Application.TemporaryCachePath,
        TargetDirectory.StreamingAssets => Application.StreamingAssetsPath,
        _ => throw new ArgumentOutOfRangeException(nameof(targetDirectory)),
    };

    private static string? PathToChange(
        string path, TargetDirectory directory, string refusal = "You can't modify Streaming Assets in runtime!")
    {
        if (directory != TargetDirectory.StreamingAssets) return GetGlobalPathToFile(path, directory);
        Log.Error(refusal);
        return null;
    }

    private static void CreateParent(string path) => Directory.CreateDirectory(Path.GetDirectoryName(path)!);

    private static bool Try(string change, string path, Action action)
    {
        try
        {
            action();
            return true;
        }
        catch (Exception exception) when (Disk.IsFault(exception))
        {
            Log.ErrorFormat(change == Writing && exception is UnauthorizedAccessException
                ? "Unauthorized access exception while writing file {1}.\n{2}"
                : "Cannot {0} file {1}.\n{2}", change, path, exception.Message);
            return false;
        }
    }
}
