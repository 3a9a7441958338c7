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
        try
        {
            Company.Require();
            if (Game.ParseOptions(words, out var fault) is not { } options)
            {
                Say(Console.Error, $"{fault}\n{StartOptions.Usage}", words);
                return Misused;
            }
            if (!options.AsksForHelp) return Play(options);
            var version = typeof(Program).Assembly.GetName().Version?.ToString(3);
            Say(Console.Out, $"Wordtug {version}\n{StartOptions.Usage}", words);
            return 0;
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            Say(Console.Error, failure.Message, words);
            return Failed;
        }
    }

    private static int Play(StartOptions options)
    {
        Profile.Open(options.Profile);
        using var log = new LogFile();
        using var host = Open(options);
        var script = options.Script is { } file ? PlayScript.Open(host, file) : null;
        if (script is not null) host.Driver = script.Advance;
        host.Run();
        script?.Conclude();
        return script is { HasSucceeded: false } ? Failed : 0;
    }

    // A script has nobody who could close a message box.
    private static void Say(TextWriter console, string text, string[] words)
    {
        console.WriteLine(text);
        if (!IsRead(console) && !words.Contains("--script") && !words.Contains("--headless"))
            MessageBox.Show("Wordtug", text);
    }

    // On Windows the game has no console, whoever starts it, only what its output is led into. Elsewhere it lacks one
    // when the desktop starts it, and that never asks for help.
    private static bool IsRead(TextWriter console)
    {
        var isHelp = console == Console.Out;
        if (!OperatingSystem.IsWindows()) return isHelp || !Console.IsInputRedirected;
        return (isHelp ? Console.OpenStandardOutput() : Console.OpenStandardError()) != Stream.Null;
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
