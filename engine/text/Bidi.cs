using System.Text;

namespace Wordtug.Engine;

/// <summary>Puts texts that are read from right to left into the order in which they are drawn.</summary>
public static class Bidi
{
    // Texts that stay below need no tables at all.
    private const int FirstRightToLeft = 0x590;

    /// <summary>Whether it is a letter of a script that runs from right to left.</summary>
    public static bool IsRightToLeft(int character) =>
        character >= FirstRightToLeft && CharacterTable.ClassOf(character) is BidiClass.R or BidiClass.AL;

    /// <summary>
    /// Orders every line from left to right by the Unicode bidirectional algorithm, joins Arabic letters and turns
    /// brackets round. Marks stay behind their letters, and letters in their colour tags.
    /// </summary>
    /// <param name="baseIsRightToLeft">Where the lines begin; left open, the first letter of each tells it.</param>
    public static string ToVisual(string text, bool? baseIsRightToLeft = null)
    {
        if (baseIsRightToLeft != true && !TurnsAnything(text)) return text;
        var output = new StringBuilder(text.Length);
        var colors = new Stack<Color>();
        var lineStart = 0;
        for (var i = 0; i <= text.Length; i++)
        {
            if (i < text.Length && text[i] is not ('\n' or '\r')) continue;
            AppendLine(output, text.AsSpan(lineStart, i - lineStart), baseIsRightToLeft, colors);
            if (i < text.Length) output.Append(text[i]);
            lineStart = i + 1;
        }
        return output.ToString();
    }

    private static bool TurnsAnything(string text)
    {
        foreach (var rune in text.EnumerateRunes())
            if (rune.Value >= FirstRightToLeft && CharacterTable.ClassOf(rune.Value)
                is BidiClass.R or BidiClass.AL or BidiClass.RLE or BidiClass.RLO or BidiClass.RLI) return true;
        return false;
    }

    private static void AppendLine(
        StringBuilder output, ReadOnlySpan<char> line, bool? baseIsRightToLeft, Stack<Color> colors)
    {
        var characters = new List<int>(line.Length);
        var colorOf = new List<Color?>(line.Length);
        while (!line.IsEmpty)
        {
            if (line[0] == '<' && ColorTag.Read(line, colors) is > 0 and var length)
            {
                line = line[length..];
                continue;
            }
            Rune.DecodeFromUtf16(line, out var rune, out var used);
            line = line[used..];
            characters.Add(rune.Value);
            colorOf.Add(colors.TryPeek(out var color) ? color : null);
        }

        int[] text = [.. characters];
        ArabicJoining.Apply(text);
        var paragraph = new BidiParagraph(text, baseIsRightToLeft switch { true => 1, false => 0, null => null });
        Color? shown = null;
        foreach (var i in MarksLast(paragraph))
        {
            if (colorOf[i] != shown)
            {
                if (shown is not null) output.Append(ColorTag.End);
                if (colorOf[i] is { } next) output.Append(ColorTag.Of(next));
                shown = colorOf[i];
            }
            var isTurned = paragraph.Levels[i] % 2 == 1;
            output.Append(new Rune(isTurned ? CharacterTable.MirrorOf(text[i]) : text[i]).ToString());
        }
        if (shown is not null) output.Append(ColorTag.End);
    }

    // L3: turned round, marks stand before their letter; whoever draws wants them behind it.
    private static List<int> MarksLast(BidiParagraph paragraph)
    {
        var order = paragraph.VisualOrder();
        for (var i = 0; i < order.Count; i++)
        {
            var start = i;
            while (i < order.Count && paragraph.IsTurnedMark(order[i])) i++;
            if (i > start && i < order.Count) order.Reverse(start, i - start + 1);
        }
        return order;
    }
}
