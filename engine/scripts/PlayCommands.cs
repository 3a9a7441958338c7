using System.Globalization;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The lines that a play script can have. Each becomes a row of steps: null for a frame that it takes, and a text that
/// says why it did not come true.
/// </summary>
public sealed partial class PlayCommands
{
    private readonly Host host;
    private readonly Hands hands;
    private readonly DragLines drags;

    public PlayCommands(Host host)
    {
        this.host = host;
        hands = new Hands(host);
        drags = new DragLines(host, hands);
    }

    /// <summary>The output of the last line, if it printed something.</summary>
    public string? Printed { get; private set; }

    public IEnumerable<string?> Run(string line)
    {
        Printed = null;
        var text = Statement().Match(line).Value.Trim();
        var (command, rest) = text.IndexOf(' ') is var end and >= 0 ? (text[..end], text[end..].Trim()) : (text, "");
        return command switch
        {
            "" => [],
            "click" => Click(rest),
            "drag" => drags.Drag(Unquoted(rest)),
            "press" => KeyOf(rest) is { } key ? hands.Press(key) : [$"There is no key '{rest}'."],
            "hold" => Hold(rest),
            "release" => hands.Release(),
            "type" => hands.Type(Unquoted(rest)),
            "wait" => Wait(rest),
            "until" => Until(rest),
            "expect" => [Expect(rest)],
            "not" => Sight.Shows(Unquoted(rest)) ? [$"{rest} is visible."] : [],
            "print" => Print(rest),
            "shot" => Shot(Unquoted(rest)),
            "record" => Record(Unquoted(rest)),
            "minimise" => Minimise(),
            "restore" => Restore(),
            "restart" => Anew(host.Restart),
            "crash" => Anew(host.Crash),
            "resize" => Resize(rest),
            "network" => SwitchNetwork(rest),
            _ => [$"There is no command '{command}'."],
        };
    }

    private static string Unquoted(string text) => text is ['"', .. var inner, '"'] ? inner : text;

    private static (string Words, string? Within) Target(string text) =>
        Inside().Match(text) is { Success: true } match
            ? (Unquoted(match.Groups[1].Value), Unquoted(match.Groups[2].Value))
            : (Unquoted(text), null);

    private IEnumerable<string?> Click(string text)
    {
        var (words, within) = Target(text);
        return hands.Click(words, within);
    }

    private IEnumerable<string?> Hold(string text)
    {
        if (KeyOf(text) is { } key) return hands.Hold(key);
        var (words, within) = Target(text);
        return hands.Hold(words, within);
    }

    private IEnumerable<string?> Wait(string text)
    {
        if (!TryNumber(text, out var seconds)) yield return $"'{text}' is no number of seconds.";
        for (var end = host.Now + seconds; host.Now < end;) yield return null;
    }

    private IEnumerable<string?> Until(string text)
    {
        var match = WithSeconds().Match(text);
        var words = Unquoted(match.Groups[1].Value);
        if (!TryNumber(match.Groups[2].Value, out var seconds)) seconds = Patience.Seconds;
        return host.Until(() => Sight.Shows(words), seconds, $"'{words}' did not appear.");
    }

    private static string? Expect(string text)
    {
        var (name, expected) = text.LastIndexOf(' ') is var end and >= 0
            ? (text[..end].Trim(), text[end..]) : (text, "");
        if (!TryNumber(expected, out var number)) return $"'{expected.Trim()}' is no number.";
        var figure = Stage.Current.Report?.Figure(name);
        if (figure is null) return $"There is no figure '{name}' now.";
        return figure == number ? null : string.Create(CultureInfo.InvariantCulture, $"{name} is {figure}.");
    }

    private IEnumerable<string?> Print(string what)
    {
        if (what == "state") Printed = StateText.Write();
        else yield return $"'{what}' cannot be printed.";
    }

    private IEnumerable<string?> Shot(string path)
    {
        SKImage? picture = null;
        host.Photograph(image => picture = image);
        foreach (var step in host.Until(() => picture is not null, 2, "Nothing was drawn.")) yield return step;
        using (picture)
        using (var data = picture!.Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(path, data.ToArray());
    }

    private static IEnumerable<string?> Record(string path)
    {
        Stage.Current.Mixer.Record(path);
        return [];
    }

    private IEnumerable<string?> Minimise()
    {
        host.Minimise();
        return host.Until(() => AppEvents.IsPaused, 2, "The window was not minimised.");
    }

    private IEnumerable<string?> Restore()
    {
        host.Restore();
        return host.Until(() => !AppEvents.IsPaused, 2, "The window did not come back.");
    }

    private static IEnumerable<string?> SwitchNetwork(string text)
    {
        if (text is "on" or "off") Network.IsSwitchedOff = text == "off";
        else yield return $"The network can be on or off, not '{text}'.";
    }

    private static IEnumerable<string?> Anew(Action start)
    {
        var wasOff = Network.IsSwitchedOff;
        start();
        Network.IsSwitchedOff = wasOff;
        yield return null;   // the first picture
        yield return null;   // what started behind it
    }

    private IEnumerable<string?> Resize(string text)
    {
        if (StartOptions.ParseSize(text.Replace(' ', 'x')) is { } size) host.Resize(size.Width, size.Height);
        else yield return $"'{text}' is no size.";
        for (var end = host.Now + 0.2; host.Now < end;) yield return null;   // the desktop answers when it likes
    }

    private static bool TryNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private static Key? KeyOf(string name) => name switch
    {
        [var letter] when char.IsAsciiLetterOrDigit(letter) => (Key)char.ToUpperInvariant(letter),
        _ when name.All(char.IsAsciiLetter) && Enum.TryParse<Key>(name, ignoreCase: true, out var key) => key,
        _ => null,
    };

    // Up to a "#" that stands outside of quotation marks and after a gap.
    [GeneratedRegex(@"^(?!#)(?:""[^""]*""|\s(?!#)|\S)*")]
    private static partial Regex Statement();

    [GeneratedRegex(@"^(.+?) in (\S+|"".+"")$")]
    private static partial Regex Inside();

    [GeneratedRegex(@"^(.*?)(?: +([\d.]+))?$")]
    private static partial Regex WithSeconds();
}
