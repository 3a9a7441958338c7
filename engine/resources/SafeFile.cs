namespace Wordtug.Engine;

/// <summary>
/// A file that is always whole: replaced in one step, with the previous one kept beside it. What could not be read is
/// never written over.
/// </summary>
public sealed class SafeFile(string path)
{
    private readonly string fresh = path + ".new", backup = path + ".old";
    private readonly List<string> damaged = [];

    /// <summary>What reading found, or why the last write failed.</summary>
    public SaveFault Fault { get; private set; }

    /// <summary>Whether writing is refused, because it would replace a file that could not be read.</summary>
    public bool IsSealed => Fault is SaveFault.Unreadable or SaveFault.Damaged;

    /// <summary>The newest content that passes the test; none when there is none. It changes no file.</summary>
    public byte[]? Read(Predicate<byte[]> isSound)
    {
        Fault = SaveFault.None;
        damaged.Clear();
        foreach (var candidate in (string[])[path, backup])
        {
            if (!TryRead(candidate, out var bytes)) Fault = SaveFault.Unreadable;
            if (bytes is null) continue;
            if (isSound(bytes)) return bytes;
            EngineLog.Error($"'{candidate}' is damaged.");
            damaged.Add(candidate);
        }
        if (Fault == SaveFault.None && damaged.Count > 0) Fault = SaveFault.Damaged;
        return null;
    }

    /// <summary>The content before the last change; empty when there is none.</summary>
    public byte[] ReadBackup() => TryRead(backup, out var bytes) ? bytes ?? [] : [];

    /// <summary>Lets the next write set the damaged files aside.</summary>
    public void GiveUpDamaged()
    {
        if (Fault == SaveFault.Damaged) Fault = SaveFault.None;
    }

    /// <summary>
    /// Writes the content and returns whether it is safely on the disk; <see cref="Fault"/> says why it is not.
    /// </summary>
    public bool Write(byte[] content)
    {
        if (IsSealed) return false;
        try
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.GetFullPath(path))!);
            Disk.Write(fresh, content);
            SetDamagedAside();
            KeepPrevious();
            Disk.Replace(path, fresh);
            Fault = SaveFault.None;
            return true;
        }
        catch (Exception exception) when (Disk.IsFault(exception))
        {
            var reason = Disk.ReasonOf(exception);
            if (reason != Fault) EngineLog.Error($"'{path}' cannot be saved: {exception.Message}");
            Fault = reason;
            return false;
        }
    }

    // File.Exists cannot tell a missing file from one that the disk fails to show.
    private static bool TryRead(string file, out byte[]? bytes)
    {
        bytes = null;
        try
        {
            bytes = File.ReadAllBytes(file);
            return true;
        }
        catch (Exception exception) when (exception is FileNotFoundException or DirectoryNotFoundException)
        {
            return true;
        }
        catch (Exception exception) when (Disk.IsFault(exception))
        {
            EngineLog.Error($"'{file}' cannot be read: {exception.Message}");
            return false;
        }
    }

    // Else a damaged file would become the backup. Each keeps a name of its own: somebody may yet mend it.
    private void SetDamagedAside()
    {
        while (damaged is [var file, ..])
        {
            var aside = file + ".damaged";
            for (var number = 2; File.Exists(aside); number++) aside = $"{file}.damaged{number}";
            if (File.Exists(file)) File.Move(file, aside);
            damaged.RemoveAt(0);
        }
    }

    // A moment without the file itself is harmless: the backup is then the newest, and reading falls back to it.
    private void KeepPrevious()
    {
        if (File.Exists(path)) File.Move(path, backup, overwrite: true);
    }
}
