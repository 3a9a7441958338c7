using System.Runtime.InteropServices;

namespace Wordtug.App;

/// <summary>The libraries and the content without which the program cannot play.</summary>
internal static class Equipment
{
    private static readonly string[] libraries = ["SDL3", "libSkiaSharp", "libHarfBuzzSharp"];

    /// <summary>Fails in words for the player when something is missing or does not load.</summary>
    public static void Require()
    {
        // Without it the drawing library does not load, and the reason would name only a file.
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            throw new InvalidOperationException(
                "Wordtug needs fontconfig, which is missing here. In Debian its package is libfontconfig1.");
        foreach (var library in libraries)
            if (!NativeLibrary.TryLoad(library, typeof(Equipment).Assembly, null, out _))
                Load(Find(library) ?? throw Missing(library));
        if (!Resources.AreThere) throw Missing("content");
    }

    // The runtime has further folders for libraries while the program is not published.
    private static string? Find(string library) =>
        $"{AppContext.BaseDirectory}{Path.PathSeparator}{AppContext.GetData("NATIVE_DLL_SEARCH_DIRECTORIES")}"
            .Split(Path.PathSeparator).Where(Directory.Exists)
            .SelectMany(folder => Directory.EnumerateFiles(folder, $"*{library}.*")).FirstOrDefault();

    // A library that is there may need a newer system or another library, or be damaged: only the system knows.
    private static void Load(string file)
    {
        try
        {
            NativeLibrary.Load(file);
        }
        catch (Exception refusal) when (refusal is DllNotFoundException or BadImageFormatException)
        {
            // Advice for programmers takes the first of several lines.
            var reason = refusal.Message[(refusal.Message.IndexOf('\n') + 1)..].Trim();
            var cure = reason.Contains("GLIBC_")
                ? "\nWordtug needs a Linux from 2022 on, such as Debian 12 or Ubuntu 22.04." : "";
            throw new InvalidOperationException(
                $"This system cannot load {Path.GetFileName(file)}, a part of Wordtug:\n{reason}{cure}", refusal);
        }
    }

    // Who starts the program inside the packed archive, or moves it alone, has it without the rest.
    private static InvalidOperationException Missing(string name) => new(
        $"Wordtug's other files are missing here, such as {name}.\n"
            + "Unpack the whole archive, and start Wordtug in the new folder.");
}
