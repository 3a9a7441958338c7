namespace Wordtug.Play;

/// <summary>Knows the words that are still to be found, and recognises them in what the player picked.</summary>
public class WordsVerifier
{
    private readonly List<string> wordsToFindRemaining = [];
    private Action? allWordsFoundAction;

    public Wordsearch? currentWordsearch { get; private set; }

    public IReadOnlyList<string> WordsToFindRemaining => wordsToFindRemaining;

    public void InitializeVerifier(Wordsearch board, Action allWordsFound)
    {
        currentWordsearch = board;
        allWordsFoundAction = allWordsFound;
        wordsToFindRemaining.Clear();
        wordsToFindRemaining.AddRange(board.wordsToFind);
    }

    /// <summary>Whether the letters, in the order of the drag, spell a word to find from either end.</summary>
    public virtual bool IsCurrentWordCorrect(ReadOnlySpan<char> picked) => FindPicked(picked) is not null;

    /// <summary>Scores the word that the letters spell for the player.</summary>
    public virtual void EliminateCurrentWord(ReadOnlySpan<char> picked, Coordinates[] line)
    {
        if (FindPicked(picked) is { } word) GameManager.Instance.WordFoundByPlayer(word, line);
    }

    /// <summary>Strikes a word off, whoever found it.</summary>
    public virtual void EliminateWord(string foundWord)
    {
        if (!wordsToFindRemaining.Remove(foundWord) || wordsToFindRemaining.Count > 0) return;
        allWordsFoundAction?.Invoke();
    }

    public virtual string? GetRandomUnfoundWord() =>
        wordsToFindRemaining is [] ? null : wordsToFindRemaining[Dice.Range(0, wordsToFindRemaining.Count)];

    /// <summary>Its place among the board's words, or -1.</summary>
    public int GetRandomUnfoundWordIndex() =>
        GetRandomUnfoundWord() is { } word ? currentWordsearch?.GetWordID(word) ?? -1 : -1;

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
