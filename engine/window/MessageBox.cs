using System.Runtime.InteropServices;
using static SDL.SDL3;

namespace Wordtug.Engine;

/// <summary>The system's own message box, for when there is no game to say it.</summary>
public static unsafe partial class MessageBox
{
    /// <summary>Waits until the box is closed. Without a desktop there is none.</summary>
    public static void Show(string title, string text)
    {
        // The window library may be what is missing; only Windows has a box without it.
        if (OperatingSystem.IsWindows()) _ = Show(0, text, title, 0);
        else if (NativeLibrary.TryLoad("SDL3", typeof(SDL.SDL3).Assembly, null, out _))
            SDL_ShowSimpleMessageBox(SDL.SDL_MessageBoxFlags.SDL_MESSAGEBOX_ERROR, title, text, null);
    }

    [LibraryImport("user32", EntryPoint = "MessageBoxW", StringMarshalling = StringMarshalling.Utf16)]
    private static partial int Show(nint owner, string text, string title, uint kind);
}
