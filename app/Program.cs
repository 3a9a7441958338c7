using System.Text;
using Trelvane.Networking;
using Trelvane.Networking.Client;

namespace Wordtug.App;

/// <summary>Reads the start options and runs the game in a window, or without one.</summary>
internal static class Program
{
    private const int Done = 0, Failed = 1, Misused = 2;

    private static int Main(string[] words)
    {
        NativeHeap.Share();
        SpeakUnicode();
        try
        {
            if (StartOptions.Parse(words, out _) is { AsksForHelp: true })
            {
                var version = typeof(Program).Assembly.GetName().Version?.ToString(3);
                return Leave(Done, $"Wordtug {version}\n{StartOptions.Usage}", words);
            }
            Equipment.Require();
            return Game.ParseOptions(words, out var fault) is { } options
                ? Play(options) : Leave(Misused, $"{fault}\n{StartOptions.Usage}", words);
        }
        catch (Exception failure)
            when (failure is IOException or UnauthorizedAccessException or InvalidOperationException)
        {
            return Leave(Failed, failure.Message, words);
        }
    }

    private static int Play(StartOptions options)
    {
        Profile.Open(options.Profile);
        using var log = new LogFile();
        AppDomain.CurrentDomain.UnhandledException += (_, end) => log.Conclude(end.ExceptionObject);
        try
        {
            using var host = Open(options);
            var script = options.Script is { } file ? PlayScript.Open(host, file) : null;
            if (script is not null) host.Driver = script.Advance;
            host.Run();
            script?.Conclude();
            return script is { HasSucceeded: false } ? Failed : Done;
        }
        catch (Exception failure)
        {
            log.Conclude(failure);   // the player who reports it has nothing else to send
            throw;
        }
    }

    private static int Leave(int code, string text, string[] words)
    {
        (code == Done ? Console.Out : Console.Error).WriteLine(text);
        // A script has nobody who could close a message box.
        if (!IsRead(code) && !words.Contains("--script") && !words.Contains("--headless"))
            MessageBox.Show("Wordtug", text);
        return code;
    }

    // On Windows the game has no console, whoever starts it, only what its output is led into. Elsewhere it lacks a
    // terminal when the desktop starts it, and that gives no options: a wrong one is answered where it was typed, or in
    // the output of a script, which must not wait for a click.
    private static bool IsRead(int code) => OperatingSystem.IsWindows()
        ? (code == Done ? Console.OpenStandardOutput() : Console.OpenStandardError()) != Stream.Null
        : code != Failed || !Console.IsInputRedirected || !Console.IsErrorRedirected;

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
