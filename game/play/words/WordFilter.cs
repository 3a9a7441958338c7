namespace Wordtug.Play;

/// <summary>Which words a draw may use. Without a scope every category serves.</summary>
public readonly record struct WordFilter(
    string? Scope = null, bool IsScopeCategory = false, bool AllowForwards = true, bool AllowBackwards = true,
    int MinDifficulty = 1, int MaxDifficulty = 5)
{
    public bool Admits(in WordInfo word) =>
        word.difficulty >= MinDifficulty && word.difficulty <= MaxDifficulty
        && (Scope is null || Scope == (IsScopeCategory ? word.categoryID : word.theme));
}
