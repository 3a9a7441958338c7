using System.Runtime.InteropServices;
using System.Text;
using Trelvane.Networking;
using Trelvane.Networking.Client;

namespace Wordtug.App;

/// <summary>Reads the start options and runs the game in a window, or without one.</summary>
internal static class Program
{
    private const int Failed = 1, Misused = 2;

    private static int Main(string[] words)
    {
        NativeHeap.Share();
        SpeakUnicode();
        if (Game.ParseOptions(words, out var fault) is not { } options)
        {
            Console.Error.WriteLine(fault);
            Console.Error.WriteLine(StartOptions.Usage);
            return Misused;
        }
        if (options.AsksForHelp)
        {
            Console.WriteLine($"Wordtug {typeof(Program).Assembly.GetName().Version?.ToString(3)}");
            Console.WriteLine(StartOptions.Usage);
            return 0;
        }
        try
        {
            RequireFontconfig();
            Profile.Open(options.Profile);
            using var log = new LogFile();
            using var host = Open(options);
            var script = options.Script is { } file ? PlayScript.Open(host, file) : null;
            if (script is not null) host.Driver = script.Advance;
            host.Run();
            script?.Conclude();
            return script is { HasSucceeded: false } ? Failed : 0;
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Console.Error.WriteLine(failure.Message);
            // Who starts the game by a click reads no console.
            if (options.Script is null) WindowHost.Tell("Wordtug", failure.Message);
            return Failed;
        }
    }

    // Without it the drawing library does not load, and says so in twenty lines that name everything else first.
    private static void RequireFontconfig()
    {
        if (OperatingSystem.IsLinux() && !NativeLibrary.TryLoad("libfontconfig.so.1", out _))
            throw new InvalidOperationException(
                "Wordtug needs fontconfig, which is missing here. In Debian its package is libfontconfig1.");
    }

    // A game that was started by a click on Windows has no console whose encoding could be set.
    private static void SpeakUnicode()
    {
        if (OperatingSystem.IsWindows() && Console.IsOutputRedirected)
            Console.SetOut(new StreamWriter(Console.OpenStandardOutput()) { AutoFlush = true });
        else
            Console.OutputEncoding = Encoding.UTF8;
    }

    private static Host Open(StartOptions options)
    {
        if (options.IsHeadless) return new HeadlessHost(() => Game.Start(options), options.Size);
        Game.ReadAhead();
        return new WindowHost("Wordtug", options.Size, () =>
        {
            // Only a window reaches out; a headless game keeps the relay that lives in its own process.
            Networking.relay = new SocketRelay(options.Relay);
            Game.Start(options);
        });
    }
}
