using System.Runtime.InteropServices;

namespace Wordtug.Engine;

/// <summary>Writes that outlast a power cut, and what the system's errors about files mean.</summary>
public static partial class Disk
{
    // An IOException carries the system's own number: errno, or on Windows an HRESULT.
    private const int Interrupted = 4, Invalid = 22, NoSpace = 28, ReadOnly = 30;
    private const int WindowsWriteProtected = unchecked((int)0x80070013), WindowsShared = unchecked((int)0x80070020);
    private const int WindowsHandleFull = unchecked((int)0x80070027), WindowsFull = unchecked((int)0x80070070);

    private static readonly (int WouldBlock, int Unsupported, int OverQuota) errno =
        OperatingSystem.IsLinux() ? (11, 95, 122) : (35, 45, 69);

    /// <summary>Whether the file system has refused something, as it may at any time.</summary>
    public static bool IsFault(Exception exception) => exception is IOException or UnauthorizedAccessException;

    /// <summary>Writes a file, and returns only when the disk has it.</summary>
    public static void Write(string path, byte[] content)
    {
        using var file = File.OpenHandle(path, FileMode.Create, FileAccess.Write, FileShare.None);
        RandomAccess.Write(file, content, 0);
        // The runtime's flush keeps a failed fsync to itself; only outside Linux does it do more than that call.
        if (!OperatingSystem.IsWindows()) Sync((int)file.DangerousGetHandle(), path);
        if (!OperatingSystem.IsLinux()) RandomAccess.FlushToDisk(file);
    }

    /// <summary>Puts a file in the place of another in one step, and returns only when the disk knows of it.</summary>
    public static void Replace(string path, string replacement)
    {
        File.Move(replacement, path, overwrite: true);
        if (OperatingSystem.IsWindows()) return;   // it has no call that flushes a folder
        var folder = Path.GetDirectoryName(Path.GetFullPath(path))!;
        var descriptor = Open(folder, flags: 0);
        if (descriptor < 0) throw ErrorOf(Marshal.GetLastPInvokeError(), folder);
        using var closing = new Microsoft.Win32.SafeHandles.SafeFileHandle(descriptor, ownsHandle: true);
        Sync(descriptor, folder);
    }

    internal static bool IsHeldByAnother(Exception fault) =>
        fault.HResult == WindowsShared || fault.HResult == errno.WouldBlock;

    internal static SaveFault ReasonOf(Exception failedWrite) => failedWrite switch
    {
        UnauthorizedAccessException or { HResult: ReadOnly or WindowsWriteProtected } => SaveFault.WriteProtected,
        { HResult: NoSpace or WindowsFull or WindowsHandleFull } => SaveFault.DiskFull,
        _ => failedWrite.HResult == errno.OverQuota ? SaveFault.DiskFull : SaveFault.DiskError,
    };

    private static void Sync(int descriptor, string path)
    {
        while (FSync(descriptor) < 0)
        {
            var error = Marshal.GetLastPInvokeError();
            if (error == Invalid || error == errno.Unsupported) return;   // this file system has nothing to flush
            if (error != Interrupted) throw ErrorOf(error, path);
        }
    }

    private static IOException ErrorOf(int error, string path) =>
        new($"{Marshal.GetPInvokeErrorMessage(error)} : '{path}'", error);

    [LibraryImport("libc", EntryPoint = "open", SetLastError = true, StringMarshalling = StringMarshalling.Utf8)]
    private static partial int Open(string path, int flags);

    [LibraryImport("libc", EntryPoint = "fsync", SetLastError = true)]
    private static partial int FSync(int descriptor);
}
