namespace Wordtug.Play;

/// <summary>Which words a draw may use. Without a scope every category serves.</summary>
public readonly record struct WordFilter(
    string? scope = null, bool isScopeCategory = false, bool allowForwards = true, bool allowBackwards = true,
    int minWordDifficulty = 1, int maxWordDifficulty = 5)
{
    /// <summary>The same directions, but words of any scope and difficulty.</summary>
    public WordFilter AllWords() => this with { scope = null, minWordDifficulty = 1, maxWordDifficulty = 5 };

    /// <summary>All words in place of none: an unknown scope would cost millions of draws and give no board.</summary>
    public WordFilter OrAllWords()
    {
        if (WordsBaseManager.HasWords(this)) return this;
        EngineLog.Error($"No words have the scope '{scope}' and difficulty {minWordDifficulty} to {maxWordDifficulty};"
            + " using all words.");
        return AllWords();
    }

    public bool Admits(in WordInfo word) =>
        word.difficulty >= minWordDifficulty && word.difficulty <= maxWordDifficulty
        && (scope is null || scope == (isScopeCategory ? word.categoryID : word.theme));
}
