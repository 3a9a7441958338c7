namespace Wordtug.Play;

/// <summary>Puts letters into the cells that no word uses, and lets none of them complete an obscenity.</summary>
public static class Fillers
{
    /// <summary>Fills so many rows, from the lowest one upwards.</summary>
    public static void Fill(GridCell?[,] cells, int lowestRow, int rows)
    {
        for (var y = lowestRow; y > lowestRow - rows; y--)
            for (var x = 0; x < cells.GetLength(0); x++)
                if (cells[x, y] is null) FillCell(cells, x, y);
    }

    // A letter that will not do gives way to the next of the alphabet, and not to a new draw: both sides of a duel
    // then choose alike, and their queue of letters lasts.
    private static void FillCell(GridCell?[,] cells, int x, int y)
    {
        var filler = cells[x, y] = new GridCell(RandomLettersQueue.GetRandomLetter(), isFiller: true);
        for (var tries = 0; tries < WordsBaseManager.Alphabet.Count && BoardCensor.Objects(cells, x, y); tries++)
            filler.letter = WordsBaseManager.GetLetterAfter(filler.letter);
    }
}
