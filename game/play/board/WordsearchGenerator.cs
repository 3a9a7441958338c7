namespace Wordtug.Play;

/// <summary>Makes the boards of levels with a word list.</summary>
public static class WordsearchGenerator
{
    private const int GeneratedWordsearches = 15;

    /// <summary>The one of several boards whose words lie in the most different ways.</summary>
    public static Wordsearch GenerateWordsearch(WordsearchSetup setup, int size, int numberOfWords)
    {
        var best = new Wordsearch(setup, size, numberOfWords);
        for (var i = 1; i < GeneratedWordsearches; i++)
        {
            var other = new Wordsearch(setup, size, best.wordsToFind.Length);
            if (other.wordsToFind.Length == best.wordsToFind.Length && VarietyOf(other) > VarietyOf(best)) best = other;
        }
        return best;
    }

    private static int VarietyOf(Wordsearch board) =>
        board.wordsToFindList.Select(word => (word.setting, word.isForward)).Distinct().Count();
}
