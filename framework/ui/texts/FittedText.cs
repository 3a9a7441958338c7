using System.Text;
using System.Text.RegularExpressions;
using SkiaSharp;

namespace Trelvane.UI;

/// <summary>
/// A text that stays inside a rectangle. Lines break in reading order; only then each is put into the order in which it
/// is drawn.
/// </summary>
internal sealed partial class FittedText
{
    // Sizes that were set to the wish of a text are a little off it.
    private const float Rounding = 0.01f;

    private readonly string text;
    private readonly TextStyle style;
    private readonly bool hasColorTags;
    private readonly bool isRightToLeft;
    private readonly TextBlock natural;
    private readonly float space, pitch;
    private List<Word[]>? paragraphs;

    /// <param name="lineRoom">What each line needs beyond its own height, in full size.</param>
    public FittedText(
        string text, TextStyle style, bool isRightToLeft = false, bool hasColorTags = false, float lineRoom = 0)
    {
        (this.text, this.style, this.isRightToLeft, this.hasColorTags) = (text, style, isRightToLeft, hasColorTags);
        natural = Set(text, style);
        pitch = style.LinePitch + lineRoom;
        Size = new SKSize(natural.Size.Width, (text.AsSpan().Count('\n') + 1) * pitch);
        space = style.Advance(' ') + style.LetterSpacing;
    }

    /// <summary>The room that it takes in full size, with no other lines than its own.</summary>
    public SKSize Size { get; }

    private List<Word[]> Paragraphs =>
        paragraphs ??= [.. text.Split('\n').Select(paragraph => WordsOf(paragraph).ToArray())];

    /// <summary>The height of the full size, with lines broken at a width.</summary>
    public float HeightAt(float width, int mostLines)
    {
        if (Size.Width <= width + Rounding) return Size.Height;
        var lines = Break(width).Lines;
        return Math.Max(Size.Height, pitch * (mostLines > 0 ? Math.Min(lines, mostLines) : lines));
    }

    /// <summary>
    /// The largest setting that fits, down from the full size. Lines break only where that makes it larger, and into
    /// about equal lengths.
    /// </summary>
    /// <param name="mostLines">The most lines that breaking may lead to; 0 allows none to be broken.</param>
    public TextBlock Fit(SKSize room, int mostLines)
    {
        var size = style.Size;
        if (Arrange(room, size, mostLines) is not { } arranged)
        {
            size = LargestSize(room, mostLines);
            arranged = Arrange(room, size, mostLines) ?? new Broken(text, 1, Size.Width);
        }
        if (size == style.Size && arranged.Text == text) return natural;
        var lines = arranged.Lines == 1 ? arranged.Text
            : string.Join('\n', Paragraphs.Select(words => Even(words, arranged.Width + Rounding)));
        return Set(lines, style with { Size = size, LetterSpacing = style.LetterSpacing * size / style.Size });
    }

    private int LargestSize(SKSize room, int mostLines)
    {
        // Whatever fits in one size fits in every smaller one too.
        var (smallest, largest) = (1, Math.Max(1, (int)style.Size));
        while (smallest < largest)
        {
            var middle = (smallest + largest + 1) / 2;
            if (Arrange(room, middle, mostLines) is null) largest = middle - 1;
            else smallest = middle;
        }
        return smallest;
    }

    /// <summary>The text with the lines that it needs; none when it does not fit.</summary>
    private Broken? Arrange(SKSize room, float size, int mostLines)
    {
        // Everything was measured in full size, so the room grows instead.
        var growth = style.Size / size;
        var (width, height) = (room.Width * growth + Rounding, room.Height * growth + Rounding);
        if (Size.Width <= width && Size.Height <= height) return new Broken(text, 1, Size.Width);
        if (mostLines == 0) return null;
        var broken = Break(width);
        return broken.Lines <= mostLines && broken.Width <= width && broken.Lines * pitch <= height
            ? broken : null;
    }

    private Broken Break(float width)
    {
        var parts = Paragraphs.ConvertAll(words => Break(words, width));
        return new Broken(string.Join('\n', parts.Select(part => part.Text)),
            parts.Sum(part => part.Lines), parts.Max(part => part.Width));
    }

    private Broken Break(Word[] words, float width)
    {
        var written = new StringBuilder(text.Length);
        var (lines, longest, end, gap) = (1, 0f, 0f, 0f);
        foreach (var word in words)
        {
            if (end > 0 && end + gap + word.Width > width)
            {
                lines++;
                written.Append('\n');
                end = gap = 0;
            }
            if (gap > 0) written.Append(' ');
            written.Append(word.Text);
            end += gap + word.Width;
            longest = Math.Max(longest, end);
            gap = word.HasSpaceAfter ? space : 0;
        }
        return new Broken(written.ToString(), lines, longest);
    }

    // Each paragraph gets the narrowest width that needs no further line.
    private string Even(Word[] words, float width)
    {
        var broken = Break(words, width);
        var (tooNarrow, wide) = (0f, broken.Lines == 1 ? 0 : broken.Width);
        while (wide - tooNarrow > style.Size / 4)
        {
            var middle = (tooNarrow + wide) / 2;
            if (Break(words, middle) is var tried && tried.Lines == broken.Lines && tried.Width <= broken.Width)
                (wide, broken) = (middle, tried);
            else
                tooNarrow = middle;
        }
        return broken.Text;
    }

    private IEnumerable<Word> WordsOf(string paragraph)
    {
        foreach (Match match in WordPattern().Matches(paragraph))
        {
            var end = match.Index + match.Length;
            var hasSpaceAfter = end < paragraph.Length && paragraph[end] == ' ';
            yield return new Word(match.Value, Set(match.Value, style).Size.Width, hasSpaceAfter);
        }
    }

    private TextBlock Set(string lines, TextStyle size) =>
        new(Bidi.ToVisual(lines, isRightToLeft), size, hasColorTags: hasColorTags);

    // Chinese and Japanese have no spaces; their lines break after these signs. A hyphen parts only long words.
    [GeneratedRegex(@"[^ ]+?(?:[，。、]|(?<=\p{L}{4})-(?=\p{L}{4})|(?= |$))")]
    private static partial Regex WordPattern();

    private readonly record struct Word(string Text, float Width, bool HasSpaceAfter);

    private sealed record Broken(string Text, int Lines, float Width);
}
