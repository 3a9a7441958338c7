namespace Wordtug.Play;

/// <summary>Reads a board along all lines through a cell, to find the obscenities that its letter completes.</summary>
internal static class BoardCensor
{
    /// <param name="wordLine">The cells of the word to find that the letter belongs to, if any.</param>
    /// <param name="topRow">The row that the cells of the word are counted from.</param>
    public static bool Objects(GridCell?[,] cells, int x, int y, ReadOnlySpan<Coordinates> wordLine = default,
        int topRow = 0)
    {
        Span<char> letters = stackalloc char[cells.GetLength(1)];
        foreach (var (right, down) in (ReadOnlySpan<(int, int)>)[(1, 0), (0, 1), (1, 1), (1, -1)])
        {
            var place = 0;
            while (At(cells, x - (place + 1) * right, y - (place + 1) * down) is not null) place++;
            var (count, wordStart, wordEnd) = (0, place, place);
            for (var (column, row) = (x - place * right, y - place * down); At(cells, column, row) is { } cell;
                 column += right, row += down)
            {
                if (Holds(wordLine, column, row - topRow))
                    (wordStart, wordEnd) = (Math.Min(wordStart, count), count + 1);
                letters[count++] = cell.letter[0];
            }
            if (Obscenities.IsSpelledThrough(letters[..count], place, wordStart..wordEnd)) return true;
        }
        return false;
    }

    private static GridCell? At(GridCell?[,] cells, int x, int y) =>
        x >= 0 && y >= 0 && x < cells.GetLength(0) && y < cells.GetLength(1) ? cells[x, y] : null;

    private static bool Holds(ReadOnlySpan<Coordinates> line, int x, int y)
    {
        foreach (var cell in line)
            if (cell.x == x && cell.y == y) return true;
        return false;
    }
}
