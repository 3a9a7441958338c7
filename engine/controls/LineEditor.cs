using System.Globalization;

namespace Wordtug.Engine;

/// <summary>A line of text with a caret and a selection; it knows neither keys nor screen.</summary>
public sealed class LineEditor
{
    private int anchor;

    public string Text { get; private set; } = "";

    /// <summary>The number of characters before the caret.</summary>
    public int Caret { get; private set; }

    /// <summary>Where the selection begins and ends; the same place when nothing is selected.</summary>
    public (int From, int To) Selection => (Math.Min(anchor, Caret), Math.Max(anchor, Caret));

    /// <summary>Replaces the text and puts the caret at its end.</summary>
    public void Begin(string text)
    {
        Text = text;
        anchor = Caret = text.Length;
    }

    /// <summary>Puts a text in place of the selection, as much of it as fits.</summary>
    public void Type(string typed, int mostCharacters)
    {
        var (from, to) = Selection;
        typed = string.Concat(typed.Where(character => !char.IsControl(character)));
        var room = Math.Max(0, mostCharacters - (Text.Length - (to - from)));
        while (typed.Length > room)
            typed = typed[..StartBefore(typed, typed.Length)];
        Text = Text[..from] + typed + Text[to..];
        anchor = Caret = from + typed.Length;
    }

    /// <summary>Takes the selection away, or else the character before or behind the caret.</summary>
    public void Erase(bool isForward)
    {
        if (anchor == Caret) Step(isForward ? 1 : -1, selects: true);
        var (from, to) = Selection;
        Text = Text.Remove(from, to - from);
        anchor = Caret = from;
    }

    /// <summary>Moves the caret by one character, or to the end of a selection that it leaves.</summary>
    public void Step(int way, bool selects)
    {
        var (from, to) = Selection;
        if (!selects && from != to) MoveTo(way < 0 ? from : to, selects);
        else MoveTo(way < 0 ? StartBefore(Text, Caret) : EndBehind(Text, Caret), selects);
    }

    public void MoveTo(int place, bool selects)
    {
        Caret = Math.Clamp(place, 0, Text.Length);
        if (!selects) anchor = Caret;
    }

    // What the player sees as one character can be several here.
    private static int EndBehind(string text, int place) =>
        place + StringInfo.GetNextTextElementLength(text.AsSpan(place));

    private static int StartBefore(string text, int place)
    {
        var start = 0;
        for (var next = 0; next < place; next = EndBehind(text, next))
            start = next;
        return start;
    }
}
