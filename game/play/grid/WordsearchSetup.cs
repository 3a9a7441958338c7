using Trelvane;

namespace Wordtug.Play;

public enum WordsScope
{
    All = 0,
    Theme = 1,
    Category = 2,
}

/// <summary>Another category for one words language.</summary>
public sealed class CategoryLanguageReplacement
{
    [WordsBaseLanguageSelector] public string language = "";
    public string scopeID = "";
}

/// <summary>How a board is made: its size, its words and how they may lie. Part of the configured levels.</summary>
public sealed class WordsearchSetup
{
    public int gridSize = 10;
    public WordsScope wordsScope;
    public bool isScopeIDRandom;
    public string? scopeID;
    public List<CategoryLanguageReplacement>? categoryLanguageReplacements;
    public bool forward = true;
    public bool backward = true;
    public bool horizontal = true;
    public bool vertical = true;
    public bool diagonal = true;
    public int minWordsDifficulty = 1;
    public int maxWordsDifficulty = 5;

    public WordsearchSetup() { }

    public WordsearchSetup(string? theme, int gridSize)
    {
        this.gridSize = gridSize;
        scopeID = theme;
        wordsScope = theme is null ? WordsScope.All : WordsScope.Theme;
    }

    /// <summary>The identifier of the category or theme to draw from; none for all words.</summary>
    public string? ScopeID => wordsScope switch
    {
        WordsScope.Category => CategoryIn(WordsDatabaseParser.currentLanguage),
        WordsScope.Theme => scopeID,
        _ => null,
    };

    /// <summary>The theme that all words belong to; none when they are mixed.</summary>
    public string? ThemeID =>
        wordsScope == WordsScope.Category ? WordsBaseManager.GetCategoryTheme(ScopeID ?? "") : ScopeID;

    /// <summary>What the player reads as the board's subject.</summary>
    public string ScopeName => wordsScope switch
    {
        WordsScope.Category => WordsBaseManager.GetCategoryName(ScopeID ?? "") ?? "",
        WordsScope.Theme => Core.Localization.GetString(scopeID ?? "All"),
        WordsScope.All => Core.Localization.GetString("All"),
        _ => "",
    };

    // A language without that category plays another one, always the same.
    private string? CategoryIn(string language)
    {
        if (categoryLanguageReplacements?.Find(other => other.language == language) is { } replacement)
            return replacement.scopeID;
        var names = WordsBaseManager.categoryNames;
        if (scopeID is null || names.Count == 0 || names.ContainsKey(scopeID)) return scopeID;
        return names.Keys.ElementAt(WordsearchUtil.GetStringSum(scopeID) % names.Count);
    }
}
