namespace Wordtug.Play;

/// <summary>A plain list of words, one a line, to look words up in.</summary>
public sealed class WordGameDict
{
    private readonly HashSet<string> words = [];

    public WordGameDict(string resourceName = "ospd") => InitializeDictionary(resourceName);

    /// <summary>The list that was read last.</summary>
    public string dictText { get; private set; } = "";

    /// <summary>Adds the words of a list to those that are known.</summary>
    public void InitializeDictionary(string resourceName)
    {
        dictText = Resources.Text(resourceName)
            ?? throw new FileNotFoundException($"There is no list of words '{resourceName}'.");
        words.UnionWith(dictText.Split('\n'));
    }

    public bool CheckWord(string word, int minLength) => word.Length >= minLength && words.Contains(word);
}
