using System.Globalization;

namespace Wordtug.Engine;

/// <summary>What was asked for at the start of the program.</summary>
public sealed record StartOptions
{
    public const string Usage = """
        Options:
          --profile NAME          another player's saves; the name has letters, digits, - or _
          --size WIDTHxHEIGHT     the window's size, such as 540x960
          --language NAME         the language of the texts
          --relay ws://HOST:PORT  where duels meet
          --seed NUMBER           the same chances each time
          --adverts OUTCOME       how adverts end: manual, finish, cancel, fail or nofill
          --script FILE           plays by a script; - reads its lines from the input
          --headless              with a script: no window and no waiting
          --help                  this text
        """;

    /// <summary>Chooses the folder of the saved values, so that two players can share a computer.</summary>
    public string Profile { get; init; } = "default";

    /// <summary>The window's size; none takes what suits the desktop.</summary>
    public (int Width, int Height)? Size { get; init; }

    /// <summary>The language to play in, whatever was chosen before.</summary>
    public string? Language { get; init; }

    /// <summary>The seed that makes every run draw the same random numbers.</summary>
    public int? Seed { get; init; }

    /// <summary>The file with a play script; "-" reads it from the standard input.</summary>
    public string? Script { get; init; }

    /// <summary>The address of the relay for duels, in place of the configured one.</summary>
    public string? Relay { get; init; }

    public bool IsHeadless { get; init; }

    public bool AsksForHelp { get; init; }

    /// <summary>How every advert ends, for scripts; none leaves that to the settings.</summary>
    public string? Adverts { get; init; }

    /// <summary>Reads a command line. A fault is told in a sentence for whoever typed it.</summary>
    public static StartOptions? Parse(IReadOnlyList<string> words, out string fault)
    {
        var options = new StartOptions();
        fault = "";
        for (var i = 0; i < words.Count; i++)
        {
            var name = words[i];
            if (name is "--help" or "-h") return new StartOptions { AsksForHelp = true };
            if (name == "--headless")
            {
                options = options with { IsHeadless = true };
                continue;
            }
            var value = i + 1 < words.Count ? words[++i] : null;
            if (options.With(name, value) is { } changed) options = changed;
            else fault = value is null ? $"'{name}' is unknown or lacks its value."
                : $"'{name} {value}' is not understood.";
            if (fault.Length > 0) return null;
        }
        if (!options.IsHeadless || options.Script is not null) return options;
        fault = "--headless needs a --script to play.";
        return null;
    }

    /// <summary>Reads a size such as "540x960".</summary>
    public static (int Width, int Height)? ParseSize(string text) =>
        text.Split('x') is [var width, var height] && Pixels(width) is { } w && Pixels(height) is { } h ? (w, h) : null;

    private StartOptions? With(string name, string? value) => (name, value) switch
    {
        (_, null or "") => null,
        ("--profile", _) when Wordtug.Engine.Profile.IsName(value) => this with { Profile = value },
        ("--size", _) when ParseSize(value) is { } size => this with { Size = size },
        ("--language", _) => this with { Language = value },
        ("--seed", _) when int.TryParse(value, CultureInfo.InvariantCulture, out var seed) => this with { Seed = seed },
        ("--script", _) => this with { Script = value },
        ("--adverts", "manual" or "finish" or "cancel" or "fail" or "nofill") => this with { Adverts = value },
        ("--relay", _) when Uri.TryCreate(value, UriKind.Absolute, out var uri) && uri.Scheme is "ws" or "wss" =>
            this with { Relay = value },
        _ => null,
    };

    private static int? Pixels(string text) =>
        int.TryParse(text, NumberStyles.None, CultureInfo.InvariantCulture, out var number)
            && number is > 0 and <= 16384
            ? number : null;
}
