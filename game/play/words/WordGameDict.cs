namespace Wordtug.Play;

/// <summary>A plain list of words, one a line, to look words up in.</summary>
public sealed class WordGameDict
{
    private readonly HashSet<string> words = [];

    public WordGameDict(string resourceName = "ospd") => InitializeDictionary(resourceName);

    /// <summary>Adds the words of a list to those that are known.</summary>
    public void InitializeDictionary(string resourceName)
    {
        var text = Resources.Text(resourceName)
            ?? throw new FileNotFoundException($"There is no list of words '{resourceName}'.");
        words.UnionWith(text.Split('\n'));
    }

    public bool CheckWord(string word, int minLength) => word.Length >= minLength && words.Contains(word);
}
