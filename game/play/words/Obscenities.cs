namespace Wordtug.Play;

/// <summary>The obscenities and slurs of the words language, which no board may spell by chance.</summary>
public static class Obscenities
{
    private const string ResourcePath = "WordsDataBase/Obscenities-";

    private static State Now => Stage.Current.Own<State>();

    public static void Load(string language)
    {
        var text = Resources.Text(ResourcePath + language)
            ?? throw new FileNotFoundException($"There is no list of obscenities for the language '{language}'.");
        Now.BothWays.Clear();
        foreach (var word in text.Split('\n', StringSplitOptions.RemoveEmptyEntries))
            Now.BothWays.UnionWith([word, new string([.. word.Reverse()])]);
    }

    /// <summary>Whether neighbours spell one, read from either end, that includes the letter at a place.</summary>
    /// <param name="word">Where a word to find lies among the letters: GRASS may stay what it is.</param>
    public static bool IsSpelledThrough(ReadOnlySpan<char> letters, int place, Range word = default)
    {
        var listed = Now.BothWays.GetAlternateLookup<ReadOnlySpan<char>>();
        for (var start = 0; start <= place; start++)
            for (var end = Math.Max(place + 1, start + 2); end <= letters.Length; end++)
                if ((start < word.Start.Value || end > word.End.Value) && listed.Contains(letters[start..end]))
                    return true;
        return false;
    }

    private sealed class State
    {
        public readonly HashSet<string> BothWays = new(StringComparer.Ordinal);
    }
}
