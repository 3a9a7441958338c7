namespace Wordtug.Services.Promotion;

/// <summary>Reads the content file of a creative, which on a desktop is a still picture.</summary>
internal static class DownloadedPicture
{
    /// <summary>None when the file is gone or is no picture; the log says which.</summary>
    public static Picture? Read(string path)
    {
        try
        {
            if (Picture.Decode(Path.GetFileName(path), File.ReadAllBytes(path)) is { } picture) return picture;
            EngineLog.Warning($"The creative '{path}' is no picture.");
        }
        catch (Exception failure) when (failure is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"The creative '{path}' cannot be read: {failure.Message}");
        }
        return null;
    }
}
