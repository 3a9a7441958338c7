using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>
/// Plays the game line by line: does what a player can do and checks what a player sees. A file stops at the first line
/// that does not come true; another program, writing lines to the input, gets an answer to each.
/// </summary>
public sealed class PlayScript(Host host, TextReader lines, TextWriter output, bool isConversation)
{
    private static readonly JsonSerializerOptions readable =
        new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly PlayCommands commands = new(host);
    private Task<string?>? reading;
    private string line = "";
    private int lineNumber;
    private IEnumerator<string?>? steps;

    /// <summary>Whether every line so far has succeeded.</summary>
    public bool HasSucceeded { get; private set; } = true;

    /// <summary>Takes the lines of a file, or with "-" those that another program writes.</summary>
    public static PlayScript Open(Host host, string file) => file == "-"
        ? new PlayScript(host, Console.In, Console.Out, isConversation: true)
        : new PlayScript(host, new StreamReader(file, Encoding.UTF8), Console.Out, isConversation: false);

    /// <summary>Runs lines until one needs a frame; false when the script is over.</summary>
    public bool Advance()
    {
        while (HasSucceeded || isConversation)
        {
            if (steps is null && !Begin()) return reading is not null;
            if (Step(out var why)) return true;
            Answer(why);
        }
        return false;
    }

    /// <summary>Fails whatever the script still had to do when the game has ended.</summary>
    public void Conclude()
    {
        const int FramesOfAClick = 5;
        while (steps is not null || (HasSucceeded && !isConversation && Begin()))
        {
            var why = "The game has ended.";
            for (var i = 0; i < FramesOfAClick; i++)
            {
                if (Step(out var reason)) continue;
                why = reason;
                break;
            }
            Answer(why);
        }
    }

    /// <summary>
    /// Whether the line needs a frame now; otherwise it is done, and the reason tells what was wrong.
    /// </summary>
    private bool Step(out string? why)
    {
        why = null;
        try
        {
            if (!steps!.MoveNext()) return false;
            why = steps.Current;
            return why is null;
        }
        catch (Exception exception)
        {
            EngineLog.Exception(exception);
            why = $"{exception.GetType().Name}: {exception.Message}";
            return false;
        }
    }

    // Reading happens beside the game: in a window it goes on while the other program thinks.
    private bool Begin()
    {
        reading ??= isConversation ? Task.Run(lines.ReadLine) : Task.FromResult(lines.ReadLine());
        if (!host.IsRealTime) reading.Wait();
        if (!reading.IsCompleted) return false;
        var next = reading.Result;
        reading = null;
        if (next is null) return false;
        line = next;
        lineNumber++;
        steps = Play(next);
        return true;
    }

    // A line that cannot even be begun fails like any other.
    private IEnumerator<string?> Play(string text)
    {
        foreach (var step in commands.Run(text))
            yield return step;
    }

    private void Answer(string? why)
    {
        steps = null;
        HasSucceeded &= why is null;
        if (isConversation) output.WriteLine(Reply(why ?? "", commands.Printed));
        else if (why is null && commands.Printed is { } printed) output.WriteLine(printed);
        else if (why is not null)
        {
            output.WriteLine($"Line {lineNumber} failed: {line.Trim()}");
            output.WriteLine(why);
            output.WriteLine($"On screen: {StateText.Write()}");
        }
        output.Flush();
    }

    private static string Reply(string why, string? printed)
    {
        var reply = JsonSerializer.Serialize(new { ok = why.Length == 0, why }, readable);
        return printed is null ? reply : $"{reply[..^1]},{printed[1..]}";
    }
}
