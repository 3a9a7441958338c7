namespace Wordtug.Play;

/// <summary>Which words a draw may use. Without a scope every category serves.</summary>
public readonly record struct WordFilter(
    string? Scope = null, bool IsScopeCategory = false, bool AllowForwards = true, bool AllowBackwards = true,
    int MinDifficulty = 1, int MaxDifficulty = 5)
{
    /// <summary>The same directions, but words of any scope and difficulty.</summary>
    public WordFilter AllWords() => this with { Scope = null, MinDifficulty = 1, MaxDifficulty = 5 };

    /// <summary>All words in place of none: an unknown scope would cost millions of draws and give no board.</summary>
    public WordFilter OrAllWords()
    {
        if (WordsBaseManager.HasWords(this)) return this;
        EngineLog.Error(
            $"No words have the scope '{Scope}' and difficulty {MinDifficulty} to {MaxDifficulty}; using all words.");
        return AllWords();
    }

    public bool Admits(in WordInfo word) =>
        word.difficulty >= MinDifficulty && word.difficulty <= MaxDifficulty
        && (Scope is null || Scope == (IsScopeCategory ? word.categoryID : word.theme));
}
