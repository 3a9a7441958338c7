using System.Globalization;
using System.Numerics;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Wordtug.Engine;

/// <summary>
/// The lines that a play script can have. Each becomes a row of steps: null for a frame that it takes, and a text that
/// says why it did not come true.
/// </summary>
public sealed partial class PlayCommands(Host host)
{
    private const double PatienceSeconds = 10;

    // Places on screen are told in the units of the layout, from the upper left, whatever the window's size.
    private static readonly Vector2 layout = new(1080, 1920);

    private readonly Hands hands = new(host);

    /// <summary>What the last line asked to be told.</summary>
    public string? Printed { get; private set; }

    /// <summary>A place on the screen, in the units of the layout from the upper left.</summary>
    public static Vector2 ToLayout(Vector2 pixels) =>
        new Vector2(pixels.X / Screen.Width, 1 - pixels.Y / Screen.Height) * layout;

    public IEnumerable<string?> Run(string line)
    {
        Printed = null;
        var text = Comment().Replace(line, "").Trim();
        var (command, rest) = text.IndexOf(' ') is var end and >= 0 ? (text[..end], text[end..].Trim()) : (text, "");
        return command switch
        {
            "" => [],
            "click" => Click(rest),
            "drag" => Drag(rest),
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
            "minimise" => Minimise(),
            "restore" => Restore(),
            "restart" => Anew(host.Restart),
            "crash" => Anew(host.Crash),
            "resize" => Resize(rest),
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

    private IEnumerable<string?> Drag(string text)
    {
        if (OnScreen().Match(text) is { Success: true } places)
            return hands.Drag(ScreenPlace(places, 1), ScreenPlace(places, 3));
        return DragOnBoard(text);
    }

    private IEnumerable<string?> DragOnBoard(string text)
    {
        for (var end = host.Now + PatienceSeconds; Stage.Current.Report?.Board is null;)
        {
            if (host.Now > end) yield return "There is no board to drag on.";
            yield return null;
        }
        foreach (var step in DragOn(Stage.Current.Report.Board, text)) yield return step;
    }

    private IEnumerable<string?> DragOn(BoardReport board, string text)
    {
        if (AcrossCells().Match(text) is { Success: true } cells)
            return hands.Drag(CellPlace(board, Number(cells, 1), Number(cells, 2)),
                CellPlace(board, Number(cells, 3), Number(cells, 4)));
        var word = board.Words.FirstOrDefault(word =>
            !word.IsFound && word.Text.Equals(Unquoted(text), StringComparison.OrdinalIgnoreCase));
        return word is null
            ? [$"There is no word '{text}' left on the board."]
            : hands.Drag(CellPlace(board, word.First.Column, word.First.Row),
                CellPlace(board, word.Last.Column, word.Last.Row));
    }

    private IEnumerable<string?> Hold(string text)
    {
        if (KeyOf(text) is { } key) return hands.Hold(key);
        var (words, within) = Target(text);
        return Sight.FindButton(words, within) is { } button
            ? hands.Hold(Sight.CentreOf(button))
            : [$"There is neither a key nor a button '{text}'."];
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
        if (!TryNumber(match.Groups[2].Value, out var seconds)) seconds = PatienceSeconds;
        for (var end = host.Now + seconds; !Sight.Shows(words);)
        {
            if (host.Now > end) yield return $"'{words}' did not appear.";
            yield return null;
        }
    }

    private static string? Expect(string text)
    {
        var (name, expected) = text.LastIndexOf(' ') is var end and >= 0 ? (text[..end].Trim(), text[end..]) : (text, "");
        if (!TryNumber(expected, out var number)) return $"'{expected.Trim()}' is no number.";
        var figure = Stage.Current.Report?.Figure(name);
        if (figure is null) return $"There is no figure '{name}'.";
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
        for (var end = host.Now + 2; picture is null;)
        {
            if (host.Now > end) yield return "Nothing was drawn.";
            yield return null;
        }
        using (picture)
        using (var data = picture.Encode(SKEncodedImageFormat.Png, 100))
            File.WriteAllBytes(path, data.ToArray());
    }

    private IEnumerable<string?> Minimise()
    {
        host.Minimise();
        return Within(2, () => AppEvents.IsPaused, "The window was not minimised.");
    }

    private IEnumerable<string?> Restore()
    {
        host.Restore();
        return Within(2, () => !AppEvents.IsPaused, "The window did not come back.");
    }

    private static IEnumerable<string?> Anew(Action start)
    {
        start();
        yield return null;   // the first picture
        yield return null;   // what started behind it
    }

    private IEnumerable<string?> Resize(string text)
    {
        if (StartOptions.ParseSize(text.Replace(' ', 'x')) is { } size) host.Resize(size.Width, size.Height);
        else yield return $"'{text}' is no size.";
        for (var end = host.Now + 0.2; host.Now < end;) yield return null;   // the desktop answers when it likes
    }

    private IEnumerable<string?> Within(double seconds, Func<bool> isDone, string why)
    {
        for (var end = host.Now + seconds; !isDone();)
        {
            if (host.Now > end) yield return why;
            yield return null;
        }
    }

    private static Vector2 CellPlace(BoardReport board, int column, int row) =>
        Sight.ToScreen(board.PlaceOf(column, row));

    private static Vector2 ScreenPlace(Match match, int group)
    {
        var place = new Vector2(Number(match, group), Number(match, group + 1)) / layout;
        return new Vector2(place.X * Screen.Width, (1 - place.Y) * Screen.Height);
    }

    private static int Number(Match match, int group) =>
        int.Parse(match.Groups[group].ValueSpan, NumberStyles.None, CultureInfo.InvariantCulture);

    private static bool TryNumber(string text, out double number) =>
        double.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out number);

    private static Key? KeyOf(string name) => name switch
    {
        [var letter] when char.IsAsciiLetterOrDigit(letter) => (Key)char.ToUpperInvariant(letter),
        _ when name.All(char.IsAsciiLetter) && Enum.TryParse<Key>(name, ignoreCase: true, out var key) => key,
        _ => null,
    };

    [GeneratedRegex(@"(^|\s)#.*$")]
    private static partial Regex Comment();

    [GeneratedRegex(@"^(.+?) in (\S+|"".+"")$")]
    private static partial Regex Inside();

    [GeneratedRegex(@"^(\d{1,5}),(\d{1,5}) (\d{1,5}),(\d{1,5})$")]
    private static partial Regex AcrossCells();

    [GeneratedRegex(@"^from (\d{1,5}),(\d{1,5}) to (\d{1,5}),(\d{1,5})( on screen)?$")]
    private static partial Regex OnScreen();

    [GeneratedRegex(@"^(.*?)(?: +([\d.]+))?$")]
    private static partial Regex WithSeconds();
}
