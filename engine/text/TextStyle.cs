namespace Wordtug.Engine;

/// <summary>How a text is set.</summary>
/// <param name="Weight">From 100 to 900.</param>
public sealed record TextStyle(Font Font, float Size, int Weight)
{
    /// <summary>Added between characters, but never between joined letters.</summary>
    public float LetterSpacing { get; init; }

    /// <summary>The distance of lines, as a share of the font's own.</summary>
    public float LineSpacing { get; init; } = 1;

    /// <summary>All digits take the same room, so that a running number does not tremble.</summary>
    public bool HasEvenDigits { get; init; }

    /// <summary>From one line to the next, in canvas units.</summary>
    public float LinePitch => Font.LineHeight(Size) * LineSpacing;

    /// <summary>How far the next character stands.</summary>
    public float Advance(char character) => RoomFor(character) + SpacingAfter(character);

    internal float RoomFor(int character) =>
        Size * (HasEvenDigits && character is >= '0' and <= '9'
            ? Font.WidestDigit(Weight) : Font.GlyphOf(character, Weight).Advance);

    internal float SpacingAfter(int character)
    {
        // The second half of a pair and marks belong to what stands before them.
        if (LetterSpacing == 0 || character is >= 0xDC00 and < 0xE000 || Marks.IsMark(character)) return 0;
        return CharacterTable.ClassOf(character) == BidiClass.AL ? 0 : LetterSpacing;
    }
}
