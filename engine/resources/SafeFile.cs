namespace Wordtug.Engine;

/// <summary>A file that is always whole: replaced in one step, with the previous one kept beside it.</summary>
public sealed class SafeFile(string path)
{
    private readonly string fresh = path + ".new", backup = path + ".old";

    /// <summary>The newest content that passes the test; none when there is none.</summary>
    public byte[]? Read(Predicate<byte[]> isSound)
    {
        foreach (var candidate in (string[])[path, backup])
            try
            {
                if (!File.Exists(candidate)) continue;
                var bytes = File.ReadAllBytes(candidate);
                if (isSound(bytes)) return bytes;
                EngineLog.Error($"'{candidate}' is damaged and was set aside.");
                File.Move(candidate, candidate + ".damaged", overwrite: true);   // else it would become the backup
            }
            catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
            {
                EngineLog.Exception(exception);
            }
        return null;
    }

    /// <summary>The content before the last change; empty when there is none.</summary>
    public byte[] ReadBackup()
    {
        try
        {
            return File.Exists(backup) ? File.ReadAllBytes(backup) : [];
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(exception);
            return [];
        }
    }

    /// <summary>Answers whether the content is safely on the disk; the log says why it is not.</summary>
    public bool Write(byte[] content)
    {
        try
        {
            using (var stream = new FileStream(fresh, FileMode.Create, FileAccess.Write, FileShare.None))
            {
                stream.Write(content);
                stream.Flush(flushToDisk: true);
            }
            KeepPrevious();
            File.Move(fresh, path, overwrite: true);
            return true;
        }
        catch (Exception exception) when (exception is IOException or UnauthorizedAccessException)
        {
            EngineLog.Exception(exception);
            return false;
        }
    }

    // A moment without the file itself is harmless: the backup is then the newest, and reading falls back to it.
    private void KeepPrevious()
    {
        if (File.Exists(path)) File.Move(path, backup, overwrite: true);
    }
}
