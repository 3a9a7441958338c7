using System.Text;
using System.Text.Encodings.Web;
using System.Text.Json;
using System.Threading.Tasks;

namespace Wordtug.Engine;

/// <summary>
/// Plays the game line by line: does what a player can do and checks what a player sees. A file stops at the first line
/// that does not come true; another program, writing lines to the input, gets an answer to each.
/// </summary>
public sealed class PlayScript
{
    private static readonly JsonSerializerOptions readable = new() { Encoder = JavaScriptEncoder.UnsafeRelaxedJsonEscaping };

    private readonly Host host;
    private readonly TextReader lines;
    private readonly TextWriter output;
    private readonly PlayCommands commands;
    private readonly bool isConversation;

    private Task<string?>? reading;
    private string line = "";
    private int lineNumber;
    private IEnumerator<string?>? steps;

    public PlayScript(Host host, string file)
    {
        this.host = host;
        isConversation = file == "-";
        lines = isConversation ? Console.In : new StreamReader(file, Encoding.UTF8);
        output = Console.Out;
        commands = new PlayCommands(host);
    }

    /// <summary>Every line so far came true.</summary>
    public bool HasSucceeded { get; private set; } = true;

    /// <summary>Goes as far as it can before the next frame; false when the script is over.</summary>
    public bool Advance()
    {
        while (true)
        {
            if (steps is null && !Begin()) return reading is not null;
            try
            {
                if (!steps!.MoveNext()) Answer(null);
                else if (steps.Current is null) return true;
                else Answer(steps.Current);
            }
            catch (Exception exception)
            {
                EngineLog.Exception(exception);
                Answer($"{exception.GetType().Name}: {exception.Message}");
            }
            if (!HasSucceeded && !isConversation) return false;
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
        steps = commands.Run(line).GetEnumerator();
        return true;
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
