namespace Wordtug.Play;

/// <summary>
/// A board with hidden words. Cells that no word uses are empty; they are filled when the round begins.
/// </summary>
public sealed class Wordsearch
{
    private const int Attempts = 300;
    private const int PatientAttempts = 200;
    private const int TriesPerWord = 100;

    /// <summary>Makes a board of that size with as many of the words as have room.</summary>
    public Wordsearch(WordsearchSetup setup, int size, int numberOfWords)
    {
        wordsearchSetup = setup;
        gridSize = WordsearchUtil.CapGridSize(size);
        cells = new GridCell?[gridSize, gridSize];
        var filter = new WordFilter(setup.ScopeID, setup.wordsScope == WordsScope.Category, setup.forward,
            setup.backward, setup.minWordsDifficulty, setup.maxWordsDifficulty).OrAllWords();
        var placer = new WordPlacer(setup, filter, filter with { MinDifficulty = 1, MaxDifficulty = 5 }, gridSize);
        for (var attempt = 0; attempt < Attempts; attempt++)
        {
            if (TryFill(placer, numberOfWords)) return;
            if (attempt >= PatientAttempts && numberOfWords > 1) numberOfWords--;
        }
        EngineLog.Error("YOU PROBABLY HAVE SET TOO MANY WORDS FOR A GRID SIZE OR THERE ARE TO LITTLE WORDS IN DATABASE "
            + "FOR SUCH SETTING, CHECK YOUR SETTING AND REPORT IT IF YOU THINK THAT SETTING IS PROPER "
            + "AND YOU GET THIS ERROR");
    }

    public int gridSize { get; }

    public WordsearchSetup wordsearchSetup { get; }

    /// <summary>The letters of the words by column and row.</summary>
    public GridCell?[,] cells { get; private set; }

    /// <summary>Every hidden word, in the order in which they were placed.</summary>
    public List<WordInfo> wordsToFindList { get; } = [];

    /// <summary>The cells of each word's line, from the line's start.</summary>
    public Dictionary<string, Coordinates[]> coordinatesDictionary { get; } = [];

    public string[] wordsToFind => field ??= [.. wordsToFindList.Select(word => word.word)];

    public string? GetWord(int index) => index < wordsToFind.Length ? wordsToFind[index] : null;

    public int GetWordID(string word) => Array.IndexOf(wordsToFind, word);

    public Coordinates[] GetWordCoordinates(string word) => coordinatesDictionary[word];

    public Coordinates[] GetWordCoordinates(int index) => GetWordCoordinates(wordsToFind[index]);

    public string GetCategoryName() => wordsearchSetup.ScopeName;

    private bool TryFill(WordPlacer placer, int numberOfWords)
    {
        cells = new GridCell?[gridSize, gridSize];
        wordsToFindList.Clear();
        coordinatesDictionary.Clear();
        while (wordsToFindList.Count < numberOfWords)
            if (PlaceWord(placer).IsEmpty) return false;
        return true;
    }

    // The empty word when none finds room.
    private WordInfo PlaceWord(WordPlacer placer)
    {
        for (var i = 0; i < TriesPerWord; i++)
        {
            if (placer.TryPlace(cells, IsTaken) is not { } placed) continue;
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
