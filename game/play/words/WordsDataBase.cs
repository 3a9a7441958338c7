namespace Wordtug.Play;

// The names of these fields are the keys of the database files.

/// <summary>The words of one language, as its file holds them.</summary>
public sealed class WordsDataBase
{
    public List<string> languageAlphabet = [];
    public List<Category> categories = [];
}

/// <summary>Words that belong together; several categories share a theme.</summary>
public sealed class Category
{
    public string ID = "";
    public string name = "";
    public string theme = "";
    public List<CategoryWord> words = [];
}

/// <summary>A word with its grade from 1, easy, to 5.</summary>
public sealed class CategoryWord(string word, int difficulty)
{
    public string word = word;
    public int difficulty = difficulty;

    public CategoryWord() : this("", 0) { }
}
