namespace Wordtug.Engine;

/// <summary>The folder of one player's saved things.</summary>
public static class Profile
{
    private static string? folder;
    private static FileStream? hold;
    private static bool isPassing;

    /// <summary>
    /// The folder for the player's files. Until a profile is opened it is a temporary one, so that tests and tools
    /// leave the player's own alone.
    /// </summary>
    public static string Folder => folder ??= CreatePassing();

    /// <summary>Whether a name is safe as the name of a folder.</summary>
    public static bool IsName(string name) =>
        name.Length is > 0 and <= 64 && name.All(letter => char.IsLetterOrDigit(letter) || letter is '-' or '_');

    /// <summary>Uses the named profile of whoever is logged in, and reads its preferences.</summary>
    public static void Open(string name)
    {
        if (!IsName(name)) throw new ArgumentException($"'{name}' is no name for a profile.");
        var home = Environment.GetFolderPath(
            Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.DoNotVerify);
        OpenFolder(Path.Combine(home, "Wordtug", name));
    }

    /// <summary>
    /// Keeps everything in this folder from now on. Fails while another game uses it; one that takes no files shows
    /// as <see cref="Preferences.Fault"/> with the first save.
    /// </summary>
    public static void OpenFolder(string path)
    {
        var opened = Path.GetFullPath(path);
        var held = Hold(opened);
        Close();
        (folder, hold) = (opened, held);
        Preferences.Open(Path.Combine(opened, "preferences"));
    }

    /// <summary>Closes the profile; a temporary folder is deleted with all that is in it.</summary>
    public static void Close()
    {
        if (isPassing) Directory.Delete(folder!, recursive: true);
        hold?.Dispose();
        (folder, hold, isPassing) = (null, null, false);
        Preferences.Forget();
    }

    // Two games in one folder would overwrite each other's saves. The system lets go even after a crash.
    private static FileStream? Hold(string path)
    {
        try
        {
            Directory.CreateDirectory(path);
            return new FileStream(Path.Combine(path, "in-use"), FileMode.OpenOrCreate, FileAccess.Read, FileShare.None);
        }
        catch (IOException fault) when (Disk.IsHeldByAnother(fault))
        {
            throw new IOException($"The game is already open for the player '{Path.GetFileName(path)}'. "
                + "Another --profile can play beside it.", fault);
        }
        catch (Exception fault) when (Disk.IsFault(fault))
        {
            EngineLog.Warning($"The profile cannot be written to: {fault.Message}");
            return null;
        }
    }

    private static string CreatePassing()
    {
        isPassing = true;
        return Directory.CreateTempSubdirectory("wordtug-").FullName;
    }
}
