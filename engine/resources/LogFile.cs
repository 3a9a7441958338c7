using System.Text;
using System.Threading;

namespace Wordtug.Engine;

/// <summary>
/// Keeps the log of this run, and what was logged before, beside what the player has saved. On a disk that takes no
/// more it gives up, and the game goes on.
/// </summary>
public sealed class LogFile : IDisposable
{
    private const int MostBytes = 4 << 20;

    private readonly Lock writing = new();
    private Stream? file;

    public LogFile() : this(Create()) { }

    internal LogFile(Stream? file)
    {
        this.file = file;
        EngineLog.Written += Write;
    }

    public static string Path => System.IO.Path.Combine(Profile.Folder, "log.txt");

    /// <summary>
    /// Closes the log with what ends the program. The terminal is told by the program's last lines, or by the runtime.
    /// </summary>
    public void Conclude(object failure)
    {
        Write(new LogLine(LogKind.Exception, "", $"{failure}", null));
        Dispose();
    }

    public void Dispose()
    {
        EngineLog.Written -= Write;
        lock (writing)
        {
            file?.Dispose();
            file = null;
        }
    }

    private void BeginAnew()
    {
        file?.Dispose();
        file = null;   // creating it can log a warning
        file = Create();
    }

    private static FileStream? Create()
    {
        try
        {
            if (File.Exists(Path)) File.Move(Path, Path + ".before", overwrite: true);
            // Without a buffer a crash loses no line, and closing has nothing left that could fail.
            return new FileStream(Path, FileMode.Create, FileAccess.Write, FileShare.Read, bufferSize: 0);
        }
        catch (Exception fault) when (Disk.IsFault(fault))
        {
            EngineLog.Warning($"There will be no log file: {fault.Message}");
            return null;
        }
    }

    private void Write(LogLine line)
    {
        var text = line.Kind == LogKind.Exception ? line.Stack : line.Text;
        var bytes = Encoding.UTF8.GetBytes(
            $"{DeviceClock.LocalNow:HH:mm:ss.fff} {line.Kind,-9} {text}{Environment.NewLine}");
        try
        {
            lock (writing)
            {
                if (file is FileStream { Position: var length } && length + bytes.Length > MostBytes) BeginAnew();
                file?.Write(bytes);
            }
        }
        catch (Exception fault) when (Disk.IsFault(fault))
        {
            Dispose();
            EngineLog.Warning($"The log file ends here: {fault.Message}");
        }
    }
}
