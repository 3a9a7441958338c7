namespace Wordtug.Play;

/// <summary>Knows the words that are still to be found, and recognises them in what the player picked.</summary>
public class WordsVerifier
{
    private List<string> wordsToFindRemaining = [];
    private Action? allWordsFoundAction;

    /// <summary>The board whose words are to be found; none in an endless round.</summary>
    public Wordsearch? currentWordsearch { get; private set; }

    /// <summary>All words of the round, found or not.</summary>
    public virtual IReadOnlyList<string> Words => currentWordsearch?.wordsToFind ?? [];

    public virtual IReadOnlyList<string> WordsToFindRemaining => wordsToFindRemaining;

    /// <summary>Gives it the words of a board, and what to do when the last one is found.</summary>
    public void InitializeVerifier(Wordsearch wordsearch, Action allFound) =>
        (currentWordsearch, wordsToFindRemaining, allWordsFoundAction) =
            (wordsearch, [.. wordsearch.wordsToFind], allFound);

    /// <summary>A word by its place among all of the round; none beyond the last one.</summary>
    public string? GetWord(int wordID) => wordID >= 0 && wordID < Words.Count ? Words[wordID] : null;

    /// <summary>The index of a word among all of the round; -1 when the round has no such word.</summary>
    public int GetWordID(string word) => Words.ToList().IndexOf(word);

    public bool IsCurrentWordCorrect(SelectedTiles selection) => IsCurrentWordCorrect(selection.Letters);

    public void EliminateCurrentWord(SelectedTiles selection) =>
        EliminateCurrentWord(selection.Letters, selection.GetCoordinates());

    /// <summary>Whether the letters, in the order of the drag, spell a word to find from either end.</summary>
    public virtual bool IsCurrentWordCorrect(ReadOnlySpan<char> picked) => FindPicked(picked) is not null;

    /// <summary>Scores the word that the letters spell for the player.</summary>
    /// <param name="line">The cells that the player dragged over.</param>
    public virtual void EliminateCurrentWord(ReadOnlySpan<char> picked, Coordinates[] line)
    {
        if (FindPicked(picked) is { } word) GameManager.Instance.WordFoundByPlayer(word, line);
    }

    /// <summary>Strikes a word off, whoever found it.</summary>
    public virtual void EliminateWord(string foundWord)
    {
        if (wordsToFindRemaining.Remove(foundWord) && wordsToFindRemaining.Count == 0) OnAllWordsFound();
    }

    public void OnAllWordsFound() => allWordsFoundAction?.Invoke();

    public virtual string? GetRandomUnfoundWord() =>
        wordsToFindRemaining is [] ? null : wordsToFindRemaining[Dice.Luck.Range(0, wordsToFindRemaining.Count)];

    /// <summary>The place of <see cref="GetRandomUnfoundWord"/> among all words; -1 when all are found.</summary>
    public int GetRandomUnfoundWordIndex() => GetRandomUnfoundWord() is { } word ? GetWordID(word) : -1;

    // With TIP and PIT both hidden, the direction of the drag tells which one was meant.
    private string? FindPicked(ReadOnlySpan<char> picked)
    {
        string? reversed = null;
        foreach (var word in wordsToFindRemaining)
        {
            if (picked.SequenceEqual(word)) return word;
            if (Letters.SpellsBackwards(picked, word)) reversed = word;
        }
        return reversed;
    }
}
