using System.Threading;

namespace Wordtug.Engine;

/// <summary>Keeps the log of this run, and that of the run before, beside what the player has saved.</summary>
public sealed class LogFile : IDisposable
{
    private readonly Lock writing = new();
    private StreamWriter? file;

    public LogFile()
    {
        try
        {
            if (File.Exists(Path)) File.Move(Path, Path + ".before", overwrite: true);
            file = new StreamWriter(Path) { AutoFlush = true };
            EngineLog.Written += Write;
        }
        catch (Exception fault) when (fault is IOException or UnauthorizedAccessException)
        {
            EngineLog.Warning($"There will be no log file: {fault.Message}");
        }
    }

    public static string Path => System.IO.Path.Combine(Profile.Folder, "log.txt");

    public void Dispose()
    {
        EngineLog.Written -= Write;
        lock (writing)
        {
            file?.Dispose();
            file = null;
        }
    }

    private void Write(LogLine line)
    {
        var text = line.Kind == LogKind.Exception ? line.Stack : line.Text;
        lock (writing) file?.WriteLine($"{DeviceClock.LocalNow:HH:mm:ss.fff} {line.Kind,-9} {text}");
    }
}
