namespace Wordtug.Play;

/// <summary>A word on the board with the cells of its line, from the line's start.</summary>
public readonly record struct PlacedWord(WordInfo Word, Coordinates[] Line);

/// <summary>Finds places for words, so that they cross only where they share letters.</summary>
/// <param name="crossingFilter">
/// Which words may take a line that crosses others, when there is little hope for the usual ones.
/// </param>
internal sealed class WordPlacer(WordsearchSetup setup, WordFilter filter, WordFilter crossingFilter, int size)
{
    private const int MostCrossings = 3;

    /// <summary>
    /// Whether a line that came from elsewhere has a cell within the square for each letter of a word.
    /// </summary>
    public static bool IsLineOf(WordInfo word, Coordinates[]? line, int size) =>
        !word.IsEmpty && word.word.Length <= size && line?.Length == word.word.Length
        && line.All(cell => cell is { x: >= 0, y: >= 0 } && cell.x < size && cell.y < size);

    /// <summary>A random line for a word in a square, from the side at which its script begins.</summary>
    public static Coordinates[] DrawLine(WordInfo word, WordsearchSetup setup, int size)
    {
        var (length, readsFromRight) = (word.word.Length, Bidi.IsRightToLeft(word.word[0]));
        var setting = WordsearchUtil.GetRandomWordSetting(length, setup.horizontal, setup.vertical, setup.diagonal);
        var step = WordsearchUtil.GetWordSettingStep(setting);
        var origin = WordsearchUtil.GetRandomWordOrigin(setting, length, size);
        var line = new Coordinates[length];
        for (var i = 0; i < length; i++)
        {
            var column = origin.x + i * step.x;
            line[i] = new Coordinates(readsFromRight ? size - 1 - column : column, origin.y + i * step.y);
        }
        return line;
    }

    /// <summary>
    /// Tries once to lay a random word into the square of cells that begins at a row. Nothing is changed when it
    /// does not fit, when the word is taken already, or when it would spell an obscenity with its neighbours.
    /// </summary>
    public PlacedWord? TryPlace(
        GridCell?[,] cells, Func<string, bool> isTaken, int topRow = 0, bool isLittleHope = false)
    {
        var word = WordsBaseManager.GetRandomWord(size, filter);
        if (word.IsEmpty) return null;
        var (length, line) = (word.word.Length, DrawLine(word, setup, size));

        Span<char> letters = stackalloc char[MostCrossings];
        Span<int> places = stackalloc int[MostCrossings];
        var crossings = 0;
        for (var i = 0; i < length; i++)
        {
            if (cells[line[i].x, topRow + line[i].y] is not { } cell) continue;
            if (crossings == MostCrossings) return null;
            (letters[crossings], places[crossings++]) = (cell.letter[0], i);
        }
        // Few words share a letter by chance; one that does so for sure takes the line.
        if (crossings > 0)
            word = WordsBaseManager.GetWordWhere(
                length, letters[..crossings], places[..crossings], isLittleHope ? crossingFilter : filter);
        if (word.IsEmpty || isTaken(word.word)) return null;

        for (var i = 0; i < length; i++)
            cells[line[i].x, topRow + line[i].y] ??= new GridCell(word.LetterAt(i), isFiller: false);
        for (var i = 0; i < length; i++)
        {
            if (!BoardCensor.Objects(cells, line[i].x, topRow + line[i].y, line, topRow)
                || places[..crossings].Contains(i)) continue;
            TakeBack(cells, line, topRow, places[..crossings]);
            return null;
        }
        return new PlacedWord(word with { setting = WordsearchUtil.GetWordSetting(line) }, line);
    }

    private static void TakeBack(GridCell?[,] cells, Coordinates[] line, int topRow, ReadOnlySpan<int> crossings)
    {
        for (var i = 0; i < line.Length; i++)
            if (!crossings.Contains(i)) cells[line[i].x, topRow + line[i].y] = null;
    }
}
