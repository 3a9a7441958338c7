using System.Diagnostics.CodeAnalysis;
using System.Runtime.Serialization;

namespace Wordtug.Play;

/// <summary>
/// A board that scrolls down: its lowest square is seen, and every square above it hides one word to come. A word is
/// asked for when its square has become the lowest, so its coordinates are those of the tiles by then.
/// </summary>
public sealed class EndlessWordsearch : IDeserializationCallback
{
    private const int UsualSize = 10, Tries = 200, LastTries = 2000;

    // Plain fields in this order: boards travel between players with them.

    /// <summary>By column and row, nearly twice as high as wide. Only the lowest square gets fillers.</summary>
    public GridCell?[,] cells;

    /// <summary>Every word that was placed, in that order.</summary>
    public List<WordInfo> wordsToFind = [];

    /// <summary>The line of each word in its own square, from the line's start.</summary>
    public Dictionary<string, Coordinates[]> coordinatesDictionary = [];

    /// <summary>The line of the word that was laid last. It does not travel.</summary>
    [NonSerialized] public Dictionary<string, Coordinates[]> temporaryCoordinatesDictionary = [];

    /// <summary>For each cell of the newest word, its place on the line.</summary>
    public int[,] letterIndexesInSingleWordsearch;

    /// <summary>None for all words.</summary>
    public string? wordsTheme;

    public int gridSize;
    public WordsearchSetup wordsearchSetup;

    public EndlessWordsearch() : this(theme: null, UsualSize) { }

    public EndlessWordsearch(string? theme, int size) : this(size, new WordsearchSetup(theme, size)) { }

    /// <param name="sizeOffset">How much larger than its setup the board is.</param>
    public EndlessWordsearch(WordsearchSetup setup, int sizeOffset = 0)
        : this(WordsearchUtil.CapGridSize(setup.gridSize + sizeOffset), setup) { }

    private EndlessWordsearch(int size, WordsearchSetup setup)
    {
        UseSetup(setup);
        gridSize = size;
        cells = new GridCell?[gridSize, 2 * gridSize - 1];
        letterIndexesInSingleWordsearch = new int[gridSize, gridSize];
        for (var line = 0; line < gridSize; line++)
            PlaceWordInLine(line, setup);
    }

    /// <summary>Sets the rules for the words that are hidden from now on.</summary>
    [MemberNotNull(nameof(wordsearchSetup))]
    public void UseSetup(WordsearchSetup setup) =>
        (wordsearchSetup, wordsTheme) = (setup, setup.wordsScope == WordsScope.Theme ? setup.scopeID : null);

    /// <summary>Moves all rows down by one, and hides a new word in the topmost square.</summary>
    public EndlessWordsearchUpdate AddNewWordAtTop()
    {
        MoveRowsDown();
        var word = PlaceWordInLine(0, wordsearchSetup);
        return new EndlessWordsearchUpdate(word, null, coordinatesDictionary[word.word]);
    }

    /// <summary>Does what the other side of a duel did to its board.</summary>
    /// <exception cref="SerializationException">The update was not made for a board of this size.</exception>
    public void Update(EndlessWordsearchUpdate update)
    {
        if (!WordPlacer.IsLineOf(update.wordInfo, update.newCoordinates, gridSize))
            throw new SerializationException($"The word '{update.wordInfo.word}' does not lie on the board.");
        MoveRowsDown();
        Write(cells, update.wordInfo, update.newCoordinates);
        Keep(new PlacedWord(update.wordInfo, update.newCoordinates));
    }

    /// <summary>Refuses a board from the other side that no round could be played on.</summary>
    public void OnDeserialization(object? sender)
    {
        var isSound = gridSize is > 1 and <= WordsearchUtil.LargestGrid && wordsearchSetup is not null
            && cells?.GetLength(0) == gridSize && cells.GetLength(1) == 2 * gridSize - 1
            && cells.Cast<GridCell?>().All(cell => cell is null or { letter.Length: 1 })
            && letterIndexesInSingleWordsearch?.GetLength(0) == gridSize
            && letterIndexesInSingleWordsearch.GetLength(1) == gridSize
            && wordsToFind?.Count >= gridSize && wordsToFind.TrueForAll(word =>
                !word.IsEmpty
                    && WordPlacer.IsLineOf(word, coordinatesDictionary?.GetValueOrDefault(word.word), gridSize));
        if (!isSound) throw new SerializationException("The sizes, cells and words of the board do not agree.");
    }

    /// <summary>Hides a word in the square that begins at a row. Asks less of it when none fits.</summary>
    /// <param name="setup">Says which directions and difficulties are allowed.</param>
    public WordInfo PlaceWordInLine(int line, WordsearchSetup setup)
    {
        var wanted = new WordFilter(wordsTheme, isScopeCategory: false, setup.forward, setup.backward,
            setup.minWordsDifficulty, setup.maxWordsDifficulty).OrAllWords();
        var any = wanted.AllWords();
        return Keep(TryPlace(setup, wanted, coordinatesDictionary.ContainsKey, Tries)
            ?? TryPlace(setup, any, coordinatesDictionary.ContainsKey, Tries)
            ?? TryPlace(setup, any, IsQueuedOrVisible, Tries)
            // One row of the square is still empty, so there is room for a word that may lie in any direction.
            ?? TryPlace(new WordsearchSetup(), any, IsQueuedOrVisible, LastTries)
            ?? throw new InvalidOperationException($"Too few words fit on a board of {gridSize} columns."));

        PlacedWord? TryPlace(WordsearchSetup directions, WordFilter filter, Func<string, bool> isTaken, int tries)
        {
            var placer = new WordPlacer(directions, filter, crossingFilter: filter, gridSize);
            for (var i = 0; i < tries; i++)
                if (placer.TryPlace(cells, isTaken, line) is { } placed) return placed;
            return null;
        }
    }

    /// <summary>Lays a word on a random line of a square, over whatever is there (none is an empty one).</summary>
    public GridCell?[,] SetWordInSingleWordsearch(GridCell?[,]? square, WordInfo word, WordsearchSetup directions)
    {
        square ??= new GridCell?[gridSize, gridSize];
        var line = WordPlacer.DrawLine(word, directions, gridSize);
        Write(square, word, line);
        NoteLine(word, line);
        return square;
    }

    // A word stays for two heights of the square; the first ones are asked for in reverse, which adds a third.
    internal bool IsQueuedOrVisible(string word) =>
        wordsToFind.TakeLast(3 * gridSize).Any(placed => placed.word == word);

    private static void Write(GridCell?[,] grid, WordInfo word, Coordinates[] line)
    {
        for (var i = 0; i < line.Length; i++)
            grid[line[i].x, line[i].y] = new GridCell(word.LetterAt(i), isFiller: false);
    }

    private WordInfo Keep(PlacedWord placed)
    {
        wordsToFind.Add(placed.Word);
        coordinatesDictionary[placed.Word.word] = placed.Line;
        NoteLine(placed.Word, placed.Line);
        return placed.Word;
    }

    private void NoteLine(WordInfo word, Coordinates[] line)
    {
        temporaryCoordinatesDictionary = new() { [word.word] = line };
        for (var i = 0; i < line.Length; i++)
            letterIndexesInSingleWordsearch[line[i].x, line[i].y] = i;
    }

    private void MoveRowsDown()
    {
        for (var x = 0; x < gridSize; x++)
            for (var y = cells.GetLength(1) - 1; y >= 0; y--)
                cells[x, y] = y == 0 ? null : cells[x, y - 1];
    }
}
