using Wordtug.Progression;

namespace Wordtug.Play;

/// <summary>
/// A board with hidden words. Cells that no word uses are empty; they are filled when the round begins.
/// </summary>
public sealed class Wordsearch
{
    private const int Attempts = 300;
    private const int PatientAttempts = 200;
    private const int TriesPerWord = 100, HopefulTries = 80;

    // The category or theme that the words are drawn from; none for all words.
    private readonly string? wordsTheme;

    /// <summary>An empty board, with a list for so many words.</summary>
    public Wordsearch(int size, int numberOfWords)
    {
        gridSize = WordsearchUtil.CapGridSize(size);
        cells = new GridCell?[gridSize, gridSize];
        wordsToFind = [.. Enumerable.Repeat("", numberOfWords)];
    }

    /// <summary>Makes a level's board. If not all its words have room, the level asks for fewer from now on.</summary>
    public Wordsearch(Level level) : this(level.wordsearchSetup, level.GridSize, level.NumberOfWords) =>
        level.numberOfWords -= level.NumberOfWords - wordsToFind.Length;

    /// <summary>Makes a board of that size with as many of the words as have room.</summary>
    public Wordsearch(WordsearchSetup setup, int size, int numberOfWords) : this(size, 0)
    {
        wordsearchSetup = setup;
        var filter = new WordFilter(setup.ScopeID, setup.wordsScope == WordsScope.Category, setup.forward,
            setup.backward, setup.minWordsDifficulty, setup.maxWordsDifficulty).OrAllWords();
        wordsTheme = filter.scope;
        Fill(PlacerFor(setup, filter), numberOfWords);
        wordsToFind = [.. wordsToFindList.Select(word => word.word)];
    }

    public int gridSize { get; }

    public WordsearchSetup wordsearchSetup { get; } = new();

    /// <summary>The letters of the words by column and row.</summary>
    public GridCell?[,] cells { get; private set; }

    /// <summary>Every hidden word, in the order in which they were placed.</summary>
    public List<WordInfo> wordsToFindList { get; } = [];

    /// <summary>The cells of each word's line, from the line's start.</summary>
    public Dictionary<string, Coordinates[]> coordinatesDictionary { get; } = [];

    public string[] wordsToFind { get; init; }

    public string? GetWord(int index) => index < wordsToFind.Length ? wordsToFind[index] : null;

    public int GetWordID(string word) => Array.IndexOf(wordsToFind, word);

    public Coordinates[] GetWordCoordinates(string word) => coordinatesDictionary[word];

    public Coordinates[] GetWordCoordinates(int index) => GetWordCoordinates(wordsToFind[index]);

    public string GetCategoryName() => wordsearchSetup.ScopeName;

    /// <summary>Hides one more word on the board; the empty word when none finds room.</summary>
    public WordInfo PlaceWord(bool allowHorizontal, bool allowVertical, bool allowDiagonal, bool allowForwards,
        bool allowBackwards, bool isScopeCategory, int minWordDifficulty, int maxWordDifficulty) =>
        PlaceWord(PlacerFor(Allowing(allowHorizontal, allowVertical, allowDiagonal), new WordFilter(
            wordsTheme, isScopeCategory, allowForwards, allowBackwards, minWordDifficulty, maxWordDifficulty)));

    /// <summary>Writes a word along a random line of a grid, or of a new one, and tells the word how it lies.</summary>
    public GridCell?[,] SetWordInSingleWordsearch(
        GridCell?[,]? grid, ref WordInfo word, bool allowHorizontal, bool allowVertical, bool allowDiagonal)
    {
        grid ??= new GridCell?[gridSize, gridSize];
        var line = WordPlacer.DrawLine(word, Allowing(allowHorizontal, allowVertical, allowDiagonal), gridSize);
        word = word with { setting = WordsearchUtil.GetWordSetting(line) };
        for (var i = 0; i < line.Length; i++)
            grid[line[i].x, line[i].y] = new GridCell(word.LetterAt(i), isFiller: false);
        return grid;
    }

    private static WordsearchSetup Allowing(bool horizontal, bool vertical, bool diagonal) =>
        new() { horizontal = horizontal, vertical = vertical, diagonal = diagonal };

    // A word that has to fit the letters of others may be of any difficulty, if need be.
    private WordPlacer PlacerFor(WordsearchSetup directions, WordFilter filter) =>
        new(directions, filter, filter with { minWordDifficulty = 1, maxWordDifficulty = 5 }, gridSize);

    private void Fill(WordPlacer placer, int numberOfWords)
    {
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            if (TryFill(placer, numberOfWords)) return;
            if (attempt >= PatientAttempts && numberOfWords > 1) numberOfWords--;
        }
        EngineLog.Error("YOU PROBABLY HAVE SET TOO MANY WORDS FOR A GRID SIZE OR THERE ARE TO LITTLE WORDS IN DATABASE "
            + "FOR SUCH SETTING, CHECK YOUR SETTING AND REPORT IT IF YOU THINK THAT SETTING IS PROPER "
            + "AND YOU GET THIS ERROR");
    }

    private bool TryFill(WordPlacer placer, int numberOfWords)
    {
        cells = new GridCell?[gridSize, gridSize];
        wordsToFindList.Clear();
        coordinatesDictionary.Clear();
        while (wordsToFindList.Count < numberOfWords)
            if (PlaceWord(placer).IsEmpty) return false;
        return true;
    }

    private WordInfo PlaceWord(WordPlacer placer)
    {
        for (var i = 0; i < TriesPerWord; i++)
        {
            if (placer.TryPlace(cells, IsTaken, isLittleHope: i >= HopefulTries) is not { } placed) continue;
            wordsToFindList.Add(placed.Word);
            coordinatesDictionary.Add(placed.Word.word, placed.Line);
            return placed.Word;
        }
        return default;
    }

    // A word at the end of another one would be scored in the middle of the drag across the longer one.
    private bool IsTaken(string word)
    {
        foreach (var placed in wordsToFindList)
            if (Letters.StandsAtEnd(word, placed.word) || Letters.StandsAtEnd(placed.word, word)) return true;
        return false;
    }
}
